// A user's phone: the app from the development server, with an adjustable connection.
import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, Request } from 'playwright-core';
import { openPhone } from '../../e2e/browser.ts';
import type { Door } from '../../src/testing/door.web.ts';
import type { Server } from './server.ts';

declare const door: Door;

export type Phone = Awaited<ReturnType<typeof startPhone>>;

const START = 180_000;
// Messages that every page logs in development, or that the app logs itself as well.
const HARMLESS = /React DevTools|`useNativeDriver` is not supported|\[DOM\]|Failed to load resource/;

export async function startPhone(browser: Browser, { app, services }: Server, size: { width: number; height: number }) {
  const page = await openPhone(browser, size);
  const connection = { offline: false, slow: 0, failing: new Map<string, number>() };

  const said = new Set<string>();
  page.on('console', (message) => {
    const text = `[${message.type()}] ${message.text().slice(0, 400)}`;
    if (!HARMLESS.test(text) && !said.has(text)) console.log(text);
    said.add(text);
  });
  page.on('pageerror', (error) => console.log('[failure]', error.message.slice(0, 600)));

  const code = new Set<Request>();
  const answers = new Set<Request>();
  const setOf = (request: Request) => (request.url().startsWith(services) ? answers : code);
  page.on('request', (request) => setOf(request).add(request));
  page.on('requestfinished', (request) => setOf(request).delete(request));
  page.on('requestfailed', (request) => setOf(request).delete(request));

  const broken = Promise.withResolvers<never>();
  broken.promise.catch(() => {});
  page.on('response', async (response) => {
    if (response.status() === 500 && response.url().includes('.bundle')) {
      broken.reject(new Error(`The app's code can't be built:\n${await response.text()}`));
    }
  });

  // Only requests to the services are affected. The bundler stays reachable, because a real app already has the code of its
  // screens.
  await page.context().route(`${services}/**`, async (route) => {
    const { pathname } = new URL(route.request().url());
    await wait(connection.slow);
    const status = connection.failing.get(pathname) ?? connection.failing.get('*');
    if (connection.offline) await route.abort('internetdisconnected');
    else if (status) await route.fulfill({ status, json: {} });
    else await route.continue();
  });
  await page.addInitScript(() =>
    Object.defineProperty(navigator, 'onLine', { get: () => sessionStorage.getItem('offline') === null }),
  );

  const ready = async () => {
    const isReady = () => 'door' in window && door.ready();
    await Promise.race([page.waitForFunction(isReady, undefined, { timeout: START }), broken.promise]);
  };
  const address = `${app}/?${new URLSearchParams({ pace: '0.05', services })}`;
  await page.goto(address, { waitUntil: 'domcontentloaded', timeout: START });
  await ready();

  return {
    page,
    connection,
    async restart() {
      await page.reload();
      await ready();
    },
    async setOffline(offline: boolean) {
      connection.offline = offline;
      await page.evaluate((isOffline) => {
        if (isOffline) sessionStorage.setItem('offline', 'yes');
        else sessionStorage.removeItem('offline');
        dispatchEvent(new Event(isOffline ? 'offline' : 'online'));
      }, offline);
    },
    /** Waits until everything is loaded and nothing moves any more. Doesn't wait for answers that `slow` delays. */
    async settle() {
      const until = Date.now() + (connection.slow > 0 ? 1000 : 8000);
      let [before, now] = ['', '.'];
      while (code.size > 0 || (Date.now() < until && (before !== now || (answers.size > 0 && connection.slow === 0)))) {
        await wait(150);
        before = now;
        now = (await page.screenshot()).toString('base64');
      }
    },
  };
}
