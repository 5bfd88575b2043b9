import type { Browser, CDPSession, Page } from 'playwright-core';
import { PHONE } from '../../e2e/browser.ts';

const SLOWDOWN = 4;

type TraceEvent = {
  name: string;
  ph: string;
  pid: number;
  /** In microseconds, by the clock that the network's events also use. */
  ts: number;
  args: Record<string, unknown>;
};

type Request = { type: string; sent: number; done: number; bytes: number };

export type Phone = { page: Page; browser: CDPSession; requests: Request[] };

export const newContext = (browser: Browser) =>
  browser.newContext({ viewport: PHONE, hasTouch: true, deviceScaleFactor: 2, locale: 'en-IN' });

/** A page on a phone whose processor is four times slower than this machine's. */
export async function openSlowPhone(context: Awaited<ReturnType<typeof newContext>>): Promise<Phone> {
  const page = await context.newPage();
  const browser = await context.newCDPSession(page);
  // The browser notes a touch down only where somebody listens.
  await page.addInitScript(() => addEventListener('touchstart', () => {}, { passive: true }));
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

/** What the browser notes down while `work` runs. */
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

export type Begin = (event: TraceEvent) => boolean;

export const touchDown: Begin = ({ name, args }) =>
  name === 'EventDispatch' && (args.data as { type?: string } | undefined)?.type === 'touchstart';

export const marked =
  (mark: string): Begin =>
  ({ name }) =>
    name === mark;

/**
 * Milliseconds from the first event of that kind to the last change of what the screen shows, and the slowest
 * request between them. Pictures that follow count as well: nothing is over before it is drawn.
 */
export async function timeToPicture(phone: Phone, begin: Begin, act: () => Promise<unknown>) {
  phone.requests.length = 0;
  const categories = ['devtools.timeline', 'blink.user_timing', 'disabled-by-default-devtools.screenshot'];
  const events = await trace(phone.browser, categories, async () => {
    await act();
    await phone.page.waitForTimeout(1500);
  });
  const start = events.find(begin)?.ts;
  if (start === undefined) throw new Error('Nothing began');
  const frames = events.filter(({ name }) => name === 'Screenshot');
  const changes = frames.filter((frame, at) => at > 0 && frame.args.snapshot !== frames[at - 1].args.snapshot);
  const end = Math.max(start, changes.at(-1)?.ts ?? 0);
  const needed = phone.requests.filter(({ sent, done }) => sent >= start && done <= end);
  const slowest = Math.max(0, ...needed.map(({ sent, done }) => done - sent));
  return { total: (end - start) / 1000, slowest: slowest / 1000 };
}

/** Scrolls down as a thumb does and says which share of the frames came late or not at all. */
export async function droppedWhileScrolling(phone: Phone, pixels: number) {
  const events = await trace(phone.browser, ['cc', 'benchmark'], () => scroll(phone, pixels));
  const states = events.flatMap(({ name, ph, args }) => {
    const frame = args.frame_reporter as { state: string; affects_smoothness?: boolean } | undefined;
    return name === 'PipelineReporter' && ph === 'b' && frame ? [frame] : [];
  });
  const wanted = states.filter(({ state }) => state !== 'STATE_NO_UPDATE_DESIRED');
  const dropped = wanted.filter(({ state, affects_smoothness: matters }) => state === 'STATE_DROPPED' && matters);
  if (wanted.length === 0) throw new Error('Nothing scrolled');
  return dropped.length / wanted.length;
}

export const scroll = ({ browser }: Phone, pixels: number, speed = 1500) =>
  browser.send('Input.synthesizeScrollGesture', {
    x: 200,
    y: 600,
    yDistance: -pixels,
    speed,
    gestureSourceType: 'mouse',
    preventFling: true,
  });

/** In megabytes: all that the page's process holds after a clean-up. */
export async function memoryOf({ browser }: Phone) {
  const events = await trace(browser, ['disabled-by-default-memory-infra'], async () => {
    await browser.send('HeapProfiler.collectGarbage');
    await browser.send('HeapProfiler.collectGarbage');
    await browser.send('Tracing.requestMemoryDump', { deterministic: true, levelOfDetail: 'light' });
  });
  type Dumps = { allocators?: Record<string, { attrs?: Record<string, { value: string }> }> };
  const parts = ['v8', 'blink_gc', 'partition_alloc', 'malloc'];
  const held = new Map<number, Record<string, number>>();
  for (const { ph, pid, args } of events) {
    if (ph !== 'v') continue;
    const process = held.get(pid) ?? {};
    for (const [name, { attrs }] of Object.entries((args.dumps as Dumps).allocators ?? {})) {
      if (parts.includes(name)) process[name] = parseInt(attrs?.effective_size?.value ?? attrs?.size?.value ?? '0', 16);
    }
    held.set(pid, process);
  }
  const sums = [...held.values()]
    .filter((process) => 'blink_gc' in process)
    .map((process) => Object.values(process).reduce((sum, bytes) => sum + bytes, 0));
  return Math.max(...sums) / 1_000_000;
}
