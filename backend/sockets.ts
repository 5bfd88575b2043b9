import type { IncomingHttpHeaders } from 'node:http';
import type { Server, Socket } from 'socket.io';
import type { z } from 'zod';
import { sessionOf } from './people/sessions.ts';
import { ADDRESS_PLACEHOLDER, type Call, checkShape, type Context, parseInput, Refusal, transact } from './service.ts';
import { nextTurn } from './turns.ts';

/** What the handler of an event can do with its connection. All of it waits until the changes of the handler are stored. */
type SocketActions = {
  /** Adds the caller to a room, so that they get its events. */
  join(room: string): void;
  leave(room: string): void;
  answer(event: string, ...given: unknown[]): void;
  /** Sends an event to everybody in the room, and to the caller. */
  tell(room: string, event: string, ...given: unknown[]): void;
};

export type SocketCall = Context & Pick<Call<unknown, unknown>, 'user' | 'firm' | 'sessionId'> & SocketActions;

type SocketEvent = {
  name: string;
  given: z.ZodType<unknown[]>;
  /** The event that the caller gets if the handler fails, with the id under which their app had sent the message. */
  failure?: string;
  /** Handles the event. If the caller waits for a confirmation, it contains the returned value. */
  run(call: SocketCall, given: unknown[]): unknown;
};

/** Defines an event that the apps of signed-in users send. The changes of its handler are one transaction. */
export const socketEvent = <Given extends unknown[]>(
  name: string,
  given: z.ZodType<Given>,
  { failure, run }: { failure?: string; run(call: SocketCall, given: Given): unknown },
) => ({ name, given, failure, run }) as SocketEvent;

/**
 * Returns the address under which the caller reached the services, for links. The services only speak http: a proxy in front
 * of them that offers https says so in a header, some with "wss" for the chat. Browsers refuse http links on https pages.
 */
export const addressIn = ({ host, 'x-forwarded-proto': protocol }: IncomingHttpHeaders) =>
  `${/^(https|wss)\b/.test(String(protocol)) ? 'https' : 'http'}://${host}`;

const addressOf = ({ handshake }: Socket) => addressIn(handshake.headers);

const replaceInTexts = (given: unknown[], from: string, to: string) => JSON.parse(JSON.stringify(given).replaceAll(from, () => to)) as unknown[];

/** Puts into the links of an event the address under which its receiver reaches the services. */
const withLinks = (given: unknown[], address: string) => replaceInTexts(given, ADDRESS_PLACEHOLDER, address);

/** If more events of a connection wait, the services close it. The app never sends so many. */
const MAX_WAITING_EVENTS = 1000;

export function listen(sockets: Server, socket: Socket, context: Context, events: SocketEvent[]) {
  const talk: SocketActions = {
    join(room) {
      // If the connection has ended meanwhile, don't add it: nothing would remove it from the room again.
      if (socket.connected) void socket.join(room);
    },
    leave: (room) => void socket.leave(room),
    answer: (event, ...given) => void socket.emit(event, ...withLinks(given, addressOf(socket))),
    tell(room, event, ...given) {
      const hearing = [...new Set(sockets.sockets.adapter.rooms.get(room)).add(socket.id)]
        .flatMap((id) => sockets.sockets.sockets.get(id) ?? [])
        // Skip sessions that have ended while their connection is still open, such as that of a closed account.
        .filter((listener) => sessionOf(context.database, listener.handshake.auth.token));
      // Write the event only once for each address: a room can have hundreds of listeners.
      for (const [address, listeners] of Map.groupBy(hearing, addressOf)) {
        sockets.to(listeners.map(({ id }) => id)).emit(event, ...withLinks(given, address));
      }
    },
  };
  let waiting = 0;
  /** Runs the events of a connection one after another, and lets requests and other connections go on between them. */
  async function inTurn(run: () => void) {
    waiting += 1;
    if (waiting > MAX_WAITING_EVENTS) return void socket.disconnect(true);
    await nextTurn(socket);
    waiting -= 1;
    run();
  }
  for (const { name, given, failure, run } of events) {
    const handle = (sent: unknown[]) => {
      const done = typeof sent.at(-1) === 'function' ? (sent.pop() as (result: unknown) => void) : undefined;
      try {
        const session = sessionOf(context.database, socket.handshake.auth.token);
        if (!session) return void socket.disconnect(true);
        checkShape(sent);
        const content = parseInput(given, replaceInTexts(sent, `${addressOf(socket)}/`, `${ADDRESS_PLACEHOLDER}/`));
        const result = transact(context, talk, (told) => run({ ...told, ...session }, content));
        done?.(result ?? null);
      } catch (error) {
        if (!(error instanceof Refusal)) console.error(`${name} failed:`, error);
        if (failure) socket.emit(failure, typeof sent[1] === 'string' ? sent[1] : undefined);
        done?.(null);
      }
    };
    socket.on(name, (...sent: unknown[]) => void inTurn(() => handle(sent)));
  }
}

type Connection = { on(event: 'packet', heard: (packet: { data?: unknown }) => void): void };

/** Limits what a connection may send before its user has signed in. Returns the function that ends the limit. */
export function limitStrangers(sockets: Server, most: number): (socket: Socket) => void {
  const known = new WeakSet<object>();
  sockets.engine.on('connection', (connection: Connection) => {
    connection.on('packet', (packet) => {
      // Empty the packet, so that nothing of it is parsed.
      if (!known.has(connection) && String(packet.data ?? '').length > most) packet.data = '';
    });
  });
  return ({ conn }) => void known.add(conn);
}
