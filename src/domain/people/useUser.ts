import { useFound } from '@/services/loading';
import { findUser, getNameByUserId } from '@/services/userLookup';

/** A user, staff or client; nothing until the answer is there, and when nobody knows them. */
export const useUser = (userId?: string) => useFound(userId || undefined, findUser);

/** A user's full name; empty until it is known, and when nobody knows it. */
export const useUserName = (userId?: string): string => useFound(userId || undefined, getNameByUserId) ?? '';
