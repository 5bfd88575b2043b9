// Runs a development server for pictures, with its own sample firm. It ends when nobody has used it for a while.
import { rmSync, statSync } from 'node:fs';
import { develop } from '../develop.ts';
import { freePort } from '../ports.ts';
import { HOME, NOTE, announce, isAnnounced } from './server.ts';

const IDLE = 15 * 60_000;

const [port, bundler] = [await freePort(), await freePort()];
announce({ app: `http://localhost:${bundler}`, services: `http://localhost:${port}`, kept: true });

const folder = `${HOME}/firm`;
rmSync(folder, { recursive: true, force: true });
const end = await develop(port, ['start', '--port', String(bundler), '--max-workers', '3'], { folder });
setInterval(() => {
  if (!isAnnounced() || Date.now() - statSync(NOTE).mtimeMs > IDLE) end();
}, 20_000).unref();
