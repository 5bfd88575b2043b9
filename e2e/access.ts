// Checks screens for problems that users of screen readers would have.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { setTimeout as wait } from 'node:timers/promises';
import type * as Axe from 'axe-core';
import type { Page, Request } from 'playwright-core';
import type { RootRoutes } from '../src/navigation/routes.ts';

declare const axe: typeof Axe;

const checker = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

const rules = {
  // The app's design fixes the colours.
  'color-contrast': { enabled: false },
  // Screen readers scroll by themselves.
  'scrollable-region-focusable': { enabled: false },
  // A button's accessible name must contain all texts that the button shows.
  'label-content-name-mismatch': { enabled: true },
};

const SPINNER = '[role=progressbar]:is([aria-valuemax="1"], [aria-label=Loading]):not([aria-hidden=true] *)';

/** Opens the screens of a stack one after another. Returns the faults of each that has any. */
export async function findFaults(page: Page, stack: keyof RootRoutes, screens: [name: string, params?: object][]) {
  const open = new Set<Request>();
  const refused: string[] = [];
  page.on('request', (request) => open.add(request));
  page.on('requestfailed', (request) => open.delete(request));
  page.on('requestfinished', (request) => open.delete(request));
  page.on('response', (response) => response.status() >= 400 && refused.push(`${response.status()} ${response.url()}`));
  await page.evaluate(checker);

  const faultsOf = async (name: string, params?: object) => {
    refused.length = 0;
    await page.evaluate(openRoute, { stack, name, params });
    for (let quiet = 0; quiet < 4; quiet = open.size === 0 ? quiet + 1 : 0) await wait(100);
    await page.waitForFunction((spinner) => !document.querySelector(spinner), SPINNER);
    const faults = await page.evaluate(check, rules);
    // Report refused requests, too: a screen without its records shows too little to check.
    return [...refused, ...faults, ...namesakes(await page.locator('body').ariaSnapshot())];
  };
  const faults: Record<string, string[]> = {};
  for (const [name, params] of screens) {
    const found = await faultsOf(name, params);
    if (found.length > 0) faults[`${name} ${JSON.stringify(params ?? {}).slice(0, 80)}`] = found;
  }
  return faults;
}

/** Returns the names that several buttons or fields share. Users can't tell these apart in a screen reader's list. */
function namesakes(tree: string) {
  const names: string[] = tree.match(/\b(button|textbox|checkbox|switch|slider|link) "[^"]+"/g) ?? [];
  return [...new Set(names.filter((name, at) => names.indexOf(name) < at))].map((name) => `same name: ${name}`);
}

/** Runs in the page. Describes each fault with the element that has it. */
async function check(given: typeof rules) {
  /** Returns the texts that a button shows and its accessible name lacks. Initials may be missing. */
  const notInName = (button: HTMLElement | SVGElement) => {
    const name = button.getAttribute('aria-label')!.toLowerCase();
    const texts = (button as HTMLElement).innerText.split(/\n+/).map((text) => text.replace(/[^\p{L}\p{N}]+$/u, ''));
    return texts.filter((text) => !/^\p{Lu}{1,2}$/u.test(text) && !name.includes(text.toLowerCase()));
  };
  const { violations } = await axe.run({ rules: given, resultTypes: ['violations'], elementRef: true });
  return violations.flatMap(({ id, nodes }) =>
    nodes.flatMap(({ html, element }) => {
      const unsaid = id === 'label-content-name-mismatch' ? notInName(element!) : [id];
      return unsaid.length > 0 ? [`${id}: ${unsaid.join(' | ')} in ${html.slice(0, 300)}`] : [];
    }),
  );
}

/** A node in React's tree. */
export type Fiber = { ref?: unknown; child?: Fiber; sibling?: Fiber; return?: Fiber; stateNode?: { current: Fiber } };
type Navigation = { resetRoot: (state: object) => void };
type Route = { stack?: keyof RootRoutes; name: string; params?: object };

/**
 * Opens a route. The built app has no entry for tests, so this function searches React's tree for the navigation, as
 * developer tools do. It takes the tree of the page in which it runs, unless the caller passes another.
 */
export function openRoute({ stack = 'Admin_PMStack', name, params }: Route, tree?: Fiber) {
  const inPage = (): Fiber => Object.entries(document.getElementById('root')!).find(([key]) => key.startsWith('__reactContainer$'))![1];
  // React keeps two trees, of which only one is up to date.
  const todo: Fiber[] = [tree ?? inPage().stateNode!.current];
  for (const fiber of todo) {
    if (fiber.ref && Object.hasOwn(fiber.ref, 'resetRoot')) {
      (fiber.ref as Navigation).resetRoot({ routes: [{ name: stack, state: { routes: [{ name, params }] } }] });
      return;
    }
    todo.push(...[fiber.child, fiber.sibling].filter((next) => next !== undefined && next !== null));
  }
  throw new Error('The app shows no navigation');
}
