import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { join, journey, press, see, signIn, type } from './journey.ts';

const photograph = async (page: Page, tile: string, file: string) => {
  page.once('filechooser', (chooser) => void chooser.setFiles(`backend/sample/files/${file}`));
  await press(page, tile);
  await press(page, 'Gallery');
};
const submitPhoto = (page: Page) => page.getByRole('button', { name: 'Submit', exact: true }).last().click();

const openList = async (page: Page) => {
  await press(page, 'Task');
  await press(page, /^Iyer Residence, /);
  await press(page, /Flat 402/);
};

journey('what is wrong in a flat goes to the carpenter as a list, comes back resolved, and is shared as a PDF', async (page, app) => {
  await signIn(page, 'arjun@alderfinch.example');
  await press(page, 'Create');
  await press(page, 'Issue');
  await press(page, 'Snag List');
  await press(page, 'Select Project: none yet');
  await press(page, 'Iyer Residence');
  await type(page, 'Issue Name', 'Flat 402');
  await press(page, 'Select Assignee: nobody yet');
  await press(page, 'Imran Ansari');
  await press(page, 'Due Date');
  await press(page, 'OK');
  await photograph(page, 'Add photo of point 1', 'Brick work.png');
  await type(page, 'What is wrong here', 'Plaster is missing');
  await submitPhoto(page);
  await press(page, 'Submit');
  await see(page, /^http.*File\.pdf$/);

  const site = await join(page, app, 'imran', { width: 360, height: 640 });
  await openList(site);
  await press(site, 'Update Progress');
  await press(site, 'Resolve point 1');
  await photograph(site, 'Photo for point 1', 'First coat of paint.png');
  await submitPhoto(site);
  await type(site, 'Result of point 1', 'Plastered and painted');
  await press(site, 'Update');
  await see(site, 'Completed');

  await press(page, 'Close sheet');
  await press(page, /^Notifications/);
  await see(page, 'Imran Ansari resolved every point of “Flat 402”');
  const desk = await join(page, app, 'meera');
  await press(desk, 'Task');
  await press(desk, 'Team Task');
  await press(desk, /^Iyer Residence, /);
  await press(desk, /Flat 402/);
  await press(desk, 'Share');
  await see(desk, /^http.*File\.pdf$/);
  const [file] = await Promise.all([desk.waitForEvent('download'), press(desk, 'Download')]);
  assert.equal(file.suggestedFilename(), 'Flat 402_File.pdf');
});
