// Measures how quick the app is on a cheap phone, compared with plain pages of the same content. Exits with 1 if a limit is
// exceeded. Run it alone: other work on the machine makes every number worse.
import type { Browser, BrowserContext, Locator, Page } from 'playwright-core';
import { openBrowser } from '../e2e/browser.ts';
import { seeHome, signIn } from '../e2e/journey.ts';
import { startApp } from '../e2e/server.ts';
import { askAs, fillProjects, fillRoom, fillTimeline } from './bench/firm.ts';
import * as phones from './bench/phone.ts';
import { servePlainPages } from './bench/plain.ts';
import { ensureBrowser } from './browser.ts';
import { build } from './build.ts';

const EMAIL = 'asha@alderfinch.example';
const PROJECTS = 520;
const LIST_LENGTH = 55_000;
const MESSAGES = 10_000;
const CHART_TASKS = 500;
const CHART_LENGTH = 45_000;
const SPLASH = 3000;
// Users don't notice a delay up to this many milliseconds.
const AT_ONCE = 100;

// The limit for a tap, as a share of the time that a plain page takes in the same run: both depend on the machine.
const TAP_SHARE = 0.8;

type Row = { what: string; unit: string; app: number; plain?: number; limit: number };
type Phone = phones.Phone;

async function median(times: number, measure: (at: number) => Promise<number>) {
  const results: number[] = [];
  for (let at = 0; at < times; at++) results.push(await measure(at));
  return results.toSorted((one, other) => one - other)[times >> 1];
}

const shown = (found: Locator) => found.filter({ visible: true }).first();
const tab = (page: Page, name: string) => shown(page.getByRole('tab', { name }));

async function signedIn(browser: Browser, address: string) {
  const context = await phones.newContext(browser);
  const page = await context.newPage();
  await page.goto(address);
  await signIn(page, EMAIL);
  await seeHome(page);
  // Wait until the app has stored the number of notifications, which it requests every few seconds.
  await page.waitForTimeout(4000);
  await page.close();
  return context;
}

/** Returns the time from the first paint, of the splash screen or a plain page, to the complete first screen. */
const timeStart = (context: BrowserContext, address: string) =>
  median(3, async () => {
    const phone = await phones.openSlowPhone(context);
    const time = await phones.timeToPicture(phone, phones.firstPaint, () => phone.page.goto(address), SPLASH + 1500);
    await phone.page.close();
    return time;
  });

/** Returns the kilobytes of script that a first visit transfers until the sign-in screen is there. */
async function weighScript(browser: Browser, address: string) {
  const { page, requests } = await phones.openSlowPhone(await phones.newContext(browser));
  await page.goto(address);
  await page.getByLabel('Email').waitFor();
  await page.context().close();
  return requests.filter(({ type }) => type === 'Script').reduce((sum, { bytes }) => sum + bytes, 0) / 1000;
}

/** Returns the time from a tap to the complete picture of the next screen. */
async function timeTap(phone: Phone, target: Locator) {
  const box = await target.boundingBox();
  if (!box) throw new Error('Nothing to tap');
  const tap = () => phone.page.touchscreen.tap(box.x + box.width / 3, box.y + box.height / 2);
  return phones.timeToPicture(phone, phones.touchDown, tap);
}

const timeTaps = (phone: Phone, target: (at: number) => Locator) =>
  median(9, async (at) => {
    const time = await timeTap(phone, target(at));
    await phone.page.goBack();
    await phone.page.waitForTimeout(700);
    return time;
  });

const tapRow = (what: string, times: { app: number; plain: number }): Row => ({
  what,
  unit: 'ms',
  limit: times.plain * TAP_SHARE,
  ...times,
});

