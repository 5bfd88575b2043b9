import { useLookup } from '@/services/loading';
import { findUser, getNameByUserId, knownName } from '@/services/userLookup';

/** Returns a user, staff or client; undefined until the answer arrives, and when there is no such user. */
export const useUser = (userId?: string) => useLookup(userId || undefined, findUser);

/** Returns a user's full name; empty until it is loaded, and when there is no such user. */
export function useUserName(userId?: string): string {
  // A name that was loaded before needs no request and shows at once.
  const known = userId ? knownName(userId) : undefined;
  return useLookup(known === null ? userId : undefined, getNameByUserId) ?? known ?? '';
}
