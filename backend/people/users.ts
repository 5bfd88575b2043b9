import { randomBytes, randomInt, scryptSync, timingSafeEqual } from 'node:crypto';
import { isSameText } from '../../src/services/textFilter.ts';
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
  countryCode?: string;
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
  /** Archived, or closed by themselves: they can come back. */
  isDeactivated?: boolean;
  /** Taken out of the firm. Their name stays in its records, their e-mail address is free again. */
  isDeleted?: boolean;
};

/** Whoever isn't can't sign in, and is offered and written to nowhere. */
export const isActive = ({ isDeactivated, isDeleted }: User) => !isDeactivated && !isDeleted;

/** Everybody in a firm who can be worked with. */
export const activeUsers = (database: Database, firm: string) => database.list<User>('users', firm).filter(isActive);

/** Those of them who work for the firm. */
export const staffOf = ({ database, firm }: { database: Database; firm: string }) => activeUsers(database, firm).filter(({ isClient }) => !isClient);

/** Nobody writes to people who have gone; their names stay. */
export const addressOf = (person: User) => (isActive(person) ? person.email : '');

export const contact = (person: User & Stored) => ({ _id: person._id, fullName: person.fullName, email: addressOf(person) });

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

// People type it from another screen, or copy it by a long press, which ends at a dash: no signs, and none that look alike.
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789';

/** For an invitation: the password to mail, and what is kept of it. */
export function makePassword() {
  const password = Array.from({ length: 12 }, () => LETTERS[randomInt(LETTERS.length)]).join('');
  return { password, hashed: hashPassword(password, RANDOM) };
}

/** Whoever has this address, archived people too. Some members have none. */
export const findByEmail = (database: Database, email: string) =>
  email.trim() === '' ? undefined : database.list<User>('users').find((user) => !user.isDeleted && isSameText(user.email, email));

/** Whoever can sign in with this address. */
export function findAccount(database: Database, email: string) {
  const user = findByEmail(database, email);
  return user && isActive(user) ? user : undefined;
}

type Names = Pick<User, 'fullName' | 'firstName' | 'lastName'>;

function split(fullName: string) {
  const [firstName, ...others] = fullName.trim().split(' ');
  return { firstName, lastName: others.join(' ') };
}

/** The full name is made of both names, also where one of them stays. Sent alone, it renews both. */
export function withFullName<Changes extends Partial<User>>(user: Names, { fullName: typed, ...changes }: Changes) {
  const whole = typed?.trim();
  if (changes.firstName === undefined && changes.lastName === undefined) {
    return whole ? { ...changes, ...split(whole), fullName: whole } : changes;
  }
  const known = user.firstName || user.lastName ? user : split(user.fullName);
  const { firstName = known.firstName, lastName = known.lastName } = changes;
  return { ...changes, firstName, lastName, fullName: `${firstName} ${lastName}`.trim() || whole || user.fullName };
}

/** Nothing for somebody who is gone. */
export const fullNameOf = (database: Database, userId: string) => database.get<User>('users', userId)?.fullName ?? '';

/** What others may see of a user. */
export function publicUser({ password: _password, tempPassword: _tempPassword, ...user }: User & Stored) {
  return user;
}
