// Finds the development server of this work tree, or starts one that stays for the next call.
import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, openSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';

export type Server = { pid: number; app: string; services: string; kept?: boolean };

export const HOME = '.cache/look';
export const NOTE = `${HOME}/server.json`;
const LOG = `${HOME}/server.log`;

/** Returns the server that was announced for this work tree, if it still runs. */
function noted(): Server | undefined {
  try {
    const server = JSON.parse(readFileSync(NOTE, 'utf8')) as Server;
    process.kill(server.pid, 0);
    return server;
  } catch {
    return undefined;
  }
}

/** Notes where this process serves the app, for `findServer`. Replaces an earlier note. */
export function announce(server: Omit<Server, 'pid'>) {
  mkdirSync(HOME, { recursive: true });
  writeFileSync(NOTE, JSON.stringify({ pid: process.pid, ...server }));
  process.on('exit', () => isAnnounced() && rmSync(NOTE));
}

export const isAnnounced = () => noted()?.pid === process.pid;

/** Postpones the end of a server that stops when nobody uses it. */
export const postponeEnd = () => existsSync(NOTE) && utimesSync(NOTE, new Date(), new Date());

async function answers({ app }: Server) {
  return fetch(`${app}/status`).then(
    ({ ok }) => ok,
    () => false,
  );
}

export async function findServer(): Promise<Server> {
  let keeper: ReturnType<typeof spawn> | undefined;
  if (!noted()) {
    console.log('Starting a development server …');
    mkdirSync(HOME, { recursive: true });
    const log = openSync(LOG, 'w');
    keeper = spawn(process.execPath, ['scripts/look/keep.ts'], { detached: true, stdio: ['ignore', log, log] });
    keeper.unref();
  }
  for (;;) {
    const server = noted();
    if (server && (await answers(server))) {
      postponeEnd();
      return server;
    }
    if (keeper && keeper.exitCode !== null) throw new Error(`No development server:\n${readFileSync(LOG, 'utf8')}`);
    await wait(200);
  }
}

export function stopServer() {
  const server = noted();
  if (server?.kept) process.kill(server.pid);
  console.log(server?.kept ? 'The development server ends.' : 'No development server was kept.');
}
