// Finds the browser that the journeys need, or installs one.
import { existsSync } from 'node:fs';
import { findBrowser } from '../e2e/browser.ts';
import { run } from './run-command.ts';

/** Returns whether there is a browser that can run on this system. */
async function works() {
  const path = findBrowser();
  return path !== undefined && (await run(path, ['--version'])).ok;
}

export async function ensureBrowser() {
  if (await works()) return;
  const { BROWSER_PATH } = process.env;
  if (BROWSER_PATH) throw new Error(`No browser runs at ${BROWSER_PATH}: set BROWSER_PATH to where one is.`);
  console.log('Installing a browser …');
  await run('playwright-core', ['install', 'chromium']);
  if (await works()) return;
  // Install Debian's package where the browser's own download can't be reached.
  if (existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    const env = { DEBIAN_FRONTEND: 'noninteractive' };
    await run('apt-get', ['update'], { env });
    await run('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], { env });
    if (await works()) return;
  }
  throw new Error('No browser: install Chromium or Chrome, or say where one is with BROWSER_PATH.');
}
