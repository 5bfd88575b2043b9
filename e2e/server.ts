import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { startServer } from '../backend/server.ts';

/** The built app with services of its own and a fresh sample firm. */
export async function startApp() {
  const folder = mkdtempSync(join(tmpdir(), 'journey-'));
  const server = await startServer({ port: 0, folder, appFolder: resolve('dist'), quiet: true });
  return {
    address: `http://localhost:${server.port}`,
    folder,
    async stop() {
      await server.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
