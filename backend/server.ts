import { appendFileSync, existsSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import fastifyCors from '@fastify/cors';
import fastifyStatic from '@fastify/static';
import fastify, { type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify';
import { Server as Sockets } from 'socket.io';
import { accountRoutes } from './accounts/routes.ts';
import { userOfToken } from './accounts/users.ts';
import { openDatabase } from './database.ts';
import { projectRoutes } from './projects/routes.ts';
import { seed } from './sample/seed.ts';
import { type Context, Refusal, type Route } from './service.ts';

export type ServerOptions = {
  port: number;
  /** Where records, stored files and the outbox are kept. */
  folder: string;
  /** The built browser version, served beside the services when it is there. */
  appFolder?: string;
  quiet?: boolean;
};

const routes: Route[] = [...accountRoutes, ...projectRoutes];

const tokenOf = (request: FastifyRequest) => request.headers.authorization?.match(/^Bearer (.+)$/)?.[1];

function answer(reply: FastifyReply, route: Route, context: Context, request: FastifyRequest) {
  const query = route.query.safeParse(request.query);
  const body = route.body.safeParse(request.body);
  for (const part of [query, body]) {
    if (part.success) continue;
    const issue = part.error.issues[0];
    throw new Refusal(400, `${issue.path.join('.') || 'body'}: ${issue.message}`);
  }
  const token = tokenOf(request);
  const user = token ? userOfToken(context.database, token) : undefined;
  if (!route.open && !user) throw new Refusal(401, 'Sign in first');
  const call = { ...context, user, firm: user?.firm, token, query: query.data, body: body.data };
  const result = context.database.transaction(() => route.run(call as never));
  return reply.send(result ?? { message: 'Success' });
}

export async function startServer(options: ServerOptions) {
  mkdirSync(options.folder, { recursive: true });
  const database = openDatabase(join(options.folder, 'records.sqlite'));
  if (database.list('users').length === 0) database.transaction(() => seed(database));

  const server: FastifyInstance = fastify({ bodyLimit: 5 * 1024 * 1024, forceCloseConnections: true });
  const sockets = new Sockets(server.server, { serveClient: false, cors: { origin: true } });
  sockets.on('connection', (socket) => {
    const user = userOfToken(database, String(socket.handshake.auth.token ?? ''));
    if (user) void socket.join(`user:${user._id}`);
    else socket.disconnect(true);
  });

  const context: Context = {
    database,
    address: '',
    push: (userId, message) => void sockets.to(`user:${userId}`).emit('push', message),
    mail({ to, subject, html, replyTo }) {
      const text = html.replace(/<[^>]+>/g, ' ').replace(/\s+/g, ' ').trim();
      const line = { at: new Date().toISOString(), to, subject, replyTo, text, html };
      appendFileSync(join(options.folder, 'outbox.jsonl'), `${JSON.stringify(line)}\n`);
      if (!options.quiet) console.log(`\n✉ ${to.join(', ')}\n  ${subject}\n  ${text}`);
    },
  };

  server.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    if (error instanceof Refusal) return reply.status(error.status).send(error.body);
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(`${request.method} ${request.url.split('?')[0]} failed:`, error);
    return reply.status(status).send({ message: status >= 500 ? 'Something went wrong' : error.message });
  });

  // The development page is served by the bundler, under another port.
  await server.register(fastifyCors, { origin: /^http:\/\/localhost:\d+$/ });

  for (const route of routes) {
    server.route({
      method: route.method,
      url: route.path,
      handler: (request, reply) => answer(reply, route, context, request),
    });
  }

  if (options.appFolder && existsSync(options.appFolder)) {
    await server.register(fastifyStatic, { root: options.appFolder });
  }

  context.address = await server.listen({ port: options.port, host: '0.0.0.0' });
  const { port } = server.server.address() as { port: number };
  context.address = `http://localhost:${port}`;
  return {
    port,
    context,
    async close() {
      await sockets.close();
      await server.close();
      database.close();
    },
  };
}
