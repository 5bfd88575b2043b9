import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { openRoute } from './access.ts';
import { PHONE } from './browser.ts';
import { journey, press, see, seeHome, signIn, type } from './journey.ts';

const focused = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).or(page.getByRole('tab', { name })).or(page.getByRole('heading', { name })).and(page.locator(':focus'));

/** Moves the focus to a button or tab, as people without a mouse do, and presses it. */
async function pressByKey(page: Page, name: string | RegExp, key = 'Enter') {
  await page.getByRole('button', { name }).or(page.getByRole('tab', { name })).first().waitFor();
  for (let tries = 0; (await focused(page, name).count()) === 0; tries++) {
    if (tries === 60) throw new Error(`The Tab key doesn't lead to ${name}`);
    await page.keyboard.press('Tab');
  }
  await page.keyboard.press(key);
}

journey('people who use only the keyboard keep their place', async (page) => {
  await type(page, 'Email', 'asha@alderfinch.example');
  await type(page, 'Password', 'welcome2');
  await pressByKey(page, 'Sign In');
  await see(page, 'You have entered incorrect password');
  // The button was busy during the request. Wait until it has the focus again.
  await focused(page, 'Sign In').waitFor();
  await type(page, 'Password', 'welcome1');
  const projects = page.waitForResponse(/get-active-projects/);
  await pressByKey(page, 'Sign In');
  await seeHome(page);

  await pressByKey(page, 'Projects', 'Space');
  await pressByKey(page, /^Banyan Dental Clinic/);
  await focused(page, 'Banyan Dental Clinic').waitFor();
  await page.goBack();
  await focused(page, /^Banyan Dental Clinic Last Updated/).waitFor();

  await pressByKey(page, 'Create');
  await pressByKey(page, 'Issue');
  await focused(page, 'Raise Issue').waitFor();
  await pressByKey(page, 'Submit');
  await page.locator('[aria-live=polite]', { hasText: 'Still needed: Select Project, Issue Name' }).waitFor();
  await focused(page, 'Submit').waitFor();
  await pressByKey(page, 'Add Notes');
  await page.getByRole('dialog', { name: 'Add Note' }).waitFor();

  // On a poor connection, the name of the next screen comes late.
  await page.route('**/api/**', async (route) => {
    await wait(3000);
    await route.continue();
  });
  const [{ _id: projectId, name }] = (await (await projects).json()) as { _id: string; name: string }[];
  await page.evaluate(openRoute, { name: 'Project_Home', params: { projectId } });
  await focused(page, name).waitFor();
});

const KEYBOARD = 336;

/** Runs before the app. Reports an open keyboard as iPhones do: it covers the page and makes only the visible part lower. */
function coverPage(covered: number) {
  const supports = CSS.supports.bind(CSS) as (...given: string[]) => boolean;
  CSS.supports = (...given: string[]) => given[0] === '-webkit-touch-callout' || supports(...given);
  const keyboard = () => (document.activeElement?.matches('input, textarea') ? covered : 0);
  Object.defineProperty(VisualViewport.prototype, 'height', { get: () => window.innerHeight - keyboard() });
  const report = () => setTimeout(() => visualViewport!.dispatchEvent(new Event('resize')), 100);
  document.addEventListener('focusin', report);
  document.addEventListener('focusout', report);
}

journey('the keyboard of an iPhone leaves the focused field in sight', async (page) => {
  await page.addInitScript(coverPage, KEYBOARD);
  await page.reload();
  await signIn(page, 'asha@alderfinch.example');
  await seeHome(page);
  await press(page, /^Chat/);
  await press(page, /Iyer Residence.*Site/);

  const field = page.getByLabel('Write Something');
  await field.click();
  await page.waitForFunction(() => document.body.clientHeight === visualViewport!.height);
  const { y, height } = (await field.boundingBox())!;
  assert.ok(y + height <= PHONE.height - KEYBOARD);
  await field.blur();
  await page.waitForFunction(() => document.body.clientHeight === window.innerHeight);
});
