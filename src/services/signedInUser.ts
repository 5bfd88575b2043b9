import { getState, getStore, useAppSelector } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import type { SignedInUser } from '@/store/userInfo/types';

export const signedInUserId = () => getState().userInfoReducer.userInfo.data?._id;

/** Whether one of a firm's clients is signed in. That never changes while a screen shows. */
export const isClient = () => Boolean(getState().userInfoReducer.userInfo.data?.isClient);

/** As most requests name their user. Whoever sends one has signed in. */
export const userIdParam = () => ({ userId: signedInUserId() as string });

/** For what is drawn: the text is empty while nobody is signed in. */
export const useSignedInUserId = () => useAppSelector((state) => state.userInfoReducer.userInfo.data?._id ?? '');

/** Whether the signed-in user could see a feature when they signed in. The services know better, but only later. */
export function hadFeatureAtSignIn(feature: string): boolean {
  const { isSuperAdmin, rolesAssigned } = getState().userInfoReducer.userInfo.data ?? {};
  const { view, edit } = rolesAssigned?.[feature] ?? {};
  return Boolean(isSuperAdmin || view || edit);
}

/** Tells of a feature by the list of those that the user may use. While that is on its way, or can't be loaded, it is empty. */
export const mayUse = (featuresList: string[] = []) => (feature: string) =>
  featuresList.length > 0 ? featuresList.includes(feature) : hadFeatureAtSignIn(feature);

/** Whether the role of the signed-in user allows this, as far as the app knows: the services decide. */
export const useRight = (feature: string, flag: string) =>
  useAppSelector(({ userInfoReducer }) => {
    const { isSuperAdmin, rolesAssigned } = userInfoReducer.userInfo.data ?? {};
    return Boolean(isSuperAdmin || rolesAssigned?.[feature]?.[flag]);
  });

/**
 * Merges changes into the record now in the store. An answer that comes after a sign-out, or after
 * another user's sign-in, changes nothing.
 */
export function updateSignedInUser(userId: string, changes: Partial<SignedInUser>) {
  const user = getState().userInfoReducer.userInfo.data;
  if (user?._id !== userId) return;
  const isNews = ([field, value]: [string, unknown]) => JSON.stringify(value) !== JSON.stringify(user[field as keyof SignedInUser]);
  if (!Object.entries(changes).some(isNews)) return;
  const { _id, accessToken } = user;
  getStore().dispatch(storeUserInfo({ data: { ...user, ...changes, _id, accessToken } }));
}
