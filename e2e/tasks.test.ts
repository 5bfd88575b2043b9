import type { Page } from 'playwright-core';
import { join, journey, lookAway, press, see, signIn, type } from './journey.ts';

const pickToday = async (page: Page, name: string) => {
  await press(page, name);
  await press(page, 'OK');
};

journey('a manager gives a task, and hears of the square meters that are done', async (page, app) => {
  await signIn(page, 'meera@alderfinch.example');
  await press(page, 'Create');
  await press(page, 'Task');
  await press(page, 'Iyer Residence');
  await type(page, 'TASK NAME', 'Tile the upper terrace');
  await press(page, 'Assign to');
  await press(page, 'Arjun Das');
  await pickToday(page, 'Start Date');
  await pickToday(page, 'End Date');
  await press(page, 'Create');
  await see(page, 'Tile the upper terrace');

  const site = await join(page, app, 'arjun', { width: 360, height: 640 });
  await press(site, 'Task');
  await press(site, /^Iyer Residence, /);
  await press(site, /Tile the upper terrace/);
  await press(site, 'Unit for work update: Percentage');
  await press(site, 'Square Meter');
  // The field opens with its old total selected.
  await site.locator('[aria-label="Total work"]:focus').waitFor();
  await site.keyboard.type('2');
  await lookAway(site);
  await site.keyboard.type('50');
  await press(site, 'Save');
  await press(site, 'Yes');
  await site.getByText('Total Work: 250').waitFor();
  await press(site, 'Update Progress');
  await type(site, 'Work Done Today', '60');
  await site.locator('[role="slider"][aria-valuenow="24"]').waitFor();
  site.once('filechooser', (chooser) => void chooser.setFiles('backend/sample/files/Floor tiles.png'));
  await press(site, 'Attach a file');
  await press(site, 'Gallery');
  await press(site, 'Add');
  await press(site, 'Update');
  await see(site, 'Task Successfully Updated');
  await see(site, 'In-Progress: 60/250 sqmt');
  await press(site, 'Logs');
  await see(site, 'Did 60 square meters, 60 of 250 in all');

  await page.reload();
  await press(page, /^Notifications/);
  await see(page, 'Arjun Das made progress on “Tile the upper terrace”');
});
