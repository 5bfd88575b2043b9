// Measures how quick the app is on a cheap phone, beside plain pages with the same content. Ends with 1 when a limit
// doesn't hold. Other work on the machine makes the numbers worse: run it alone.
import type { Browser, Locator } from 'playwright-core';
import { openBrowser } from '../e2e/browser.ts';
import { droppedWhileScrolling, marked, memoryOf, newContext, openSlowPhone, type Phone, scroll, timeToPicture, touchDown } from './bench/phone.ts';
import { servePlainPages } from './bench/plain.ts';
import { type Project, startServices } from './bench/services.ts';
import { ensureBrowser } from './browser.ts';
import { build } from './build.ts';

const OWNER = 'asha@alderfinch.example';
const PASSWORD = 'welcome1';
const PROJECTS = 520;
const TAPS = 7;

type Row = { what: string; app: number; plain?: number; limit: number; unit: string };
const rows: Row[] = [];

const median = (numbers: number[]) => numbers.toSorted((one, other) => one - other)[numbers.length >> 1];

/** From a tap to the next full picture, less its slowest request. */
async function timeTaps(phone: Phone, target: (at: number) => Locator) {
  const times: number[] = [];
  for (let at = 0; at < TAPS; at++) {
    const box = await target(at).boundingBox();
    if (!box) throw new Error('Nothing to tap');
    const tap = () => phone.page.touchscreen.tap(box.x + box.width / 3, box.y + box.height / 2);
    const { total, slowest } = await timeToPicture(phone, touchDown, tap);
    times.push(total - slowest);
    await phone.page.goBack();
    await phone.page.waitForTimeout(700);
  }
  return median(times);
}

async function signedInContext(browser: Browser, address: string) {
  const context = await newContext(browser);
  const page = await context.newPage();
  await page.goto(address);
  await page.getByLabel('Email').fill(OWNER);
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD);
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.getByRole('tab', { name: 'Projects' }).first().waitFor();
  await page.waitForTimeout(2000);
  await page.close();
  return context;
}

/** How long after the splash the first screen is complete. */
async function timeStart(phone: Phone, address: string) {
  await phone.page.addInitScript(() => {
    const seen = new MutationObserver(() => {
      if (!document.querySelector('[data-testid="app"]')) return;
      performance.mark('splash-over');
      seen.disconnect();
    });
    seen.observe(document, { childList: true, subtree: true });
  });
  const { total, slowest } = await timeToPicture(phone, marked('splash-over'), async () => {
    await phone.page.goto(address);
    await phone.page.getByTestId('app').waitFor();
  });
  return total - slowest;
}

async function measureStart(browser: Browser, address: string) {
  const first = await openSlowPhone(await newContext(browser));
  rows.push({ what: 'sign-in complete after the splash', app: await timeStart(first, address), limit: 100, unit: 'ms' });
  const script = first.requests.filter(({ type }) => type === 'Script').reduce((sum, { bytes }) => sum + bytes, 0);
  rows.push({ what: 'script of a first visit', app: script / 1000, plain: 0, limit: 1000, unit: 'kB' });
  await first.page.context().close();

  const again = await openSlowPhone(await signedInContext(browser, address));
  rows.push({ what: 'staff home complete after the splash', app: await timeStart(again, address), limit: 100, unit: 'ms' });
  await again.page.context().close();
}

async function measureTaps(browser: Browser, address: string, projects: Project[]) {
  const context = await signedInContext(browser, address);
  const phone = await openSlowPhone(context);
  const { page } = phone;
  await servePlainPages(page, address, projects);
  await page.goto(`${address}/plain/few`);
  const plain = await timeTaps(phone, (at) => page.getByRole('link').nth(at % 4));

  await page.goto(address);
  await page.getByRole('tab', { name: 'Projects' }).first().waitFor();
  await page.waitForTimeout(3000);
  const open = async (tab: string) => {
    await page.getByRole('tab', { name: tab }).first().click();
    await page.waitForTimeout(2000);
  };
  const measure = async (what: string, target: (at: number) => Locator) =>
    void rows.push({ what, app: await timeTaps(phone, target), plain, limit: 100, unit: 'ms' });

  await measure('tap on the bell', () => page.getByRole('button', { name: /^Notifications/ }).filter({ visible: true }).first());
  await open('Tools');
  await measure('tap on a tool', () => page.getByRole('button', { name: 'Files' }).first());
  await open('Home');
  await open('Projects');
  await measure('tap on a project', (at) => page.getByRole('button').filter({ hasText: 'Last Updated on' }).nth(at % 4));
  await context.close();
}

/** Scrolls through all projects, first for their memory, then once more for the frames. */
async function measureList(address: string, projects: Project[]) {
  const inNewBrowser = async (work: (browser: Browser) => Promise<{ memory: number; dropped: number }>) => {
    const browser = await openBrowser();
    try {
      return await work(browser);
    } finally {
      await browser.close();
    }
  };
  const scrollThrough = async (phone: Phone, before: number) => {
    const { page } = phone;
    for (let at = 0; at < 12; at++) {
      await scroll(phone, 6000, 6000);
      await page.waitForTimeout(500);
    }
    await scroll(phone, -80_000, 20_000);
    const memory = (await memoryOf(phone)) - before;
    return { memory, dropped: (await droppedWhileScrolling(phone, 12_000)) * 100 };
  };

  const app = await inNewBrowser(async (browser) => {
    const phone = await openSlowPhone(await signedInContext(browser, address));
    await phone.page.goto(address);
    await phone.page.getByRole('tab', { name: 'Projects' }).first().waitFor();
    await phone.page.waitForTimeout(3000);
    const before = await memoryOf(phone);
    await phone.page.getByRole('tab', { name: 'Projects' }).first().click();
    await phone.page.getByRole('button', { name: /^Options of/ }).first().waitFor();
    return scrollThrough(phone, before);
  });
  const plain = await inNewBrowser(async (browser) => {
    const phone = await openSlowPhone(await newContext(browser));
    await servePlainPages(phone.page, address, projects);
    await phone.page.goto(`${address}/plain/empty`);
    const before = await memoryOf(phone);
    await phone.page.goto(`${address}/plain/all`);
    return scrollThrough(phone, before);
  });
  rows.push({ what: `memory of ${projects.length} projects`, app: app.memory, plain: plain.memory, limit: plain.memory * 2, unit: 'MB' });
  rows.push({ what: 'frames dropped while scrolling', app: app.dropped, plain: plain.dropped, limit: 1, unit: '%' });
}

function print() {
  const shown = (number: number | undefined, unit: string) =>
    (number === undefined ? '' : `${number.toFixed(number < 10 && unit !== 'ms' ? 1 : 0)} ${unit}`).padStart(10);
  console.log(`\n${''.padEnd(40)}${'app'.padStart(10)}${'plain'.padStart(10)}${'limit'.padStart(10)}`);
  for (const { what, app, plain, limit, unit } of rows) {
    const mark = app <= limit ? '' : '  over';
    console.log(`${what.padEnd(40)}${shown(app, unit)}${shown(plain, unit)}${shown(limit, unit)}${mark}`);
  }
}

await build();
await ensureBrowser();
const services = await startServices();
try {
  const projects = await services.fillProjects(OWNER, PASSWORD, PROJECTS);
  const browser = await openBrowser();
  try {
    await measureStart(browser, services.address);
    await measureTaps(browser, services.address, projects);
  } finally {
    await browser.close();
  }
  await measureList(services.address, projects);
} finally {
  services.stop();
}
print();
process.exit(rows.every(({ app, limit }) => app <= limit) ? 0 : 1);
