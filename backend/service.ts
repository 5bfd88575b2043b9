import { z } from 'zod';
import type { Database, Stored } from './database.ts';
import type { Right } from './people/rights.ts';
import type { User } from './people/users.ts';

/** Stands for the services' own address in records and links; answers and mails carry the real one. */
export const ADDRESS_PLACEHOLDER = 'here://services';

export type Context = {
  database: Database;
  /** Tells open apps of this user something at once; nothing is kept. */
  push(userId: string, message: { title: string; body: string; roomId?: string }): void;
  /** Sends a mail: printed in the terminal and kept in the outbox file. */
  mail(message: { to: string[]; subject: string; html: string; replyTo?: string }): void;
  /** Ends the open connections of a session that is over. */
  disconnect(sessionId: string): void;
  /** The services' own address, for links. */
  address: typeof ADDRESS_PLACEHOLDER;
};

type Origin = {
  /** The network address that the request comes from. */
  caller: string;
  /** What the app got for a right one-time code. */
  proof?: string;
  /** The state that a decision or a change rests on: mostly when the record had last changed. */
  seen?: string;
  /** How many entries of a long list are wanted, and before which one; without it all. */
  part?: { latest: number; before?: string };
};

export type Call<Query, Body> = Context &
  Origin & { user: User & Stored; firm: string; sessionId: string; query: Query; body: Body };

type OpenCall<Query, Body> = Context & Origin & { user?: User & Stored; sessionId?: string; query: Query; body: Body };

type Schema = z.ZodType;

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

export type Route<M = Method, Path = string, Q extends Schema = Schema, B extends Schema = Schema, Answer = unknown> = {
  method: M;
  path: Path;
  /** Whom it answers. A call of anybody's may have no `user` and no `firm`. */
  audience: 'staff' | 'staff and clients' | 'anybody';
  /** What a role must allow. Clients have none: a route for them too lets them reach what is theirs. */
  right?: Right;
  /** A request that comes again under the same "Idempotency-Key" counts once: see `saveOnce`. */
  once?: boolean;
  query: Q;
  body: B;
  run(call: Call<unknown, unknown>): Answer;
};

/**
 * A refusal that the caller is told: its status, and a body with the message. Thrown, it undoes what
 * the request changed; returned, it keeps that.
 */
export class Refusal extends Error {
  status: number;
  body: unknown;
  constructor(status: number, message: string, body: unknown = { message }) {
    super(message);
    this.status = status;
    this.body = body;
  }
}

export const refuse = (status: number, message: string, body?: unknown): never => {
  throw new Refusal(status, message, body);
};

/** What came in with a request, as the schema wants it. */
export function parseInput<T extends z.ZodType>(schema: T, value: unknown): z.infer<T> {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const [issue] = result.error.issues;
  return refuse(400, `${issue.path.join('.') || 'body'}: ${issue.message}`);
}

const DEEPEST = 50;
// A quotation of a thousand items has some 50,000.
const MOST_VALUES = 200_000;

/** What is nested too deeply overflows whoever walks through it later; too many values keep everybody waiting. */
export function checkShape(body: unknown) {
  let values = 0;
  const walk = (value: unknown, depth: number) => {
    if (typeof value !== 'object' || value === null) return;
    if (depth === DEEPEST) refuse(400, 'body: is nested too deeply');
    const parts = Object.values(value);
    values += parts.length;
    if (values > MOST_VALUES) refuse(413, 'body: holds too much');
    for (const part of parts) walk(part, depth + 1);
  };
  walk(body, 0);
}

type Tells = Record<string, (...given: never[]) => void>;

type Mail = Parameters<Context['mail']>[0];

const UNSENT = 'unsentMails';

/**
 * Sends the mails that `transact` has stored. One that can't be sent stays, and so does one that a crash has overtaken: it
 * goes out with the next mail, or when the services start.
 */
