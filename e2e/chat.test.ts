import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { join, journey, press, see, signIn, type } from './journey.ts';

const say = async (page: Page, text: string) => {
  await type(page, 'Write Something', text);
  await press(page, 'Send');
};
const openSite = async (page: Page) => {
  await press(page, /^Chat/);
  await press(page, /Iyer Residence.*Site/);
  await see(page, /^The tiles were sent off this morning/);
};

/** Checks that the screen shows these messages in this order, and that all are sent. */
const lastOnes = async (page: Page, texts: string[]) => {
  await see(page, texts.at(-1)!);
  await page.getByText('Sending').first().waitFor({ state: 'hidden' });
  const shown = (await page.locator('body').innerText()).split('\n');
  assert.deepEqual(shown.filter((line) => texts.includes(line)), texts);
};

journey('an engineer without a connection writes, the designer answers with a plan, and asks something privately', async (page, app) => {
  await signIn(page, 'arjun@alderfinch.example');
  const second = await join(page, app, 'arjun');
  const designer = await join(page, app, 'kabir', { width: 360, height: 640 });
  await openSite(page);
  await openSite(second);

  await type(page, 'Write Something', 'Needed today:\ntwelve boxes of tiles\ntwo bags of grout');
  // The whole text shows while it is typed.
  await page.waitForFunction(() => {
    const { clientHeight, scrollHeight } = document.querySelector('textarea')!;
    return scrollHeight <= clientHeight;
  });
  await say(page, 'Good morning');
  await see(designer, 'Arjun Das wrote to Iyer Residence');

  await app.kill();
  await say(page, 'Tiles are missing');
  await say(page, 'Twelve boxes of them');
  await see(page, 'Sending');
  await app.startAgain();
  await openSite(designer);
  const said = ['Good morning', 'Tiles are missing', 'Twelve boxes of them'];
  for (const phone of [page, second, designer]) await lastOnes(phone, said);

  await press(designer, 'Attach');
  await press(designer, 'File');
  await press(designer, 'Select From Files');
  await press(designer, 'Floor plan.pdf');
  await press(designer, 'Preview chosen files');
  await type(designer, 'Add a caption', 'Start in the hall, it needs none');
  await press(designer, 'Send files');
  for (const phone of [page, second, designer]) await lastOnes(phone, [...said, 'Start in the hall, it needs none']);

  await press(designer, 'Message options: Twelve boxes of them');
  await press(designer, 'Chat Privately');
  await say(designer, 'Who has ordered them?');
  await press(page, 'Go back');
  await press(page, /Kabir Sethi.*Who has ordered/);
  await say(page, 'Harpreet has');
  await see(designer, 'Harpreet has');
  // A screen reader says this.
  await designer.locator('[aria-live=polite]', { hasText: 'Arjun Das: Harpreet has' }).waitFor();
});
