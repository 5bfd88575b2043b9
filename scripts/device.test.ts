import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { freePort } from './ports';

// A real build needs an Android SDK. These scripts replace two commands: `expo` only notes its arguments, and `node`
// doesn't start the services.
const folder = mkdtempSync(join(tmpdir(), 'device-'));
const calls = join(folder, 'calls');
writeFileSync(join(folder, 'expo'), `#!/bin/sh\necho "$* $SERVER_ADDRESS $ANDROID_HOME" >>${calls}\n`, { mode: 0o755 });
writeFileSync(join(folder, 'node'), '#!/bin/sh\nexec sleep 60\n', { mode: 0o755 });
const sdk = join(folder, 'Android/Sdk');
mkdirSync(sdk, { recursive: true });
afterAll(() => rmSync(folder, { recursive: true }));

test.each([
  ['this computer', undefined, /^http:\/\/[\d.]+:(\d+)$/],
  ['the named services', 'https://quenmark.example', /^https:\/\/quenmark\.example$/],
])('`npm run android` renews the settings of the project, then builds an app for %s', async (_, SERVER_ADDRESS, expected) => {
  rmSync(calls, { force: true });
  const home = { HOME: folder, ANDROID_HOME: undefined, ANDROID_SDK_ROOT: undefined };
  const env = { ...process.env, ...home, PATH: `${folder}:${process.env.PATH}`, PORT: String(await freePort()), SERVER_ADDRESS };
  execFileSync('node_modules/.bin/node', ['scripts/device.ts', 'android', '--device', 'x'], { env, stdio: 'ignore' });
  const [prebuild, build] = readFileSync(calls, 'utf8').split('\n').map((call) => call.split(' '));
  expect(prebuild.slice(0, 4)).toEqual(['prebuild', '--platform', 'android', '--no-clean']);
  expect(build.slice(0, 3)).toEqual(['run:android', '--device', 'x']);
  expect(build[3]).toMatch(expected);
  // Gradle needs to be told where the SDK is, even in its usual folder.
  expect(build[4]).toBe(sdk);
});
