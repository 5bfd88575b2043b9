import { randomInt } from 'node:crypto';
import type { Database } from '../database.ts';
import { countTry, forgetTries, limitTries } from '../people/tries.ts';
import { hashPassword, isPassword } from '../people/users.ts';

/** A one-time code; typed correctly, it allows one new password, to whoever typed it. */
type Code = { hash: string; until: string; verifiedBy?: string };

const MINUTES = 10;
const DAY = 24 * 60;

const keyOf = (address: string) => address.trim().toLowerCase();

const current = (database: Database, address: string) => {
  const code = database.get<Code>('codes', keyOf(address));
  return code && Date.parse(code.until) > Date.now() ? code : undefined;
};

const until = () => new Date(Date.now() + MINUTES * 60_000).toISOString();

/** A new code takes the place of the one before. */
export function createCode(database: Database, address: string): string {
  const sent = `codes sent to ${keyOf(address)}`;
  limitTries(database, sent, 10);
  countTry(database, sent, 60);
  const code = String(randomInt(10_000)).padStart(4, '0');
  database.remove('codes', keyOf(address));
  database.add<Code>('codes', '', { _id: keyOf(address), hash: hashPassword(code), until: until() });
  return code;
}

export function verifyCode(
  database: Database,
  address: string,
  typed: string,
  caller: string,
): 'right' | 'wrong' | 'expired' {
  const code = current(database, address);
  if (!code || code.verifiedBy !== undefined) return 'expired';
  // Four digits are soon guessed: a few tries a code, and not many codes a day.
  const [withCode, today] = [`code ${code._id} ${code.createdAt}`, `codes of ${code._id}`];
  limitTries(database, today, 20);
  limitTries(database, withCode, 5);
  if (!isPassword(typed, code.hash)) {
    countTry(database, withCode, MINUTES);
    countTry(database, today, DAY);
    return 'wrong';
  }
  forgetTries(database, withCode);
  database.change<Code>('codes', code._id, { verifiedBy: caller, until: until() });
  return 'right';
}

/** Whether this caller has just typed the code of the address; true once. */
export function spendVerifiedCode(database: Database, address: string, caller: string): boolean {
  const code = current(database, address);
  if (code?.verifiedBy !== caller) return false;
  database.remove('codes', code._id);
  return true;
}
