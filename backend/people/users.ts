import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import type { Database, Stored } from '../database.ts';

export type User = {
  email: string;
  /** Salt and hash; the password itself is nowhere. */
  password: string;
  fullName: string;
  firstName: string;
  lastName: string;
  isClient: boolean;
  isAdmin: boolean;
  isSuperAdmin: boolean;
  isFirstTimeLogin: boolean;
  isOnboardingDone: boolean;
  getStarted: boolean;
  /** Hashed like the password; the sign-in answer names it only to who just typed it. */
  tempPassword?: string;
  phoneNumber: string;
  address: string;
  designation: string;
  rolesAssigned: Record<string, Record<string, boolean>>;
  imageUrl?: { original: string; thumbnail: string };
  [field: string]: unknown;
};

const hash = (password: string, salt: Buffer) => scryptSync(password, salt, 32);

export function hashPassword(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${hash(password, salt).toString('hex')}`;
}

export function isPassword(typed: string, stored: string): boolean {
  const [salt, expected] = stored.split(':').map((part) => Buffer.from(part, 'hex'));
  return timingSafeEqual(hash(typed, salt), expected);
}

export const sameAddress = (a: string, b: string) => a.trim().toLowerCase() === b.trim().toLowerCase();

export const findByEmail = (database: Database, email: string) =>
  database.list<User>('users').find((user) => sameAddress(user.email, email));

/** What others may see of a user. */
export function publicUser({ password: _password, tempPassword: _tempPassword, ...user }: User & Stored) {
  return user;
}
