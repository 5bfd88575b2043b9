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

/** The body of a sign-in's answer; the temporary password is never stored. */
export type SignInAnswer = UserInfo & { data: SignedInUser & { tempPassword?: string } };

/**
 * The end of every sign-in: keeps the user and opens their stack. `opensOther` may open another screen
 * instead and say so; the temporary password is for its eyes only.
 */
export function finishSignIn(
  answer: SignInAnswer,
  opensOther: (user: SignedInUser, tempPassword?: string) => boolean = () => false,
) {
  const { tempPassword, ...user } = answer.data;
  // First of all: the next screens and requests take the user and the token from the store.
  getStore().dispatch(storeUserInfo({ ...answer, data: user }));
  const { _id, accessToken, isClient } = user;
  storage
    .setItem(isClient ? '@accessTokenClient' : '@accessTokenDesigner', accessToken)
    .catch((error: unknown) => console.log('error', error));
  logEvent('Login', { userId: _id, type: isClient ? 'client' : 'designer' });
  setUserId(_id);
  if (!opensOther(user, tempPassword)) replaceStack(isClient ? 'Client_Stack' : 'Admin_PMStack');
}

/** Ends the user's session at the services. Sent while the store still holds the token; nobody waits for it. */
const endSession = () => void post('/api/notifications/delete-fcm-token', undefined, userIdParam());

const STAFF_KEYS = ['@accessTokenDesigner', '@TalvoraPunchIn', '@TalvoraPunchInDate', '@TalvoraPunchOut', 'FCMToken'];

/** Signs a staff member out. The caller has asked whether they mean it. */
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

/** Signs a client out. */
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