export function sendMails({ database, mail }: Context) {
  try {
    for (const { _id, ...message } of database.list<Mail>(UNSENT)) {
      mail(message);
      database.transaction(() => database.remove(UNSENT, _id));
    }
  } catch (error) {
    console.error('A mail waits:', error);
  }
}

/**
 * Runs `work` as one transaction. Nobody is told about a change before it is stored: not by the context, nor by `more`. Its
 * mails are stored with the change, so that none is lost.
 */
export function transact<More extends Tells, Result>(context: Context, more: More, work: (told: Context & More) => Result): Result {
  const afterwards: (() => void)[] = [];
  const { database, push, disconnect } = context;
  let hasMail = false;
  const mail = (message: Mail) => {
    database.add(UNSENT, '', message);
    hasMail = true;
  };
  const later = Object.entries({ push, disconnect, ...more }).map(([name, tell]) => [
    name,
    (...given: never[]) => void afterwards.push(() => (tell as Tells[string])(...given)),
  ]);
  const result = database.transaction(() => work({ ...context, ...Object.fromEntries(later), mail }));
  if (hasMail) sendMails(context);
  for (const next of afterwards) next();
  return result;
}

const nothing = z.unknown();
const noQuery = z.object({});

type Definition<Q extends Schema, B extends Schema, C, Answer> = { query?: Q; body?: B; run(call: C): Answer };

/**
 * One operation of a service, for the firm's staff; with `right`, for those whose role allows that.
 * `run` answers with what becomes the JSON body, or with the stream of a PDF; its changes are one transaction.
 */
export function route<M extends Method, Path extends string, Answer, Q extends Schema = typeof noQuery, B extends Schema = typeof nothing>(
  method: M,
  path: Path,
  definition: Definition<Q, B, Call<z.infer<Q>, z.infer<B>>, Answer> & Pick<Route, 'right' | 'once'>,
) {
  return { method, path, audience: 'staff', query: noQuery, body: nothing, ...definition } as Route<M, Path, Q, B, Answer>;
}

/** An operation for the firm's clients too: `run` sees to it that they reach only what is theirs. */
export function sharedRoute<M extends Method, Path extends string, Answer, Q extends Schema = typeof noQuery, B extends Schema = typeof nothing>(
  method: M,
  path: Path,
  definition: Definition<Q, B, Call<z.infer<Q>, z.infer<B>>, Answer> & Pick<Route, 'right' | 'once'>,
) {
  return { method, path, audience: 'staff and clients', query: noQuery, body: nothing, ...definition } as Route<M, Path, Q, B, Answer>;
}

/** An operation for anybody, such as people who are not signed in yet. */
export function openRoute<M extends Method, Path extends string, Answer, Q extends Schema = typeof noQuery, B extends Schema = typeof nothing>(
  method: M,
  path: Path,
  definition: Definition<Q, B, OpenCall<z.infer<Q>, z.infer<B>>, Answer>,
) {
  return { method, path, audience: 'anybody', query: noQuery, body: nothing, ...definition } as Route<M, Path, Q, B, Answer>;
}

/** The record, if it belongs to the caller's firm; otherwise it doesn't exist for them. */
export function requireRecord<T>(call: { database: Database; firm: string }, collection: string, id: string): T & Stored {
  const record = call.database.get<T>(collection, id);
  return record && record.firm === call.firm ? record : refuse(404, `No such ${collection} record`);
}

/** Refuses a change that the app has made from an older state of the record. The app loads that again and repeats the change. */
export function checkSeen({ seen }: { seen?: string }, { updatedAt }: Stored) {
  if (seen !== undefined && seen !== updatedAt) refuse(409, 'This has changed meanwhile');
}

/** The app names its user in many requests; it must be the one who is signed in. */
export function checkSelf({ user }: { user: Stored }, userId: string) {
  if (userId !== user._id) refuse(403, 'Only for yourself');
}
