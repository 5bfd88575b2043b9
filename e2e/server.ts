import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { codeIn, outbox } from '../backend/testing.ts';

/** Starts the built app with its services. Returns the port, and a function that ends the services as a power cut would. */
function start(folder: string, port: string) {
  const given = ['backend/main.ts', '--quiet', '--folder', folder, '--port', port];
  const services = spawn(process.execPath, given, { stdio: ['ignore', 'pipe', 'inherit'] });
  process.once('exit', () => services.kill());
  const ended = new Promise<void>((resolve) => services.once('exit', () => resolve()));
  const kill = () => {
    services.kill('SIGKILL');
    return ended;
  };
  return new Promise<{ port: string; kill: typeof kill }>((resolve, reject) => {
    services.stdout.on('data', (text) => {
      const found = String(text).match(/listening on (\d+)/);
      if (found) resolve({ port: found[1], kill });
    });
    void ended.then(() => reject(new Error('The services did not start')));
  });
}

export type App = Awaited<ReturnType<typeof startApp>>;

/** Starts the built app with its own services and a fresh sample firm. */
export async function startApp() {
  const folder = mkdtempSync(join(tmpdir(), 'journey-'));
  let services = await start(folder, '0');
  const { port } = services;
  return {
    address: `http://localhost:${port}`,
    kill: () => services.kill(),
    async startAgain() {
      services = await start(folder, port);
    },
    /** Returns the one-time code from the last mail to this address. */
    codeFor: (email: string) => codeIn(outbox(folder).findLast(({ to }) => to.includes(email))),
    lastMail: () => outbox(folder).at(-1),
    mails: () => outbox(folder),
    async stop() {
      await services.kill();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
