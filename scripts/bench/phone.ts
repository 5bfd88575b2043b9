import type { Browser, BrowserContext, CDPSession, Page } from 'playwright-core';
import { PHONE } from '../../e2e/browser.ts';

const SLOWDOWN = 4;

/** The milliseconds that a frame lasts on a screen with 60 frames a second. */
const FRAME = 1000 / 60;

type TraceEvent = {
  name: string;
  ph: string;
  pid: number;
  /** In microseconds, on the same clock as the network events. */
  ts: number;
  args: Record<string, unknown>;
};

type Request = { type: string; sent: number; done: number; bytes: number };

export type Phone = { page: Page; browser: CDPSession; requests: Request[] };

export const newContext = (browser: Browser) =>
  browser.newContext({ viewport: PHONE, hasTouch: true, deviceScaleFactor: 2, locale: 'en-IN' });

/** Opens a page on a phone with a processor that is four times slower than this machine's. */
export async function openSlowPhone(context: BrowserContext): Promise<Phone> {
  const page = await context.newPage();
  const browser = await context.newCDPSession(page);
  // Only mark the touch: if the browser recorded all its events, that would take a tenth of the measured time.
  await page.addInitScript(() => addEventListener('touchstart', () => void performance.mark('touch'), { passive: true, capture: true }));
  const requests = await listRequests(browser);
  await browser.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return { page, browser, requests };
}

async function listRequests(browser: CDPSession): Promise<Request[]> {
  const requests: Request[] = [];
  const running = new Map<string, Request>();
  const microseconds = (seconds: number) => seconds * 1_000_000;
  browser.on('Network.requestWillBeSent', ({ requestId, timestamp, type = '' }) => {
    running.set(requestId, { type, sent: microseconds(timestamp), done: 0, bytes: 0 });
  });
  browser.on('Network.loadingFinished', ({ requestId, timestamp, encodedDataLength }) => {
    const request = running.get(requestId);
    if (request) requests.push({ ...request, done: microseconds(timestamp), bytes: encodedDataLength });
  });
  await browser.send('Network.enable');
  return requests;
}

/** Returns the events that the browser records while `work` runs. */
async function trace(browser: CDPSession, categories: string[], work: () => Promise<unknown>): Promise<TraceEvent[]> {
  const events: TraceEvent[] = [];
  const collect = ({ value }: { value: object[] }) => void events.push(...(value as TraceEvent[]));
  browser.on('Tracing.dataCollected', collect);
  await browser.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: categories, recordMode: 'recordAsMuchAsPossible' },
  });
  await work();
  const complete = new Promise((resolve) => browser.once('Tracing.tracingComplete', resolve));
  await browser.send('Tracing.end');
  await complete;
  browser.off('Tracing.dataCollected', collect);
  return events.sort((one, other) => one.ts - other.ts);
}

type Begin = (event: TraceEvent) => boolean;

export const touchDown: Begin = ({ name }) => name === 'touch';

export const firstPaint: Begin = ({ name }) => name === 'firstPaint';

/**
 * Returns the milliseconds from the first event that `begin` accepts to the last change on the screen, without the slowest
 * request between them. Pictures that appear later count as well.
 */
export async function timeToPicture(phone: Phone, begin: Begin, act: () => Promise<unknown>, wait = 1200) {
  phone.requests.length = 0;
  const categories = ['loading', 'blink.user_timing', 'disabled-by-default-devtools.screenshot'];
  const events = await trace(phone.browser, categories, async () => {
    await act();
    await phone.page.waitForTimeout(wait);
  });
  const start = events.find(begin)?.ts;
  if (start === undefined) throw new Error('Nothing began');
  const pictures = events.filter(({ name }) => name === 'Screenshot');
  const changes = pictures.filter(({ args }, at) => at > 0 && args.snapshot !== pictures[at - 1].args.snapshot);
  const end = Math.max(start, changes.at(-1)?.ts ?? 0);
  const between = phone.requests.filter(({ sent, done }) => sent >= start && done <= end);
  return (end - start - Math.max(0, ...between.map(({ sent, done }) => done - sent))) / 1000;
}

/** Returns the memory of the page's process after a garbage collection, in megabytes. */
export async function memoryOf({ page, browser }: Phone) {
  const events = await trace(browser, ['blink.user_timing', 'disabled-by-default-memory-infra'], async () => {
    await page.evaluate(() => performance.mark('this page'));
    await browser.send('HeapProfiler.collectGarbage');
    await browser.send('Tracing.requestMemoryDump', { deterministic: true, levelOfDetail: 'light' });
  });
  const process = events.find(({ name }) => name === 'this page')?.pid;
  const totals = events.flatMap(({ ph, pid, args }) => {
    const { process_totals: found } = (args.dumps ?? {}) as { process_totals?: { private_footprint_bytes: string } };
    return ph === 'v' && pid === process && found ? [parseInt(found.private_footprint_bytes, 16)] : [];
  });
  if (totals.length === 0) throw new Error('The browser does not tell its memory');
  return totals[0] / 1_000_000;
}

/** Runs in the page. Adds up for how long a list shows an empty area where rows belong. */
function watchRows() {
  const scrolls = (element: Element) => element.scrollHeight > element.clientHeight + 500 && getComputedStyle(element).overflowY !== 'visible';
  const list = Array.from(document.querySelectorAll('body *')).findLast(scrolls) ?? document.documentElement;
  const content = list === document.documentElement ? document.body : list.firstElementChild!;
  const watched = window as unknown as { rowless: number };
  watched.rowless = 0;
  let before = performance.now();
  const look = (now: number) => {
    const { top, bottom } = list.getBoundingClientRect();
    const isEmptyPlace = (part: Element) => {
      const box = part.getBoundingClientRect();
      return !part.hasChildNodes() && box.height > 0 && box.bottom > Math.max(top, 0) && box.top < Math.min(bottom, innerHeight);
    };
    if (Array.from(content.children).some(isEmptyPlace)) watched.rowless += now - before;
    before = now;
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

/** Scrolls at an even pace. Returns the percentage of frames that showed nothing new or lacked rows. */
export async function framesMissed({ page, browser }: Phone, pixels: number) {
  await page.evaluate(watchRows);
  const events = await trace(browser, ['cc', 'benchmark'], () =>
    browser.send('Input.synthesizeScrollGesture', {
      x: 200,
      y: 600,
      yDistance: -pixels,
      speed: 3000,
      gestureSourceType: 'mouse',
      preventFling: true,
    }),
  );
  const rowless = (await page.evaluate(() => (window as unknown as { rowless: number }).rowless)) / FRAME;
  // The browser can report a frame twice: for the scrolling, and for changes by the page.
  const shown = new Set<number>();
  for (const { name, ph, args } of events) {
    const frame = args.frame_reporter as { state: string; scroll_state: string; frame_sequence: number } | undefined;
    if (name !== 'PipelineReporter' || ph !== 'b' || !frame || frame.scroll_state === 'SCROLL_NONE') continue;
    if (frame.state.startsWith('STATE_PRESENTED')) shown.add(frame.frame_sequence);
  }
  if (shown.size === 0) throw new Error('Nothing scrolled');
  const frames = Math.max(...shown) - Math.min(...shown) + 1;
  return ((frames - shown.size + rowless) / frames) * 100;
}
