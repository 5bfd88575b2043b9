import { createHash, randomBytes } from 'node:crypto';
import type { Database, Stored } from '../database.ts';
import { isActive, type User } from './users.ts';

/** Kept under the token's hash, so that the records open no account. */
type Session = {
  userId: string;
  pushToken?: string;
  /** Of somebody who has closed the own account: time to sign out, or to ask again after a lost answer. */
  until?: string;
};

/** Of a secret that nobody can guess: no need to be slow. */
export const hashSecret = (token: string) => createHash('sha256').update(token).digest('hex');

export function startSession(database: Database, user: User & Stored): string {
  const token = randomBytes(32).toString('base64url');
  database.add<Session>('sessions', user.firm, { _id: hashSecret(token), userId: user._id });
  return token;
}

export function sessionOf(database: Database, token: unknown) {
  const session = typeof token === 'string' ? database.get<Session>('sessions', hashSecret(token)) : undefined;
  const user = session && database.get<User>('users', session.userId);
  const isOpen = user && (session.until ? Date.parse(session.until) > Date.now() : isActive(user));
  return isOpen ? { user, firm: user.firm, sessionId: session._id } : undefined;
}

type Ending = { database: Database; disconnect(sessionId: string): void };

export function endSession({ database, disconnect }: Ending, sessionId: string) {
  database.remove('sessions', sessionId);
  disconnect(sessionId);
}

/** Ends them all, or all but the one that asks. */
export function endSessionsOf(call: Ending & { sessionId?: string }, user: User & Stored) {
  for (const session of call.database.list<Session>('sessions', user.firm)) {
    if (session.userId === user._id && session._id !== call.sessionId) endSession(call, session._id);
  }
}

/** Of an account that its owner closes. The session that asks lasts a minute more, however often it asks. */
export function closeSessionsOf(call: Ending & { sessionId: string }, user: User & Stored) {
  endSessionsOf(call, user);
  const { until = new Date(Date.now() + 60_000).toISOString() } = call.database.get<Session>('sessions', call.sessionId) ?? {};
  call.database.change<Session>('sessions', call.sessionId, { until });
}

/** Where push messages reach the device of this session; the same device belongs to one person at a time. */
export function setPushToken({ database, sessionId }: { database: Database; sessionId: string }, pushToken: string) {
  for (const session of database.list<Session>('sessions')) {
    if (session.pushToken === pushToken && session._id !== sessionId) {
      database.change<Session>('sessions', session._id, { pushToken: undefined });
    }
  }
  database.change<Session>('sessions', sessionId, { pushToken });
}
