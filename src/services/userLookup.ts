import { settings } from '@/platform/settings';
import { getState, getStore } from '@/store';
import { saveUserNameInBST } from '@/store/pmApp/actions';
import { addressOf, type get, getShared, post } from './operations';
import { getReq, logFailure } from './requests';

/** A user as the accounts service describes them to other users. */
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
  /** The id of the user's superior. */
  reportTo?: string;
  /** Whether the firm has archived this user. */
  isDeactivated?: boolean;
  /** Whether the firm has removed this user for good. */
  isDeleted?: boolean;
  firstName?: string;
  lastName?: string;
  pinCode?: string;
  address?: string;
  /** A date, with or without a time. */
  dateOfBirth?: string;
  phoneNumber?: string;
  imageUrl?: { original?: string; thumbnail?: string };
  /** 0 for a client who was never invited. */
  joinStatus?: number;
  updatedAt?: string;
};

/** Returns undefined if there is no such user or the request fails. */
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

/** The running requests for names, by user id. All rows of a list request their names at once, so equal requests are shared. */
const runningRequests = new Map<string, Promise<string | undefined>>();

/** Returns a name that the app has already requested, or `null` if it hasn't. */
export function knownName(userId: string): string | undefined | null {
  const { bst } = getState().PMAppReducer;
  return bst.getName(bst.getRootNode(), userId);
}

/** Returns a user's full name, or undefined if there is no such user. Requests each name only once while the app runs. */
export async function getNameByUserId(userId: string): Promise<string | undefined> {
  const known = knownName(userId);
  if (known !== null) return known;
  const name = runningRequests.get(userId) ?? requestName(userId).finally(() => runningRequests.delete(userId));
  runningRequests.set(userId, name);
  return name;
}

/** Returns a user's name and picture from the list of designers: null if the user isn't listed, undefined after an error. */
export async function findListedUser(userId: string) {
  const query = { apitoken: settings.designerListToken, designerId: userId };
  // The services expect the parameter `designerId` twice.
  const address = `${addressOf('/api/listDesigners', query)}&designerId=${encodeURIComponent(userId)}`;
  const result = await (getReq(address) as ReturnType<typeof get<'/api/listDesigners'>>);
  if (result.error) logFailure('Error while getting a name : ', result.error);
  return result.error ? undefined : (result.data?.data?.data?.[0] ?? null);
}

async function requestName(userId: string): Promise<string | undefined> {
  const user = await findListedUser(userId);
  // Store nothing after a failed request, so that the name is requested again.
  if (user === undefined) return undefined;
  getStore().dispatch(saveUserNameInBST({ userId, name: user?.fullName }));
  return user?.fullName;
}
