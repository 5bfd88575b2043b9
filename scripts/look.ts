// Takes pictures of any screen of the app in this work tree, as any user.
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Locator, Page } from 'playwright-core';
import { openBrowser } from '../e2e/browser.ts';
import type { Door } from '../src/testing/door.web.ts';
import { ensureBrowser } from './browser.ts';
import { type Phone, startPhone } from './look/phone.ts';
import { findServer, postponeEnd, stopServer } from './look/server.ts';

declare const door: Door;

const USAGE = `Usage: npm run look -- STEP …        for example
  npm run look -- as:asha get:/api/projects/get-active-projects
  npm run look -- as:asha size:360x640 open:Project_Home='{"projectId":"…"}' shot:/tmp/a.png click:Details shot:/tmp/b.png

Who and where
  as:WHO                     a new phone, signed in: asha, or a whole address (rohan@clients.example). Without it: signed out
  size:360x640               412x915 until then
  textScale:200              letters twice as large, as phones can be set; starts the app again
  open:ROUTE                 a screen of the stack that shows; open:LoginStack/SIGN_UP names another stack
  open:ROUTE={"a":"b"}       the same with parameters
  restart                    closes the app and starts it again
  back
What people do
  click:TEXT  fill:LABEL=TEXT  type:TEXT  press:KEY  scroll:PIXELS  wait:MS
  pick:FILE                  what the next camera, gallery or file manager gives
What the connection does, from then on
  offline  online  slow:MS   each answer takes so long; 0 ends it
  fail:PATH  fail:PATH=404   answers 500, or this; fail:* for all; mend ends it
What comes out
  shot:FILE                  a picture, as soon as nothing moves
  text                       the words on the screen
  get:PATH                   what the services answer this person: for ids
  pace:1                     the app's delays as people see them; 0.05 until then

The first call starts a development server with a sample firm of its own, which takes a while. It stays for the next
calls, shows each saved change, and ends after 15 idle minutes or by: npm run look -- --stop
What the app logs is printed.`;

type Size = { width: number; height: number };

const sizeOf = (text: string): Size => {
  const [width, height] = text.split('x').map(Number);
  return { width, height };
};

/** Splits a text at its first "=". */
const pair = (text: string): [string, string | undefined] => {
  const at = text.indexOf('=');
  return at < 0 ? [text, undefined] : [text.slice(0, at), text.slice(at + 1)];
};

/** Formats an answer with one record a line, so that a record can be searched for. */
function lines(value: unknown): string {
  if (typeof value !== 'object' || value === null) return JSON.stringify(value) ?? 'nothing';
  if (Array.isArray(value)) return `${value.length}\n${value.map((one) => `  ${JSON.stringify(one)}`).join('\n')}`;
  return Object.entries(value).map(([name, one]) => `${name}: ${lines(one)}`).join('\n');
}

/** Returns the first match that a user could touch: not one that lies under a sheet or dialog. */
const reachable = (page: Page, found: Locator) => found.and(page.locator(':not([inert] *, [aria-busy=true])')).filter({ visible: true }).first();

const steps: Record<string, (phone: Phone, given: string) => unknown> = {
  size: ({ page }, given) => page.setViewportSize(sizeOf(given)),
  async open({ page }, given) {
    const [place, params] = pair(given);
    const [screen, stack] = place.split('/').toReversed();
    const target = { screen, stack, params: params && (JSON.parse(params) as object) };
    const found = await page.evaluate((to) => door.open(to.screen, to.params || undefined, to.stack), target);
    if (!found) throw new Error(`No screen ${place} here: src/navigation/routes.ts names them all.`);
  },
  async textScale(phone, given) {
    await phone.page.evaluate((percent) => sessionStorage.setItem('textScale', percent), given);
    await phone.restart();
  },
  restart: (phone) => phone.restart(),
  back: ({ page }) => page.goBack(),
  async click({ page }, given) {
    const named = (exact: boolean) =>
      page.getByRole('button', { name: given, exact }).or(page.getByLabel(given, { exact })).or(page.getByText(given, { exact }));
    const isThere = (await reachable(page, named(true)).count()) > 0;
    // Prefer the button, because a title can have the same text.
    const button = reachable(page, page.getByRole('button', { name: given, exact: true }));
    const found = (await button.count()) > 0 ? button : reachable(page, named(isThere));
    await found.click({ timeout: 10_000 });
  },
  async fill({ page }, given) {
    const [label, value = ''] = pair(given);
    const named = page.getByLabel(label).or(page.getByPlaceholder(label));
    // A dialog can have the same name as the field in it.
    const field = named.and(page.locator('input, textarea, [contenteditable=true]'));
    await reachable(page, field).fill(value, { timeout: 10_000 });
  },
  pick: ({ page }, given) => void page.once('filechooser', (chooser) => void chooser.setFiles(given)),
  type: ({ page }, given) => page.keyboard.type(given),
  press: ({ page }, given) => page.keyboard.press(given),
  async scroll({ page }, given) {
    const { width, height } = page.viewportSize() ?? { width: 0, height: 0 };
    await page.mouse.move(width / 2, height / 2);
    await page.mouse.wheel(0, Number(given));
  },
  wait: ({ page }, given) => page.waitForTimeout(Number(given)),
  offline: (phone) => phone.setOffline(true),
  online: (phone) => phone.setOffline(false),
  slow: ({ connection }, given) => (connection.slow = Number(given)),
  fail({ connection }, given) {
    const [path, status = '500'] = pair(given);
    connection.failing.set(path, Number(status));
  },
  mend: ({ connection }) => connection.failing.clear(),
  async shot(phone, given) {
    await phone.settle();
    mkdirSync(dirname(given), { recursive: true });
    await phone.page.screenshot({ path: given });
  },
  async text(phone) {
    await phone.settle();
    console.log(await phone.page.locator('body').innerText());
  },
  async get({ page }, given) {
    console.log(lines(await page.evaluate((path) => door.get(path), given)));
  },
  pace: ({ page }, given) => page.evaluate((pace) => door.setPace(pace), Number(given)),
};

async function look(given: string[]) {
  const todo = given.map((text) => {
    const [, verb, rest] = /^(\w+):?([^]*)$/.exec(text) ?? [];
    if (verb !== 'as' && !Object.hasOwn(steps, verb)) throw new Error(`No step ${text}: npm run look -- --help lists them.`);
    return { verb, rest };
  });
  await ensureBrowser();
  const server = await findServer();
  const browser = await openBrowser();
  try {
    let phone: Phone | undefined;
    let size = sizeOf('412x915');
    for (const { verb, rest } of todo) {
      if (verb === 'size') size = sizeOf(rest);
      if (verb === 'as') {
        await phone?.page.context().close();
        phone = await startPhone(browser, server, size);
        await phone.page.evaluate((email) => door.signInAs(email), rest.includes('@') ? rest : `${rest}@alderfinch.example`);
        await phone.restart();
      } else {
        phone ??= await startPhone(browser, server, size);
        await steps[verb](phone, rest);
      }
    }
  } finally {
    postponeEnd();
    await browser.close();
  }
}

const given = process.argv.slice(2);
if (given.includes('--stop')) stopServer();
else if (given.length === 0 || given.includes('--help')) console.log(USAGE);
else {
  await look(given).catch((error: Error) => {
    console.error(error.message);
    process.exitCode = 1;
  });
}
