// Builds the browser version into dist/ if any of its sources or settings has changed.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { run } from './run-command.ts';

const SOURCES = [
  'src',
  'companyDetails',
  'splashScreen',
  'public',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'scripts/icons.ts',
  'tsconfig.json',
  'package.json',
  'package-lock.json',
];
const STAMP = '.cache/built';

function* files(path: string): Generator<string> {
  if (!existsSync(path)) return;
  if (!statSync(path).isDirectory()) yield path;
  else for (const name of readdirSync(path).sort()) yield* files(join(path, name));
}

async function stampOfSources() {
  const hash = createHash('sha256');
  for (const path of SOURCES.flatMap((source) => [...files(source)])) {
    if (!/\.(test|fake)\.tsx?$/.test(path)) hash.update(path).update(readFileSync(path));
  }
  // The bundle contains the settings, so a changed setting needs a new build.
  const { default: config } = (await import(pathToFileURL('app.config.ts').href)) as { default: object };
  return hash.update(JSON.stringify(config)).digest('hex');
}

export function bundle(platform: 'web' | 'android', folder: string, ...given: string[]) {
  // The bundler caches transformed files in the folder for temporary files. Give it a folder that isn't deleted.
  const TMPDIR = resolve('.cache/bundler');
  mkdirSync(TMPDIR, { recursive: true });
  return run('expo', ['export', '--platform', platform, '--output-dir', folder, ...given], { env: { TMPDIR } });
}

export async function build() {
  const stamp = await stampOfSources();
  if (existsSync('dist/index.html') && existsSync(STAMP) && readFileSync(STAMP, 'utf8') === stamp) return;
  console.log('Building the browser version …');
  rmSync(STAMP, { force: true });
  const { ok, output } = await bundle('web', 'dist');
  if (!ok) throw new Error(`The browser version can't be built:\n${output}`);
  writeFileSync(STAMP, stamp);
}
