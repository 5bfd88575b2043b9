// Runs one of the scripts beside it: installs what is missing first, then hands over to the project's own
// Node.js, which runs TypeScript. This file itself has to run on whatever Node.js the machine has.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
const bin = join(process.cwd(), 'node_modules', '.bin');
const node = join(bin, 'node');

function isInstalled() {
  const list = 'node_modules/.package-lock.json';
  if (!existsSync(node) || !existsSync(list)) return false;
  const packagesOf = (path) => JSON.parse(readFileSync(path, 'utf8')).packages;
  const found = packagesOf(list);
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, { version, optional }]) => path === '' || optional || found[path]?.version === version,
  );
}

const fail = (message) => {
  console.error(message);
  process.exit(1);
};

const npm = (...given) =>
  spawnSync('npm', [...given, '--loglevel=error'], { stdio: ['ignore', 'ignore', 'pipe'], encoding: 'utf8' });

if (!isInstalled()) {
  console.log('Installing packages …');
  // Without a network npm would try each package for minutes. It may have them all from an earlier time.
  const offline = /EAI_AGAIN|ENOTFOUND|ECONN|EHOSTUNREACH|ENETUNREACH|TIMEDOUT/.test(npm('ping', '--fetch-retries=0').stderr);
  const { status, stderr } = npm('ci', `--offline=${offline}`);
  if (status !== 0 && offline) fail('Packages can\'t be fetched: connect this machine to the network, then try again.');
  if (status !== 0) fail(`Packages can't be installed.\n${stderr}`);
  if (!existsSync(node)) fail('Packages are not complete: let npm run install scripts (ignore-scripts=false), then try again.');
}

const [script, ...given] = process.argv.slice(2);
const child = spawn(node, ['--disable-warning=MODULE_TYPELESS_PACKAGE_JSON', `scripts/${script}.ts`, ...given], {
  stdio: 'inherit',
  env: { ...process.env, PATH: `${bin}:${process.env.PATH}`, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' },
});
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => child.kill(signal));
child.on('exit', (code) => process.exit(code ?? 1));
