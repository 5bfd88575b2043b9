import { settings } from '@/platform/settings';
import { getState, getStore } from '@/store';
import { saveUserNameInBST } from '@/store/pmApp/actions';
import { addressOf, type get, getShared, post } from './operations';
import { getReq, logFailure } from './requests';

/** A user as the accounts service describes them to others. */
export type UserRecord = {
  _id: string;
  fullName: string;
  email: string;
  isClient: boolean;
  companyName?: string;
  designation?: string;
  roleName?: string;
  isSuperAdmin?: boolean;
  isAdmin?: boolean;
  /** The id of whom they report to. */
  reportTo?: string;
  firstName?: string;
  lastName?: string;
  pinCode?: string;
  address?: string;
  /** A day, or a moment in it. */
  dateOfBirth?: string;
  phoneNumber?: string;
  imageUrl?: { original?: string; thumbnail?: string };
  /** 0 for a client who was never invited. */
  joinStatus?: number;
};

/** Nothing when there is no such user, or when the request fails. */
export async function findUser(userId: string): Promise<UserRecord | undefined> {
  const result = await getShared('/user/getUserById', { userId });
  if (result.error) {
    logFailure('Error From apiGetNameById : ', result.error);
    return undefined;
  }
  const user = result.data?.data;
  return user ? { ...user, fullName: user.fullName ?? '' } : undefined;
}

export const getUsers = (userIds: string[]) => post('/user/get-user-details', { userIds }, { type: 1 });

export async function getUserNameById(userId: string): Promise<{ name: string; isClient: boolean }> {
  const user = await findUser(userId);
  return user ? { name: user.fullName, isClient: user.isClient } : { name: '-', isClient: false };
}

export const getClientDetails = async (userId: string): Promise<UserRecord | 'error'> =>
  (await findUser(userId)) ?? 'error';

/** Names on their way: all rows of a list ask for theirs at once. */
const asked = new Map<string, Promise<string | undefined>>();

/** A name that was asked for before; `null` when it wasn't. */
export function knownName(userId: string): string | undefined | null {
  const { bst } = getState().PMAppReducer;
  return bst.getName(bst.getRootNode(), userId);
}

/** A user's full name, asked for once while the app runs; nothing for a user whom nobody knows. */
export async function getNameByUserId(userId: string): Promise<string | undefined> {
  const known = knownName(userId);
  if (known !== null) return known;
  const name = asked.get(userId) ?? requestName(userId).finally(() => asked.delete(userId));
  asked.set(userId, name);
  return name;
}

/** The picture and name of a user, as lists of designers have them; nothing for a user whom nobody knows. */
export async function findListedUser(userId: string) {
  const query = { apitoken: settings.designerListToken, designerId: userId };
  // The service wants the id twice.
  const address = `${addressOf('/api/listDesigners', query)}&designerId=${encodeURIComponent(userId)}`;
  const result = await (getReq(address) as ReturnType<typeof get<'/api/listDesigners'>>);
  if (result.error) logFailure('Error while getting a name : ', result.error);
  return result.error ? undefined : (result.data?.data?.data?.[0] ?? null);
}

async function requestName(userId: string): Promise<string | undefined> {
  const user = await findListedUser(userId);
  // Who wasn't found for a failure is asked for again.
  if (user === undefined) return undefined;
  getStore().dispatch(saveUserNameInBST({ userId, name: user?.fullName }));
  return user?.fullName;
}
