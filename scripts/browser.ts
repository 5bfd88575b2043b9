// Finds the browser that the journeys need, or installs one.
import { existsSync } from 'node:fs';
import { findBrowser } from '../e2e/browser.ts';
import { run } from './run-command.ts';

export async function ensureBrowser() {
  if (findBrowser()) return;
  console.log('Installing a browser …');
  const { ok, output } = await run('playwright-core', ['install', 'chromium']);
  if (ok) return;
  // Where the browser's own download can't be reached, Debian has a package.
  if (!existsSync('/etc/debian_version') || process.getuid?.() !== 0) throw new Error(`No browser:\n${output}`);
  await run('apt-get', ['update']);
  const packaged = await run('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], {
    DEBIAN_FRONTEND: 'noninteractive',
  });
  if (!packaged.ok) throw new Error(`No browser:\n${packaged.output}`);
}
