import { appendFileSync, existsSync, mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { Readable, Transform } from 'node:stream';
import fastifyCompress from '@fastify/compress';
import fastifyCors from '@fastify/cors';
import fastifyStatic from '@fastify/static';
import fastify, { type FastifyInstance, type FastifyReply, type FastifyRequest, type RequestPayload } from 'fastify';
import { Server as Sockets } from 'socket.io';
import { chatEvents } from './chat/events.ts';
import { markOlderMessages } from './chat/olderMessages.ts';
import { messagesIn } from './chat/rooms.ts';
import { type Database, openDatabase } from './database.ts';
import { textOf } from './mail/html.ts';
import { outsideRoutes } from './outside/routes.ts';
import { checkRight } from './people/rights.ts';
import { sessionOf } from './people/sessions.ts';
import type { User } from './people/users.ts';
import { routes } from './routes.ts';
import { seed } from './sample/seed.ts';
import { saveOnce } from './saves.ts';
import {
  ADDRESS_PLACEHOLDER,
  checkShape,
  type Context,
  type OpenCall,
  parseInput,
  Refusal,
  refuse,
  type Route,
  sendMails,
  transact,
} from './service.ts';
import { addressIn, limitStrangers, listen } from './sockets.ts';
import { storageRoutes } from './storage/routes.ts';
import { nextTurn, ownTurn, strangersTurn } from './turns.ts';

type ServerOptions = {
  port: number;
  /** The folder for the records, the uploaded files and the sent mails. */
  folder: string;
  /** The folder with the built browser version. The server also delivers that, if the folder exists. */
  appFolder?: string;
  /**
   * The address of the app, for links in mails. Browsers may call the services from its pages. It can't come from a request,
   * which could name any host.
   */
  publicAddress?: string;
  quiet?: boolean;
};

// In development the bundler serves the page under another port. Browsers may call the services from there.
const DEVELOPMENT_PAGE = /^http:\/\/localhost:\d+$/;

const HOST = /^([\w.-]{1,255}|\[[\da-f:.]{2,45}\])(:\d{1,5})?$/i;

const addressOf = ({ headers }: FastifyRequest) => addressIn(headers);

// The names of files that browsers may cache forever: the bundler puts a hash of the content into them.
const HASHED_NAME = /[-.][0-9a-f]{32}\.\w+$/;

const SILENCE = 30_000;

/**
 * The longest body, in bytes, that somebody may send before signing in. It only contains an address, a password or a code.
 * A larger one would block other requests while it is parsed.
 */
const MAX_BODY_BEFORE_SIGN_IN = 16 * 1024;
/** The longest chat event, in bytes: enough for the longest text, or for several hundred files. */
const LONGEST_MESSAGE = 1024 * 1024;

function limited(payload: RequestPayload, length = 0) {
  const tooMuch = () => new Refusal(413, 'Sign in first: this is too much');
  if (length > MAX_BODY_BEFORE_SIGN_IN) throw tooMuch();
  let size = 0;
  const counted = new Transform({
    transform(chunk: Buffer, _encoding, done) {
      size += chunk.length;
      if (size > MAX_BODY_BEFORE_SIGN_IN) done(tooMuch());
      else done(null, chunk);
    },
  });
  return payload.pipe(counted);
}

const tokenOf = (request: FastifyRequest) => request.headers.authorization?.match(/^Bearer (.+)$/)?.[1];

/** Returns which part of a long list the app asks for in the headers, or undefined if it wants all. */
function partOf({ headers }: FastifyRequest) {
  const latest = Number(headers['x-latest']);
  return latest > 0 ? { latest, before: headers['x-before']?.toString() } : undefined;
}

function admit({ audience, right }: Route, user: User | undefined) {
  if (audience === 'anybody') return;
  if (!user) throw new Refusal(401, 'Sign in first');
  if (audience === 'staff' && user.isClient) throw new Refusal(403, 'Only for staff');
  // Only staff have a role.
  if (right && !user.isClient) checkRight({ user }, right);
}

/** The length of a part, in characters. */
const PART = 200_000;

/** Writes a long list as JSON in several parts, so that other requests can run in between. */
async function* inParts(rows: Iterable<unknown>, write: (row: unknown) => string, reader: object) {
  await nextTurn(reader);
  let text = '[';
  let separator = '';
  for (const row of rows) {
    text += separator + write(row);
    separator = ',';
    if (text.length < PART) continue;
    yield text;
    text = '';
    await nextTurn(reader);
  }
  yield `${text}]`;
}

/** Checks a request and returns what its route returns. */
function runRoute(route: Route, context: Context, request: FastifyRequest): unknown {
  const session = sessionOf(context.database, tokenOf(request));
  admit(route, session?.user);
  const query = parseInput(route.query, request.query);
  const body = parseInput(route.body, request.body);

  const key = request.headers['idempotency-key']?.toString();
  const result = transact(context, {}, (told) => {
    const proof = request.headers['x-code-proof']?.toString();
    const seenState = request.headers['x-seen']?.toString();
    const origin = { networkAddress: request.ip, proof, seenState, requestedPart: partOf(request) };
    const call: OpenCall<unknown, unknown> = { ...told, ...session, ...origin, query, body };
    const run = (database: Database) => route.run({ ...call, database } as never);
    // Staff can correct what they have saved, but clients can't take back what they said: if they send anything else under the
    // same key, that is another save.
    const sender = `${session?.user._id} ${route.path}${session?.user.isClient ? JSON.stringify([query, body]) : ''}`;
    return route.once && key && session
      ? saveOnce(context.database, sender, key.split(','), { query, body }, run, route.once === true ? 'saves' : route.once)
      : run(context.database);
  });
  if (result instanceof Refusal) throw result;
  return result;
}

async function answer(reply: FastifyReply, route: Route, context: Context, request: FastifyRequest) {
  const caller = sessionOf(context.database, tokenOf(request))?.user;
  const run = () => runRoute(route, context, request);
  if (caller) await ownTurn(caller);
  const result = caller ? run() : await strangersTurn(run);
  if (result instanceof Readable) return reply.type('application/pdf').send(result);
  const address = addressOf(request);
  const write = (value: unknown) => JSON.stringify(value).replaceAll(ADDRESS_PLACEHOLDER, () => address);
  return reply
    .header('Content-Type', 'application/json; charset=utf-8')
    // Tells the app that it may repeat a request under the same "Idempotency-Key". A firm's own services would store it
    // twice.
    .header('X-Counts-Once', '1')
    .send(result instanceof Iterator ? Readable.from(inParts(result, write, caller ?? request.socket)) : write(result === undefined ? { message: 'Success' } : result));
}

export async function startServer(options: ServerOptions) {
  mkdirSync(options.folder, { recursive: true });
  const database = openDatabase(join(options.folder, 'records.sqlite'));
  if (database.list('users').length === 0) database.transaction(() => seed(database));
  database.transaction(() => markOlderMessages(database));
  // Builds the index of the messages now. In a large firm everybody would wait for the first chat otherwise.
  messagesIn({ database }, '');

  const server: FastifyInstance = fastify({
    bodyLimit: 5 * 1024 * 1024,
    // Close connections that have been silent for this long, even during an upload.
    connectionTimeout: SILENCE,
    keepAliveTimeout: SILENCE,
    forceCloseConnections: true,
  });
  const sockets = new Sockets(server.server, {
    serveClient: false,
    maxHttpBufferSize: LONGEST_MESSAGE,
    cors: { origin: DEVELOPMENT_PAGE },
    // The host becomes part of the links in the events that this connection gets, so it has to be a real one.
    allowRequest: ({ headers }, done) => done(null, HOST.test(headers.host ?? '')),
  });
  const letSendMore = limitStrangers(sockets, MAX_BODY_BEFORE_SIGN_IN);
  sockets.on('connection', (socket) => {
    const session = sessionOf(database, socket.handshake.auth.token);
    if (!session) return void socket.disconnect(true);
    void socket.join([`user:${session.user._id}`, `session:${session.sessionId}`]);
    letSendMore(socket);
    listen(sockets, socket, context, chatEvents);
  });

  let publicAddress = '';
  const context: Context = {
    database,
    address: ADDRESS_PLACEHOLDER,
    push: (userId, message) => void sockets.to(`user:${userId}`).emit('push', message),
    disconnect: (sessionId) => sockets.in(`session:${sessionId}`).disconnectSockets(true),
    mail({ to, subject: typed, html: draft, replyTo }) {
      // The subject becomes a mail header: a line break in it would start another header.
      const subject = typed.replace(/\s+/g, ' ').trim();
      const html = draft.replaceAll(ADDRESS_PLACEHOLDER, () => publicAddress);
      const text = textOf(html);
      const line = { at: new Date().toISOString(), to, subject, replyTo, text, html };
      appendFileSync(join(options.folder, 'outbox.jsonl'), `${JSON.stringify(line)}\n`);
      if (options.quiet) return;
      // Remove control characters, which a terminal would execute.
      console.log(`\n✉ ${to.join(', ')}\n  ${subject}\n  ${text}`.replace(/[^\P{Cc}\n]/gu, ''));
    },
  };

  server.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    if (error instanceof Refusal) return reply.status(error.status).send(error.body);
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(`${request.method} ${request.url.split('?')[0]} failed:`, error);
    return reply.status(status).send({ message: status >= 500 ? 'Something went wrong' : error.message });
  });

  server.addHook('onRequest', async ({ host }) => {
    if (!HOST.test(host)) refuse(400, 'Host: is no address');
  });

  server.addHook('preParsing', async (request, _reply, payload) => {
    const { 'content-type': kind = '', 'content-length': length = 0 } = request.headers;
    const isOpen = !/json/i.test(kind) || sessionOf(database, tokenOf(request));
    return isOpen ? payload : limited(payload, Number(length));
  });

  // Store links to this server with a placeholder as their address, because browsers and phones reach the server under
  // different addresses.
  const parseJson = server.getDefaultJsonParser('error', 'error');
  server.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    const text = String(body);
    // Some callers send the header "Content-Type" without a body.
    if (text === '') done(null, undefined);
    else void parseJson(request, text.replaceAll(`${addressOf(request)}/`, `${ADDRESS_PLACEHOLDER}/`), done);
  });
  server.addHook('preValidation', async ({ body }) => checkShape(body));

  // Never decompress requests: a few bytes could expand to millions.
  await server.register(fastifyCompress, { globalDecompression: false });
  await server.register(fastifyCors, {
    // `URL` writes the address as browsers name it, without a path and in lower case.
    origin: [DEVELOPMENT_PAGE, URL.parse(options.publicAddress ?? '')?.origin ?? ''],
    methods: ['GET', 'POST', 'PUT', 'DELETE'],
    exposedHeaders: ['X-Counts-Once'],
  });

  for (const route of routes) {
    server.route({
      method: route.method,
      url: route.path,
      handler: (request, reply) => answer(reply, route, context, request),
    });
  }
  await server.register(storageRoutes, {
    database,
    folder: resolve(options.folder, 'files'),
    addressOf,
    isSignedIn: (request) => sessionOf(database, tokenOf(request)) !== undefined,
  });
  await server.register(outsideRoutes);

  if (options.appFolder && existsSync(options.appFolder)) {
    await server.register(fastifyStatic, {
      root: options.appFolder,
      // The icon fonts are in a folder whose name begins with a dot.
      dotfiles: 'allow',
      setHeaders(reply, path) {
        if (HASHED_NAME.test(path)) reply.header('Cache-Control', 'public, max-age=31536000, immutable');
      },
    });
  }

  await server.listen({ port: options.port, host: '0.0.0.0' });
  const { port } = server.server.address() as { port: number };
  publicAddress = options.publicAddress || `http://localhost:${port}`;
  sendMails(context);
  return {
    port,
    context,
    async close() {
      // Otherwise `close` would wait until all apps have disconnected.
      server.server.closeAllConnections();
      await sockets.close();
      await server.close();
      database.close();
    },
  };
}
