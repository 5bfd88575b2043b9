import { randomBytes, randomInt } from 'node:crypto';
import type { Database } from '../database.ts';
import { hashSecret } from '../people/sessions.ts';
import { countTry, forgetTries, limitTries } from '../people/tries.ts';
import { hashPassword, isPassword } from '../people/users.ts';

/** A one-time code, sent by mail. The user who types it correctly gets a proof, which allows one new password. */
type Code = { hash: string; until: string; proof?: string; spent?: boolean };

const MINUTES = 10;
const DAY = 24 * 60;

const keyOf = (address: string) => address.trim().toLowerCase();

const current = (database: Database, address: string) => {
  const code = database.get<Code>('codes', keyOf(address));
  return code && Date.parse(code.until) > Date.now() ? code : undefined;
};

const until = () => new Date(Date.now() + MINUTES * 60_000).toISOString();

/**
 * Creates a one-time code for an e-mail address. It replaces the previous code. Each network address that asks for codes has
 * a limit of its own, so that one stranger doesn't use up the user's codes.
 */
export function createCode(database: Database, address: string, networkAddress: string): string {
  const sent = `codes sent to ${keyOf(address)}`;
  const ofNetwork = `${sent} for ${networkAddress}`;
  limitTries(database, sent, 60);
  limitTries(database, ofNetwork, 10);
  for (const tries of [sent, ofNetwork]) countTry(database, tries, 60);
  const code = String(randomInt(10_000)).padStart(4, '0');
  database.remove('codes', keyOf(address));
  database.add<Code>('codes', '', { _id: keyOf(address), hash: hashPassword(code), until: until() });
  return code;
}

export function verifyCode(
  database: Database,
  address: string,
  typed: string,
  networkAddress: string,
): { proof: string } | 'wrong' | 'expired' {
  const code = current(database, address);
  // A correct code can be typed again until the password is changed: the answer may be lost, or the user goes back a step.
  if (!code || code.spent) return 'expired';
  // A code of four digits is easy to guess: limit the wrong tries for each code and for each day. Each network
  // address has a limit of its own, so that one stranger doesn't keep the user out.
  const withCode = `code ${code._id} ${code.createdAt}`;
  const [today, ofNetwork] = [`codes of ${code._id}`, `codes of ${code._id} from ${networkAddress}`];
  limitTries(database, today, 60);
  limitTries(database, ofNetwork, 20);
  limitTries(database, withCode, 5);
  if (!isPassword(typed, code.hash)) {
    countTry(database, withCode, MINUTES);
    for (const tries of [today, ofNetwork]) countTry(database, tries, DAY);
    return 'wrong';
  }
  forgetTries(database, withCode);
  const proof = randomBytes(32).toString('base64url');
  database.change<Code>('codes', code._id, { proof: hashSecret(proof), until: code.proof ? code.until : until() });
  return { proof };
}

/**
 * Returns whether the proof belongs to the code that was sent to this address. It allows one new password. If the app
 * repeats the request after a lost answer, `isStored` tells whether that password is stored already.
 */
export function spendProof(database: Database, address: string, proof: string | undefined, isStored: () => boolean): boolean {
  const code = current(database, address);
  if (!code?.proof || !proof || code.proof !== hashSecret(proof)) return false;
  if (code.spent) return isStored();
  database.change<Code>('codes', code._id, { spent: true });
  return true;
}
