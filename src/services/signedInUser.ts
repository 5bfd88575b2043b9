import type { ROLE_FLAGS } from '@/domain/people/rights';
import { getState, getStore, useAppSelector } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import type { SignedInUser } from '@/store/userInfo/types';

export const signedInUserId = () => getState().userInfoReducer.userInfo.data?._id;

/** Whether the signed-in user is a client of a firm. This never changes while a screen is mounted. */
export const isClient = () => Boolean(getState().userInfoReducer.userInfo.data?.isClient);

/** The query parameter that most requests need. Only called while a user is signed in. */
export const userIdParam = () => ({ userId: signedInUserId() as string });

/** Returns the signed-in user's id for a component, or an empty string while nobody is signed in. */
export const useSignedInUserId = () => useAppSelector((state) => state.userInfoReducer.userInfo.data?._id ?? '');

/** Whether the user had access to a feature at sign-in. The services know the current rights, but answer later. */
export function hadFeatureAtSignIn(feature: string): boolean {
  const { isSuperAdmin, rolesAssigned } = getState().userInfoReducer.userInfo.data ?? {};
  const { view, edit } = rolesAssigned?.[feature] ?? {};
  return Boolean(isSuperAdmin || view || edit);
}

/**
 * Returns a function that tells whether the user may use a feature. `featuresList` has the allowed features; while it is
 * empty, because it is loading or has failed, the rights from the sign-in apply.
 */
export const mayUse = (featuresList: string[] = []) => (feature: string) =>
  featuresList.length > 0 ? featuresList.includes(feature) : hadFeatureAtSignIn(feature);

/** Whether the user's role allows this, as far as the app knows. The services check it again. */
export const useRight = <Feature extends keyof typeof ROLE_FLAGS>(feature: Feature, flag: (typeof ROLE_FLAGS)[Feature][number]) =>
  useAppSelector(({ userInfoReducer }) => {
    const { isSuperAdmin, rolesAssigned } = userInfoReducer.userInfo.data ?? {};
    return Boolean(isSuperAdmin || rolesAssigned?.[feature]?.[flag]);
  });

/** Merges changes into the signed-in user in the store. Ignores a late answer for a user who has signed out meanwhile. */
export function updateSignedInUser(userId: string, changes: Partial<SignedInUser>) {
  const user = getState().userInfoReducer.userInfo.data;
  if (user?._id !== userId) return;
  const isNews = ([field, value]: [string, unknown]) => JSON.stringify(value) !== JSON.stringify(user[field as keyof SignedInUser]);
  if (!Object.entries(changes).some(isNews)) return;
  const { _id, accessToken } = user;
  getStore().dispatch(storeUserInfo({ data: { ...user, ...changes, _id, accessToken } }));
}
