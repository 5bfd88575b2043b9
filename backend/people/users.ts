import { randomBytes, randomInt, scryptSync, timingSafeEqual } from 'node:crypto';
import { isSameText } from '../../src/services/textFilter.ts';
import type { Database, Stored } from '../database.ts';

export type User = {
  email: string;
  /** The salt and the hash. The password itself isn't stored. */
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
  /**
   * The hash of the password that was mailed with an invitation. The answer to the sign-in contains that password only if
   * the user has just typed it.
   */
  tempPassword?: string;
  phoneNumber: string;
  countryCode?: string;
  address: string;
  designation: string;
  rolesAssigned: Record<string, Record<string, boolean>>;
  imageUrl?: { original: string; thumbnail: string };
  roleName?: string;
  /** The id of the colleague to whom this user reports. */
  reportTo?: string;
  /** 0 for a client who was neither invited nor has chosen a password. */
  joinStatus?: number;
  /** The client was invited, and nobody has signed in with the mailed password yet. Older invitations lack this field. */
  isInvitationUnused?: boolean;
  city?: string;
  pinCode?: string;
  country?: string;
  currency?: string;
  dateOfBirth?: string;
  isFinishSetup?: boolean;
  /** The member was archived, or has closed their account. Both can be undone. */
  isDeactivated?: boolean;
  /** The user was removed from the firm. Their name stays in its records; their e-mail address can be used again. */
  isDeleted?: boolean;
};

/** Returns whether the user can sign in. Inactive users don't appear in the app's lists and get no messages. */
export const isActive = ({ isDeactivated, isDeleted }: User) => !isDeactivated && !isDeleted;

/** Returns the active users of a firm: staff and clients. */
export const activeUsers = (database: Database, firm: string) => database.list<User>('users', firm).filter(isActive);

/** Returns the active staff of a firm. */
export const staffOf = ({ database, firm }: { database: Database; firm: string }) => activeUsers(database, firm).filter(({ isClient }) => !isClient);

/** Returns the user's e-mail address, or an empty text if they have left, so that nobody writes to them. */
export const addressOf = (person: User) => (isActive(person) ? person.email : '');

export const contact = (person: User & Stored) => ({ _id: person._id, fullName: person.fullName, email: addressOf(person) });

// The cost of hashing: high for typed passwords, against guessing, and low for random ones, which nobody can guess.
const TYPED_PASSWORD_COST = 16384;
const RANDOM_PASSWORD_COST = 512;

const hash = (password: string, salt: Buffer, cost: number) => scryptSync(password, salt, 32, { N: cost });

export function hashPassword(password: string, cost = TYPED_PASSWORD_COST): string {
  const salt = randomBytes(16);
  return [salt.toString('hex'), hash(password, salt, cost).toString('hex'), cost].join(':');
}

export function isPassword(typed: string, stored: string): boolean {
  const [salt, expected, cost] = stored.split(':');
  const actual = hash(typed, Buffer.from(salt, 'hex'), Number(cost ?? TYPED_PASSWORD_COST));
  return timingSafeEqual(actual, Buffer.from(expected, 'hex'));
}

// The characters of temporary passwords. None look alike, because users type them from another screen. There are no dashes
// or the like, because a long press selects only up to such a character.
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789';

/** Returns a temporary password for an invitation, and the hash to store. */
export function makePassword() {
  const password = Array.from({ length: 12 }, () => LETTERS[randomInt(LETTERS.length)]).join('');
  return { password, hashed: hashPassword(password, RANDOM_PASSWORD_COST) };
}

/** Returns the user with this e-mail address, archived ones included. An empty address finds nobody: some members have none. */
export const findByEmail = (database: Database, email: string) =>
  email.trim() === '' ? undefined : database.list<User>('users').find((user) => !user.isDeleted && isSameText(user.email, email));

/** Returns the user who can sign in with this e-mail address. */
export function findAccount(database: Database, email: string) {
  const user = findByEmail(database, email);
  return user && isActive(user) ? user : undefined;
}

type Names = Pick<User, 'fullName' | 'firstName' | 'lastName'>;

function split(fullName: string) {
  const [firstName, ...others] = fullName.trim().split(' ');
  return { firstName, lastName: others.join(' ') };
}

/**
 * Returns the changes with all three names in agreement. The full name is made of first and last name; if only the full
 * name was sent, it is split into both.
 */
export function withFullName<Changes extends Partial<User>>(user: Names, { fullName: typed, ...changes }: Changes) {
  const whole = typed?.trim();
  if (changes.firstName === undefined && changes.lastName === undefined) {
    return whole ? { ...changes, ...split(whole), fullName: whole } : changes;
  }
  const known = user.firstName || user.lastName ? user : split(user.fullName);
  const { firstName = known.firstName, lastName = known.lastName } = changes;
  return { ...changes, firstName, lastName, fullName: `${firstName} ${lastName}`.trim() || whole || user.fullName };
}

/** Returns the user's full name, or an empty text for an unknown id. */
export const fullNameOf = (database: Database, userId: string) => database.get<User>('users', userId)?.fullName ?? '';

/** Returns a user without the password hashes. */
export function publicUser({ password: _password, tempPassword: _tempPassword, ...user }: User & Stored) {
  return user;
}