async function measureTaps(app: Phone, plain: Phone, plainAddress: string): Promise<Row[]> {
  const button = (name: string | RegExp) => () => shown(app.page.getByRole('button', { name }));
  const link = (name: string) => () => shown(plain.page.getByRole('link', { name }));
  const card = (page: Page, role: 'button' | 'link') => (at: number) =>
    page.getByRole(role).filter({ hasText: 'Last Updated on' }).nth(at % 4);

  await plain.page.goto(`${plainAddress}/home`);
  const bell = { app: await timeTaps(app, button(/^Notifications/)), plain: await timeTaps(plain, link('Notifications')) };
  await tab(app.page, 'Tools').click();
  await app.page.waitForTimeout(1000);
  const tool = { app: await timeTaps(app, button('Files')), plain: await timeTaps(plain, link('Files')) };
  await tab(app.page, 'Home').click();
  await tab(app.page, 'Projects').click();
  await app.page.waitForTimeout(3000);
  await plain.page.goto(`${plainAddress}/projects`);
  const project = { app: await timeTaps(app, card(app.page, 'button')), plain: await timeTaps(plain, card(plain.page, 'link')) };
  return [tapRow('Tap on the bell', bell), tapRow('Tap on a tool', tool), tapRow('Tap on a project', project)];
}

/** Opens a channel with many messages and scrolls back in it. Measures the time of the tap and the missed frames. */
async function measureChat(app: Phone, plain: Phone, plainAddress: string): Promise<Row[]> {
  const room = (page: Page, role: 'button' | 'link') => () => shown(page.getByRole(role, { name: /Message \d/ }));
  await tab(app.page, 'Chat').click();
  await app.page.waitForTimeout(2000);
  await plain.page.goto(`${plainAddress}/chats`);
  const taps = { app: await timeTaps(app, room(app.page, 'button')), plain: await timeTaps(plain, room(plain.page, 'link')) };
  await room(app.page, 'button')().click();
  await app.page.waitForTimeout(3000);
  const missed = await phones.framesMissed(app, -LIST_LENGTH);
  return [tapRow('Tap on a chat', taps), { what: `Frames missed in ${MESSAGES} messages`, unit: '%', limit: 1, app: missed }];
}

/** Measures the first tap on a tab of the staff home, which renders the tab. Later taps only show it again. */
const timeFirstTap = (openApp: () => Promise<Phone>, name: string) =>
  median(5, async () => {
    const phone = await openApp();
    const time = await timeTap(phone, tab(phone.page, name));
    await phone.page.close();
    return time;
  });

/** Opens the list of projects and scrolls through it. Returns the missed frames and the memory that the list takes. */
async function goThroughList(phone: Phone, open: () => Promise<unknown>) {
  const before = await phones.memoryOf(phone);
  await open();
  await phone.page.waitForTimeout(3000);
  const missed = await phones.framesMissed(phone, LIST_LENGTH);
  return { missed, memory: (await phones.memoryOf(phone)) - before };
}

type Place = Awaited<ReturnType<typeof fillTimeline>>;

/** Opens a timeline's chart and scrolls through it. Returns the missed frames. */
async function goThroughChart(phone: Phone, { project, timeline }: Place) {
  const { page } = phone;
  await tab(page, 'Tools').click();
  await shown(page.getByRole('button', { name: 'Timelines' })).click();
  await page.getByLabel('Search Here').fill(project);
  await shown(page.getByRole('button', { name: project })).click();
  await shown(page.getByRole('button', { name: timeline })).click();
  await shown(page.getByRole('button', { name: 'Show as chart' })).click();
  await page.waitForTimeout(3000);
  const missed = await phones.framesMissed(phone, CHART_LENGTH);
  await page.close();
  return missed;
}

