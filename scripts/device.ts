// Builds the app for the connected phone, emulator or simulator, and runs the services for it: `android` or `ios`, then
// whatever `expo run` takes.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { develop } from './develop.ts';
import { prepare, settingsForPhones } from './ports.ts';

const [platform, ...given] = process.argv.slice(2);
const { ANDROID_HOME, ANDROID_SDK_ROOT, PORT = '4000', SERVER_ADDRESS } = process.env;

function needTools() {
  if (platform === 'ios') {
    if (process.platform !== 'darwin') throw new Error('Apps for iPhones can only be built on a Mac, with Xcode.');
    return;
  }
  const usual = ['Android/Sdk', 'Android/sdk', 'Library/Android/sdk'].map((folder) => join(homedir(), folder));
  const places = ANDROID_HOME || ANDROID_SDK_ROOT ? [ANDROID_HOME || ANDROID_SDK_ROOT || ''] : usual;
  const found = places.find(existsSync);
  if (!found) throw new Error(`No Android SDK in ${places[0]}: install Android Studio, or say where the SDK is with ANDROID_HOME.`);
  // Gradle doesn't look in the usual folders itself.
  process.env.ANDROID_HOME = found;
}

function expo(...command: string[]) {
  const { status } = spawnSync('expo', command, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

await prepare(async () => needTools());
// Brings the settings of app.config.ts, such as new permissions, into the project that an earlier build has left.
expo('prebuild', '--platform', platform, '--no-clean');
const run = [`run:${platform}`, ...given];
if (SERVER_ADDRESS) expo(...run);
else await develop(Number(PORT), run, { env: await settingsForPhones(Number(PORT), platform) });
