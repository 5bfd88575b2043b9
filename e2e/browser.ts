import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { type Browser, type Page, chromium } from 'playwright-core';

export const PHONE = { width: 412, height: 915 };

const onPath = () => {
  for (const name of ['chromium', 'chromium-browser', 'google-chrome', 'chrome']) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim();
    } catch {
      // Try the next name.
    }
  }
  return undefined;
};

/** Returns the path of the browser from the setting BROWSER_PATH, from PATH, or from `playwright install`. */
export function findBrowser(): string | undefined {
  const path = process.env.BROWSER_PATH || onPath() || chromium.executablePath();
  return existsSync(path) ? path : undefined;
}

/** A name of this computer that browsers trust as little as an address in an office network: they lack some functions there. */
export const OFFICE = 'office.example';

export const openBrowser = (): Promise<Browser> =>
  chromium.launch({
    executablePath: findBrowser(),
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--no-first-run',
      `--host-resolver-rules=MAP ${OFFICE} 127.0.0.1`,
    ],
  });

// Runs before the app. Removes functions and a style that this browser has, but that of an iPhone with iOS 15 lacks.
const LACKING = `
  const supports = CSS.supports.bind(CSS);
  CSS.supports = (style, value) => style !== 'field-sizing' && supports(style, value);
  addEventListener('DOMContentLoaded', () => document.head.insertAdjacentHTML('beforeend', '<style>textarea { field-sizing: fixed }</style>'));
  for (const name of ['requestIdleCallback', 'cancelIdleCallback']) delete globalThis[name];
  for (const name of Object.getOwnPropertyNames(Iterator.prototype)) delete Iterator.prototype[name];
  for (const name of ['union', 'intersection', 'difference', 'symmetricDifference', 'isSubsetOf', 'isSupersetOf', 'isDisjointFrom']) delete Set.prototype[name];
  for (const name of ['toReversed', 'toSorted', 'toSpliced', 'with']) delete Array.prototype[name];
  delete AbortSignal.timeout;
  delete Map.groupBy;
  delete Object.groupBy;
  delete Promise.withResolvers;
  delete Promise.try;
  delete URL.parse;
  delete URL.canParse;
  delete AbortSignal.any;
  delete Navigator.prototype.userActivation;
`;

export async function openPhone(browser: Browser, size = PHONE): Promise<Page> {
  const context = await browser.newContext({ viewport: size, hasTouch: true, deviceScaleFactor: 2, locale: 'en-IN' });
  await context.addInitScript(LACKING);
  return context.newPage();
}
