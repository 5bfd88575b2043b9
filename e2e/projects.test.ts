import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { journey, lookAway, press, see, seeHome, signIn, swipe, type } from './journey.ts';

const openWizard = async (page: Page) => {
  await press(page, 'Create');
  await press(page, 'Project');
  await press(page, 'New project');
  await see(page, 'Basic Details');
};

const openProject = async (page: Page, name: string) => {
  await press(page, 'Search');
  await type(page, 'Search', name);
  await press(page, new RegExp(`^${name}.*In-Progress`));
  await page.getByRole('heading', { name }).waitFor();
};

journey('a project is found with its drawings, another one created and changed', async (page) => {
  // The connection fails whenever the app loads the code of the map, also in advance. What was typed has to stay.
  let isOffline = true;
  await page.route('**/mapFrame*', (route) => (isOffline ? route.abort() : route.continue()));
  await signIn(page, 'asha@alderfinch.example');
  await see(page, 'Projects');
  await swipe(page);
  await openProject(page, 'Mehta Residence');
  await press(page, 'Files');
  await press(page, /^Drawings/);
  await press(page, /^Kitchen elevation.pdf/);
  await page.locator('canvas').waitFor();
  await press(page, 'Close file');
  await press(page, 'Go back');

  await openWizard(page);
  await type(page, 'First Name*', 'Anika');
  await type(page, 'Last Name*', 'Shetty');
  await type(page, 'Project Name*', 'Shetty Residence');
  await type(page, 'Address*', '14 Perry Cross Road, Bandra West, Mumbai');
  await type(page, 'City*', 'Mumbai');
  await type(page, 'Email address*', 'anika@clients.example');
  await type(page, 'Country*', 'indi');
  await press(page, 'India');
  // Whoever closes the file picker without a choice can go on, also where the browser doesn't report it.
  page.once('filechooser', () => {});
  await press(page, 'Upload');
  // People take longer than this to close it. Touches before count as those of a double tap.
  await wait(1000);
  await press(page, 'Next');
  await see(page, 'Add Location');
  await see(page, 'This could not be loaded');
  isOffline = false;
  await press(page, 'Try again');
  await page.locator('.leaflet-container').waitFor();
  await press(page, 'Next');
  await press(page, 'Project Admin');
  await press(page, 'Meera Nair');
  await press(page, '+ Add Arjun Das');
  await press(page, 'Finish');
  await see(page, 'New Project Successfully Created');

  await openProject(page, 'Shetty Residence');
  await press(page, 'Go back');
  await press(page, 'Options of Shetty Residence');
  await press(page, 'Edit Project');
  await type(page, 'City', 'Pune');
  await press(page, 'Next');
  await see(page, 'Add Location');
  await press(page, 'Next');
  await press(page, 'Finish');
  await see(page, 'Project Updated Successfully');
});

journey("the browser's back button and Escape close what lies on top, and keep what was typed", async (page) => {
  await signIn(page, 'asha@alderfinch.example');
  await press(page, 'Create');
  await see(page, 'Add New');
  await page.goBack();
  await page.getByText('Add New').waitFor({ state: 'hidden' });
  await seeHome(page);

  await openWizard(page);
  await press(page, 'Add Additional Details');
  const budget = page.getByLabel('Expected Budget');
  await budget.pressSequentially('1500');
  await budget.press('ArrowLeft');
  await lookAway(page);
  await page.keyboard.type('5');
  assert.equal(await budget.inputValue(), '15050');
  await type(page, 'Project Name*', 'Shetty Resi');
  await page.goBack();
  await see(page, 'This Project will be Discarded!');
  await page.keyboard.press('Escape');
  await page.getByText('This Project will be Discarded!').waitFor({ state: 'hidden' });
  assert.equal(await page.getByLabel('Project Name*').inputValue(), 'Shetty Resi');
  await page.goBack();
  await press(page, 'YES');
  await seeHome(page);
});
