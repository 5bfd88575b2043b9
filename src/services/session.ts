import { replaceStack } from '@/navigation/navigationRef';
import { storage } from '@/platform/storage';
import { getStore } from '@/store';
import { setNotiCount } from '@/store/loader/actions';
import { setFooterTab } from '@/store/pmApp/actions';
import { storeUserInfo } from '@/store/userInfo/actions';
import type { SignedInUser, UserInfo } from '@/store/userInfo/types';
import { logEvent, setUserId } from './analytics';
import { post } from './operations';
import { signedInUserId, userIdParam } from './signedInUser';

/** The answer to a sign-in. The app never stores the temporary password. */
export type SignInAnswer = UserInfo & { data: SignedInUser & { tempPassword?: string } };

/**
 * Completes every sign-in: stores the user and opens their part of the app. `opensOther` can open another screen instead;
 * it then returns true. Only `opensOther` receives the temporary password.
 */
export function finishSignIn(
  answer: SignInAnswer,
  opensOther: (user: SignedInUser, tempPassword?: string) => boolean = () => false,
) {
  const { tempPassword, ...user } = answer.data;
  // Store the user first: the next screens and requests read the user and the token from the store.
  getStore().dispatch(storeUserInfo({ ...answer, data: user }));
  const { _id, accessToken, isClient } = user;
  storage
    .setItem(isClient ? '@accessTokenClient' : '@accessTokenDesigner', accessToken)
    .catch((error: unknown) => console.log('error', error));
  logEvent('Login', { userId: _id, type: isClient ? 'client' : 'designer' });
  setUserId(_id);
  if (!opensOther(user, tempPassword)) replaceStack(isClient ? 'Client_Stack' : 'Admin_PMStack');
}

/** Ends the session on the services without waiting for the answer. Call it while the store still holds the token. */
const endSession = () => void post('/api/notifications/delete-fcm-token', undefined, userIdParam());

const STAFF_KEYS = ['@accessTokenDesigner', '@TalvoraPunchIn', '@TalvoraPunchInDate', '@TalvoraPunchOut', 'FCMToken'];

/** Signs a staff member out. The caller must have asked for confirmation. */
export async function signOut() {
  try {
    for (const key of STAFF_KEYS) await storage.removeItem(key);
    const { dispatch } = getStore();
    logEvent('Logout', { userId: signedInUserId() ?? '' });
    dispatch(setFooterTab('home'));
    endSession();
    replaceStack('LoginStack');
    dispatch(storeUserInfo({}));
    dispatch(setNotiCount(0));
  } catch (error) {
    console.log('Sign Out error', error);
  }
}

export async function signOutClient() {
  try {
    await storage.removeItem('@accessTokenClient');
    endSession();
    replaceStack('LoginStack');
    getStore().dispatch(storeUserInfo({}));
  } catch (error) {
    console.log('Sign Out error', error);
  }
}