async function measure(browser: Browser, address: string, plainAddress: string, fillChart: () => Promise<Place>): Promise<Row[]> {
  const anybody = await phones.newContext(browser);
  const user = await signedIn(browser, address);
  const start = async (context: BrowserContext, plainPath: string) => ({
    app: await timeStart(context, address),
    plain: await timeStart(anybody, plainAddress + plainPath),
  });
  const limits = { unit: 'ms', limit: SPLASH + AT_ONCE };
  const starts: Row[] = [
    { what: 'Start to the sign-in', ...limits, ...(await start(anybody, '/sign-in')) },
    { what: 'Start to the staff home', ...limits, ...(await start(user, '/home')) },
    { what: 'Script of a first visit', unit: 'kB', limit: 500, app: await weighScript(browser, address) },
  ];
  const openApp = async () => {
    const phone = await phones.openSlowPhone(user);
    await phone.page.goto(address);
    await seeHome(phone.page);
    // Wait until the app has loaded the code of its other screens, too.
    await phone.page.waitForTimeout(6000);
    return phone;
  };

  const app = await openApp();
  const plain = await phones.openSlowPhone(anybody);
  const taps = await measureTaps(app, plain, plainAddress);
  await app.page.close();
  await plain.page.goto(`${plainAddress}/home`);
  const taskTab = {
    app: await timeFirstTap(openApp, 'Task'),
    plain: await timeTaps(plain, () => shown(plain.page.getByRole('link', { name: 'Tasks' }))),
  };
  // Highlighting the tab takes half of that time, so this tap may take as long as a plain page.
  taps.push({ ...tapRow('First tap on the task tab', taskTab), limit: taskTab.plain });

  const reader = await openApp();
  const chat = await measureChat(reader, plain, plainAddress);
  await reader.page.close();

  const fresh = await openApp();
  const list = await goThroughList(fresh, () => tab(fresh.page, 'Projects').click());
  await fresh.page.close();
  // Use a new page: one that has shown these projects before would still hold memory for them.
  const freshPlain = await phones.openSlowPhone(anybody);
  await freshPlain.page.goto(`${plainAddress}/nothing`);
  const plainList = await goThroughList(freshPlain, () => freshPlain.page.goto(`${plainAddress}/projects`));
  // Fill the chart last, because its tasks also appear in other lists.
  const chart = await fillChart();
  const chartMissed = await median(3, async () => goThroughChart(await openApp(), chart));
  return [
    ...starts,
    ...taps,
    ...chat,
    { what: `Frames missed in ${PROJECTS} projects`, unit: '%', limit: 1, app: list.missed, plain: plainList.missed },
    { what: `Frames missed in a chart of ${CHART_TASKS}`, unit: '%', limit: 1, app: chartMissed },
    { what: 'Memory that they take', unit: 'MB', limit: plainList.memory * 2, app: list.memory, plain: plainList.memory },
  ];
}

function print(rows: Row[]) {
  const cell = (number: number | undefined, unit: string) =>
    (number === undefined ? '' : `${number.toFixed(unit === '%' || unit === 'MB' ? 1 : 0)} ${unit}`).padStart(10);
  console.log(`${''.padEnd(32)}${['app', 'plain', 'limit'].map((name) => name.padStart(10)).join('')}`);
  for (const { what, unit, app, plain, limit } of rows) {
    const numbers = [app, plain, limit].map((number) => cell(number, unit)).join('');
    console.log(`${what.padEnd(32)}${numbers}${app > limit ? '   over the limit' : ''}`);
  }
}

await build();
await ensureBrowser();
const app = await startApp();
const browser = await openBrowser();
try {
  const { userId, ask } = await askAs(EMAIL, app.address);
  const projects = await fillProjects(ask, userId, PROJECTS);
  const room = await fillRoom(ask, userId, app.address, MESSAGES);
  const plain = await servePlainPages(ask, userId, projects, room);
  console.log('Measuring for some five minutes …');
  const rows = await measure(browser, app.address, plain.address, () => fillTimeline(ask, userId, projects, CHART_TASKS));
  plain.stop();
  print(rows);
  process.exitCode = rows.every(({ app, limit }) => app <= limit) ? 0 : 1;
} finally {
  await browser.close();
  await app.stop();
}
