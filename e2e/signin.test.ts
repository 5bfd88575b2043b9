import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Browser } from 'playwright-core';
import { openBrowser, openPhone } from './browser.ts';
import { startApp } from './server.ts';

let app: Awaited<ReturnType<typeof startApp>>;
let browser: Browser;

before(async () => {
  app = await startApp();
  browser = await openBrowser();
});
after(async () => {
  await browser?.close();
  await app?.stop();
});

test('staff sign in, and are still signed in after a restart', async () => {
  const page = await openPhone(browser);
  await page.goto(app.address);
  await page.getByLabel('Email').fill('asha@alderfinch.example');
  await page.getByLabel('Password', { exact: true }).fill('welcome1');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.getByRole('tab', { name: 'Home' }).first().waitFor();
  await page.reload();
  await page.getByRole('tab', { name: 'Home' }).first().waitFor();
  assert.equal(await page.getByLabel('Email').count(), 0);
});
