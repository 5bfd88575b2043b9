import { mkdirSync } from 'node:fs';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { PASSWORD } from '../backend/testing.ts';
import { openBrowser, openPhone, PHONE } from './browser.ts';
import { type App, startApp } from './server.ts';

const TIMEOUT = 20_000;
const PICTURES = '.cache/journeys';

/** Defines a test in which a user walks through the app on a phone. Each test has its own services and sample firm. */
export function journey(name: string, walk: (page: Page, app: App) => Promise<void>) {
  test(name, async () => {
    const app = await startApp();
    const browser = await openBrowser();
    const page = await openPhone(browser);
    page.setDefaultTimeout(TIMEOUT);
    try {
      await page.goto(app.address);
      await walk(page, app);
    } catch (error) {
      mkdirSync(PICTURES, { recursive: true });
      const phones = browser.contexts().flatMap((context) => context.pages());
      const shown: Record<string, string> = {};
      for (const [at, phone] of phones.entries()) {
        const picture = `${PICTURES}/${name.replace(/\W+/g, '-')}-${at + 1}.png`;
        await phone.screenshot({ path: picture });
        shown[picture] = (await phone.locator('body').innerText()).replace(/[\s\p{Co}]+/gu, ' ');
      }
      // The browser's driver repeats the error's message in `log`, line by line.
      delete (error as { log?: unknown }).log;
      throw Object.assign(error as Error, { shown });
    } finally {
      await browser.close();
      await app.stop();
    }
  });
}

const roles = ['button', 'checkbox', 'radio', 'link', 'tab', 'menuitem'] as const;

/** Presses a button, tab or the like. Tests find it by its text, as people do. */
export async function press(page: Page, name: string | RegExp) {
  const [button, ...others] = roles.map((role) => page.getByRole(role, { name, exact: true }));
  const found = others.reduce((either, other) => either.or(other), button);
  const target = found.and(page.locator(':not([aria-busy=true])')).first();
  // Below the screen, a sheet that hasn't begun to slide up stands still, too: first wait until the button is in sight.
  await target.hover();
  await target.waitForFunction(standsStill);
  await target.click();
}

/**
 * Returns whether a button stays at its place until the browser has drawn a frame and React is done. On a busy machine React is
 * late, and a sheet that slides up stops for a few frames. The driver takes that for its end: a press would begin on one row
 * and end on the next.
 */
async function standsStill(button: Element) {
  const place = () => JSON.stringify(button.getBoundingClientRect());
  const before = place();
  await new Promise(requestAnimationFrame);
  // The browser runs a background task only when React has nothing left to do.
  await scheduler.postTask(() => {}, { priority: 'background' });
  return place() === before;
}

/** Types into a field. A dialog can have the same name as the field in it. */
export const type = (page: Page, label: string, text: string) =>
  page.getByLabel(label, { exact: true }).and(page.locator('input, textarea')).filter({ visible: true }).fill(text);

/** Waits for a text. What was only typed so far doesn't count. */
export const see = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).and(page.locator(':not(textarea)')).filter({ visible: true }).first().waitFor();

/** Looks into another tab and comes back. */
export async function lookAway(page: Page) {
  const driver = await page.context().newCDPSession(page);
  // Otherwise the browser behaves as if each tab had the focus all the time.
  const pretend = (enabled: boolean) => driver.send('Emulation.setFocusEmulationEnabled', { enabled });
  await pretend(false);
  const other = await page.context().newPage();
  await other.bringToFront();
  await page.waitForFunction(() => !document.hasFocus());
  await other.close();
  await page.bringToFront();
  await page.waitForFunction(() => document.hasFocus());
  await pretend(true);
}

/** Swipes with one finger from right to left, to the next tab. */
export async function swipe(page: Page) {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...xs: number[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: xs.map((x) => ({ x, y: 600 })) });
  await touch('touchStart', 350);
  for (let x = 320; x > 50; x -= 30) await touch('touchMove', x);
  await touch('touchEnd');
}

export async function signIn(page: Page, email: string, password = PASSWORD) {
  await type(page, 'Email', email);
  await type(page, 'Password', password);
  await press(page, 'Sign In');
}

/** Opens the app on another phone and signs in a colleague there. */
export async function join(page: Page, app: App, name: string, size = PHONE) {
  const phone = await openPhone(page.context().browser()!, size);
  phone.setDefaultTimeout(TIMEOUT);
  await phone.goto(app.address);
  await signIn(phone, `${name}@alderfinch.example`);
  await seeHome(phone);
  return phone;
}

/** Waits for the home screen of staff. */
export const seeHome = (page: Page) => page.getByRole('tab', { name: 'Home' }).first().waitFor();
