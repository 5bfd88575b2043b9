import { createHash, randomBytes } from 'node:crypto';
import type { Database, Stored } from '../database.ts';
import { isActive, type User } from './users.ts';

/** A session is stored under the hash of its token, so that nobody can sign in with what the database contains. */
type Session = {
  userId: string;
  pushToken?: string;
  /**
   * When the session ends, if the user has closed their own account. Until then the app can sign out, or repeat a request
   * after a lost answer.
   */
  until?: string;
};

/** Hashes a random token. Nobody can guess such a token, so a fast hash is enough. */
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

type SessionContext = { database: Database; disconnect(sessionId: string): void };

export function endSession({ database, disconnect }: SessionContext, sessionId: string) {
  database.remove('sessions', sessionId);
  disconnect(sessionId);
}

/** Ends all sessions of a user, except the one that sent the request. */
export function endSessionsOf(call: SessionContext & { sessionId?: string }, user: User & Stored) {
  for (const session of call.database.list<Session>('sessions', user.firm)) {
    if (session.userId === user._id && session._id !== call.sessionId) endSession(call, session._id);
  }
}

/**
 * Ends all sessions of a closed account. The one that sent the request stays valid for another minute, so that the app can
 * repeat it after a lost answer. Repeating doesn't prolong the minute.
 */
export function closeSessionsOf(call: SessionContext & { sessionId: string }, user: User & Stored) {
  endSessionsOf(call, user);
  const { until = new Date(Date.now() + 60_000).toISOString() } = call.database.get<Session>('sessions', call.sessionId) ?? {};
  call.database.change<Session>('sessions', call.sessionId, { until });
}

/**
 * Stores the push token of this session's device. Removes it from other sessions, because only one user is signed in on a
 * device.
 */
export function setPushToken({ database, sessionId }: { database: Database; sessionId: string }, pushToken: string) {
  for (const session of database.list<Session>('sessions')) {
    if (session.pushToken === pushToken && session._id !== sessionId) {
      database.change<Session>('sessions', session._id, { pushToken: undefined });
    }
  }
  database.change<Session>('sessions', sessionId, { pushToken });
}
