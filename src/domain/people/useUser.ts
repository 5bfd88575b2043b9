import { useLookup } from '@/services/loading';
import { findUser, getNameByUserId, knownName } from '@/services/userLookup';

/** A user, staff or client; nothing until the answer is there, and when nobody knows them. */
export const useUser = (userId?: string) => useLookup(userId || undefined, findUser);

/** A user's full name; empty until it is known, and when nobody knows it. */
export function useUserName(userId?: string): string {
  // One that was asked for before stands there at once.
  const known = userId ? knownName(userId) : undefined;
  return useLookup(known === null ? userId : undefined, getNameByUserId) ?? known ?? '';
}
