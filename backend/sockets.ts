import { setImmediate } from 'node:timers/promises';
import type { Server, Socket } from 'socket.io';
import type { z } from 'zod';
import { sessionOf } from './people/sessions.ts';
import { ADDRESS_PLACEHOLDER, type Call, checkShape, type Context, parseInput, Refusal, transact } from './service.ts';

/** What a handler can do beside what routes can. All of it waits until its changes are stored. */
type Talk = {
  /** From now on the caller hears what is told to a room. */
  join(room: string): void;
  leave(room: string): void;
  answer(event: string, ...given: unknown[]): void;
  /** Everybody in the room hears it, the caller too. */
  tell(room: string, event: string, ...given: unknown[]): void;
};

export type SocketCall = Context & Pick<Call<unknown, unknown>, 'user' | 'firm' | 'sessionId'> & Talk;

type SocketEvent = {
  name: string;
  given: z.ZodType<unknown[]>;
  /** What the caller hears when it failed, with the id that they gave to what they sent. */
  failure?: string;
  /** What it gives goes to a caller who waits for that. */
  run(call: SocketCall, given: unknown[]): unknown;
};

/** One event that the app sends, for who is signed in; its changes are one transaction. */
export const socketEvent = <Given extends unknown[]>(
  name: string,
  given: z.ZodType<Given>,
  { failure, run }: { failure?: string; run(call: SocketCall, given: Given): unknown },
) => ({ name, given, failure, run }) as SocketEvent;

const addressOf = ({ handshake }: Socket) => `${handshake.secure ? 'https' : 'http'}://${handshake.headers.host}`;

const written = (given: unknown[], from: string, to: string) => JSON.parse(JSON.stringify(given).replaceAll(from, () => to)) as unknown[];

/** Links are told with the address under which the reader reaches the services. */
const say = (socket: Socket, event: string, given: unknown[]) => socket.emit(event, ...written(given, ADDRESS_PLACEHOLDER, addressOf(socket)));

/** An app has a few events waiting at most. */
const MOST_WAITING = 1000;

export function listen(sockets: Server, socket: Socket, context: Context, events: SocketEvent[]) {
  const talk: Talk = {
    join(room) {
      // A connection that has ended meanwhile would never leave it again.
      if (socket.connected) void socket.join(room);
    },
    leave: (room) => void socket.leave(room),
    answer: (event, ...given) => void say(socket, event, given),
    tell(room, event, ...given) {
      const hearing = new Set(sockets.sockets.adapter.rooms.get(room)).add(socket.id);
      for (const id of hearing) {
        const listener = sockets.sockets.sockets.get(id);
        // The session of a closed account ends by itself, while its connection stands.
        if (listener && sessionOf(context.database, listener.handshake.auth.token)) say(listener, event, given);
      }
    },
  };
  let waiting = 0;
  let turn = Promise.resolve();
  /** Runs the events of a connection one after another, and lets requests and other connections go on between them. */
  function inTurn(run: () => void) {
    waiting += 1;
    if (waiting > MOST_WAITING) return void socket.disconnect(true);
    turn = turn.then(async () => {
      await setImmediate();
      waiting -= 1;
      run();
    });
  }
  for (const { name, given, failure, run } of events) {
    const handle = (sent: unknown[]) => {
      const done = typeof sent.at(-1) === 'function' ? (sent.pop() as (result: unknown) => void) : undefined;
      try {
        const session = sessionOf(context.database, socket.handshake.auth.token);
        if (!session) return void socket.disconnect(true);
        checkShape(sent);
        const content = parseInput(given, written(sent, `${addressOf(socket)}/`, `${ADDRESS_PLACEHOLDER}/`));
        const result = transact(context, talk, (told) => run({ ...told, ...session }, content));
        done?.(result ?? null);
      } catch (error) {
        if (!(error instanceof Refusal)) console.error(`${name} failed:`, error);
        if (failure) socket.emit(failure, typeof sent[1] === 'string' ? sent[1] : undefined);
        done?.(null);
      }
    };
    socket.on(name, (...sent: unknown[]) => inTurn(() => handle(sent)));
  }
}

type Connection = { on(event: 'packet', heard: (packet: { data?: unknown }) => void): void };

/** Whoever hasn't said yet who they are may send little. Gives the way to let somebody send more. */
export function limitStrangers(sockets: Server, most: number): (socket: Socket) => void {
  const known = new WeakSet<object>();
  sockets.engine.on('connection', (connection: Connection) => {
    connection.on('packet', (packet) => {
      // Nothing of it is read.
      if (!known.has(connection) && String(packet.data ?? '').length > most) packet.data = '';
    });
  });
  return ({ conn }) => void known.add(conn);
}
