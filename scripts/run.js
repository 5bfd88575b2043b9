// Runs one of the scripts beside it: installs what is missing first, then hands over to the project's own
// Node.js, which runs TypeScript. This file itself has to run on whatever Node.js the machine has.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const installed = join(root, 'node_modules', '.package-lock.json');
const wanted = join(root, 'package-lock.json');

if (!existsSync(installed) || statSync(installed).mtimeMs < statSync(wanted).mtimeMs) {
  console.log('Installing packages …');
  const { status } = spawnSync('npm', ['ci'], { cwd: root, stdio: ['ignore', 'ignore', 'inherit'], shell: process.platform === 'win32' });
  if (status !== 0) process.exit(status ?? 1);
}

const [script, ...given] = process.argv.slice(2);
const bin = join(root, 'node_modules', '.bin');
const child = spawn(join(bin, 'node'), ['--disable-warning=MODULE_TYPELESS_PACKAGE_JSON', join(root, 'scripts', `${script}.ts`), ...given], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, PATH: `${bin}:${process.env.PATH}`, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' },
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
child.on('exit', (code) => process.exit(code ?? 1));
