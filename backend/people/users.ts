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
  roleName?: string;
  /** The id of whom they report to. */
  reportTo?: string;
  /** 0 for a client who was never invited. */
  joinStatus?: number;
  city?: string;
  pinCode?: string;
  country?: string;
  currency?: string;
  dateOfBirth?: string;
  isFinishSetup?: boolean;
};

// Hashing is slow on purpose, against guesses. What nobody can guess needs less of it.
const TYPED = 16384;
const RANDOM = 512;

const hash = (password: string, salt: Buffer, cost: number) => scryptSync(password, salt, 32, { N: cost });

export function hashPassword(password: string, cost = TYPED): string {
  const salt = randomBytes(16);
  return [salt.toString('hex'), hash(password, salt, cost).toString('hex'), cost].join(':');
}

export function isPassword(typed: string, stored: string): boolean {
  const [salt, expected, cost] = stored.split(':');
  const actual = hash(typed, Buffer.from(salt, 'hex'), Number(cost ?? TYPED));
  return timingSafeEqual(actual, Buffer.from(expected, 'hex'));
}

/** For an invitation: the password to mail, and what is kept of it. */
export function makePassword() {
  const password = randomBytes(9).toString('base64url');
  return { password, hashed: hashPassword(password, RANDOM) };
}

export const sameAddress = (a: string, b: string) => a.trim().toLowerCase() === b.trim().toLowerCase();

export const findByEmail = (database: Database, email: string) =>
  database.list<User>('users').find((user) => sameAddress(user.email, email));

/** Nothing for somebody who is gone. */
export const fullNameOf = (database: Database, userId: string) => database.get<User>('users', userId)?.fullName ?? '';

/** What others may see of a user. */
export function publicUser({ password: _password, tempPassword: _tempPassword, ...user }: User & Stored) {
  return user;
}
