import { PASSWORD } from '@/backend/testing';
import { storage } from '@/platform/storage';
import { constants } from '@/services/constants';
import { postReq } from '@/services/requests';
import { getStore } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import type { UserInfo } from '@/store/userInfo/types';

/** Signs a sample user in without the sign-in screen, as if the app had started with a stored token. */
export async function signInAs(email: string) {
  const { data } = await postReq<UserInfo>(`${constants.B2B_BASE}/user/login`, { email, password: PASSWORD });
  const user = data?.data;
  if (!user) throw new Error(`${email} can't sign in`);
  getStore().dispatch(storeUserInfo({ data: user }));
  await storage.setItem(user.isClient ? '@accessTokenClient' : '@accessTokenDesigner', user.accessToken);
  return user;
}
