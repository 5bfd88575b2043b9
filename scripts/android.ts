// Builds the app for the connected phone or emulator, and runs the services for it.
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { develop } from './develop.ts';
import { settingsForPhones } from './ports.ts';

const { ANDROID_HOME, ANDROID_SDK_ROOT } = process.env;
const usual = ['Android/Sdk', 'Android/sdk', 'Library/Android/sdk'].map((folder) => join(homedir(), folder));
const places = ANDROID_HOME || ANDROID_SDK_ROOT ? [ANDROID_HOME || ANDROID_SDK_ROOT || ''] : usual;

if (places.some(existsSync)) {
  await develop(4000, ['run:android', ...process.argv.slice(2)], { env: settingsForPhones(4000) });
} else {
  console.error(`No Android SDK in ${places[0]}: install Android Studio, or say where the SDK is with ANDROID_HOME.`);
  process.exitCode = 1;
}
