import { z } from 'zod';
import { versionOf } from '../src/services/versions.ts';
import type { Database, Stored } from './database.ts';
import type { Right } from './people/rights.ts';
import type { User } from './people/users.ts';
import type { SaveCollection } from './saves.ts';

/** Replaces the services' own address in stored records. Answers and mails get the real address. */
export const ADDRESS_PLACEHOLDER = 'here://services';

export type Context = {
  database: Database;
  /** Sends a message to the user's open apps. It isn't stored. */
  push(userId: string, message: { title: string; body: string; roomId?: string }): void;
  /** Sends a mail: adds it to the outbox file and prints it in the terminal. */
  mail(message: { to: string[]; subject: string; html: string; replyTo?: string }): void;
  /** Closes the open connections of a session that has ended. */
  disconnect(sessionId: string): void;
  /** The services' own address, for links. */
  address: typeof ADDRESS_PLACEHOLDER;
};

type Origin = {
  /** Where the request comes from. Users in one office share an address. */
  networkAddress: string;
  /** The proof that the app got for a correct one-time code. */
  proof?: string;
  /** The state that the user saw before a change or decision: mostly the record's `updatedAt`. */
  seenState?: string;
  /**
   * The part of a long list that the app wants: the `latest` entries, or those just `before` an entry. Undefined for the
   * whole list.
   */
  requestedPart?: { latest: number; before?: string };
};

export type Call<Query, Body> = Context &
  Origin & { user: User & Stored; firm: string; sessionId: string; query: Query; body: Body };

export type OpenCall<Query, Body> = Context & Origin & { user?: User & Stored; sessionId?: string; query: Query; body: Body };

type Schema = z.ZodType;

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

export type Route<M = Method, Path = string, Q extends Schema = Schema, B extends Schema = Schema, Answer = unknown> = {
  method: M;
  path: Path;
  /** Who may call the route. If it is "anybody", `user` and `firm` may be missing in the call. */
  audience: 'staff' | 'staff and clients' | 'anybody';
  /** The right that staff need for this route. Clients have no role: their routes check what belongs to them. */
  right?: Right;
  /**
   * If the app repeats a request under the same "Idempotency-Key", it counts once: see `saveOnce`. A text names the collection
   * that remembers the request.
   */
  once?: boolean | SaveCollection;
  query: Q;
  body: B;
  run(call: Call<unknown, unknown>): Answer;
};

/**
 * An error that the caller gets as the answer, with a status and a message. If a route throws it, the changes of the
 * request are undone; if a route returns it, they are kept.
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

/** Returns the input of a request as the schema describes it. Refuses the request if the input doesn't fit the schema. */
export function parseInput<T extends z.ZodType>(schema: T, value: unknown): z.infer<T> {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const [issue] = result.error.issues;
  return refuse(400, `${issue.path.join('.') || 'body'}: ${issue.message}`);
}

const DEEPEST = 50;
// A quotation with a thousand items has about 50,000 values.
const MOST_VALUES = 200_000;

/**
 * Refuses a body that is nested too deeply, which would overflow the stack later, or that has too many values, which would
 * block other requests.
 */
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

type Callbacks = Record<string, (...given: never[]) => void>;

type Mail = Parameters<Context['mail']>[0];

const UNSENT = 'unsentMails';

/** The ids of mails that were sent, but couldn't be removed yet. */
const sentMails = new Set<string>();

/**
 * Sends the mails that `transact` has stored. One that can't be sent stays stored, and is tried again with the next mail and
 * when the services start. If the services crash while they send a mail, it may arrive twice.
 */
export function sendMails({ database, mail }: Context) {
  for (const { _id, ...message } of database.list<Mail>(UNSENT)) {
    try {
      if (!sentMails.has(_id)) mail(message);
      sentMails.add(_id);
      database.transaction(() => database.remove(UNSENT, _id));
      sentMails.delete(_id);
    } catch (error) {
      console.error('A mail waits:', error);
    }
  }
}

/**
 * Runs `work` as one transaction. Push messages, disconnections and the functions of `more` wait until its changes are
 * stored. Mails are stored with the changes, so that none is lost.
 */
export function transact<More extends Callbacks, Result>(context: Context, more: More, work: (told: Context & More) => Result): Result {
  const afterwards: (() => void)[] = [];
  const { database, push, disconnect } = context;
  let hasMail = false;
  const mail = (message: Mail) => {
    database.add(UNSENT, '', message);
    hasMail = true;
  };
  const later = Object.entries({ push, disconnect, ...more }).map(([name, tell]) => [
    name,
    (...given: never[]) => void afterwards.push(() => (tell as Callbacks[string])(...given)),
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
 * Defines a route for the firm's staff; with `right`, only for those whose role has it. `run` returns the JSON body of the
 * answer, or the stream of a PDF. Its changes are one transaction. For a list that can be very long, it returns a generator:
 * the services then handle other requests while they write the rows.
 */
export function route<M extends Method, Path extends string, Answer, Q extends Schema = typeof noQuery, B extends Schema = typeof nothing>(
  method: M,
  path: Path,
  definition: Definition<Q, B, Call<z.infer<Q>, z.infer<B>>, Answer> & Pick<Route, 'right' | 'once'>,
) {
  return { method, path, audience: 'staff', query: noQuery, body: nothing, ...definition } as Route<M, Path, Q, B, Answer>;
}

/** Defines a route for staff and clients. `run` has to make sure that clients reach only what belongs to them. */
export function sharedRoute<M extends Method, Path extends string, Answer, Q extends Schema = typeof noQuery, B extends Schema = typeof nothing>(
  method: M,
  path: Path,
  definition: Definition<Q, B, Call<z.infer<Q>, z.infer<B>>, Answer> & Pick<Route, 'right' | 'once'>,
) {
  return { method, path, audience: 'staff and clients', query: noQuery, body: nothing, ...definition } as Route<M, Path, Q, B, Answer>;
}

/** Defines a route for anybody, such as people who haven't signed in yet. */
export function openRoute<M extends Method, Path extends string, Answer, Q extends Schema = typeof noQuery, B extends Schema = typeof nothing>(
  method: M,
  path: Path,
  definition: Definition<Q, B, OpenCall<z.infer<Q>, z.infer<B>>, Answer>,
) {
  return { method, path, audience: 'anybody', query: noQuery, body: nothing, ...definition } as Route<M, Path, Q, B, Answer>;
}

/** Returns a record. Answers 404 if there is none, or if it belongs to another firm. */
export function requireRecord<T>(call: { database: Database; firm: string }, collection: string, id: string): T & Stored {
  const record = call.database.get<T>(collection, id);
  return record && record.firm === call.firm ? record : refuse(404, `No such ${collection} record`);
}

type Versioned = { _id: string; updatedAt?: string };

/**
 * Refuses a change if one of the records on which it is based has changed since the app loaded them. The app then loads them
 * again and repeats the change.
 */
export function checkSeen({ seenState, database }: Pick<Call<unknown, unknown>, 'seenState' | 'database'>, ...records: Versioned[]) {
  if (seenState === undefined) return;
  // If this is a corrected save, `saveOnce` has just undone the first one. The app has loaded the records as the first save
  // left them, so compare with that state.
  const written = new Map(database.written().map(({ id, before }) => [id, before]));
  if (seenState !== versionOf(...records.map((record) => written.get(record._id) ?? record))) refuse(409, 'This has changed meanwhile');
}

/** Refuses the request unless the id in it is that of the signed-in user. The app sends this id in many requests. */
export function checkSelf({ user }: { user: Stored }, userId: string) {
  if (userId !== user._id) refuse(403, 'Only for yourself');
}
