import assert from 'node:assert/strict';
import type { Route } from 'playwright-core';
import { OFFICE } from './browser.ts';
import { journey, press, see, seeHome, signIn, type } from './journey.ts';

const NEW_PASSWORD = 'Plywood@18mm';

journey('staff in an office network stay signed in when the app and its services start again', async (page, app) => {
  await page.goto(app.address.replace('localhost', OFFICE));
  await signIn(page, 'asha@alderfinch.example');
  await seeHome(page);
  await app.kill();
  await app.startAgain();
  await page.reload();
  await seeHome(page);
  assert.equal(await page.getByLabel('Email').count(), 0);
});

journey('whoever had the app open during its update gets the new version', async (page) => {
  // The services no longer have the code that the open page loads. They deliver another page, whose code they have.
  let isOld = true;
  await page.route('**/_expo/static/js/**', (route) => (isOld ? route.fulfill({ status: 404 }) : route.continue()));
  const newPage = async (route: Route) => {
    const answer = await route.fetch();
    isOld = false;
    await route.fulfill({ response: answer, body: (await answer.text()).replace(/index-\w+/, 'index-0') });
  };
  await page.route(/:\d+\/$/, newPage, { times: 1 });
  await signIn(page, 'asha@alderfinch.example');
  await see(page, 'This could not be loaded');
  await press(page, 'Try again');
  await seeHome(page);
});

journey('a forgotten password is replaced by means of a mailed code', async (page, app) => {
  const email = 'kabir@alderfinch.example';
  await press(page, 'Forgot your Password?');
  await type(page, 'Email', email);
  await press(page, 'Get OTP');
  await see(page, 'Verification');
  await type(page, 'OTP', app.codeFor(email));
  await press(page, 'Verify');
  await type(page, 'New Password', NEW_PASSWORD);
  await type(page, 'Confirm Password', NEW_PASSWORD);
  await press(page, 'Create');
  await signIn(page, email);
  await see(page, 'You have entered incorrect password');
  await signIn(page, email, NEW_PASSWORD);
  await seeHome(page);
});

journey('a new member sets a password, gives their details and is shown around', async (page) => {
  await signIn(page, 'neel@alderfinch.example');
  await type(page, 'Password', NEW_PASSWORD);
  await type(page, 'Confirm Password', NEW_PASSWORD);
  await press(page, 'Create');
  await see(page, 'Personal Details');
  await type(page, 'Phone Number', '9812345670');
  await press(page, 'NEXT');
  for (let step = 1; step < 6; step++) await press(page, 'Next');
  await press(page, 'Finish');
  await seeHome(page);
});

journey('the owner of a new firm registers it and invites the first colleague', async (page) => {
  await signIn(page, 'tara@boseinteriors.example');
  await type(page, 'Password', NEW_PASSWORD);
  await type(page, 'Confirm Password', NEW_PASSWORD);
  await press(page, 'Create');
  await see(page, 'Personal Details');
  await type(page, 'Phone Number', '9812345670');
  await press(page, 'NEXT');
  await see(page, 'Company Details');
  await type(page, 'Company Name', 'Bose Interiors');
  await type(page, 'Email', 'office@boseinteriors.example');
  await type(page, 'Permanent Address', '8 Park Street');
  await type(page, 'City', 'Kolkata');
  await type(page, 'Zip/Postal code.', '700016');
  await type(page, 'GST/VAT', '19ABCDE1234F1Z5');
  await type(page, 'Phone Number', '9812345670');
  await press(page, 'NEXT');
  await see(page, 'Get your team onboard');
  await type(page, 'First Name', 'Ravi');
  await type(page, 'Last Name', 'Sen');
  await type(page, 'Enter Email', 'ravi@boseinteriors.example');
  await press(page, 'INVITE');
  await see(page, 'Skip');
  await page.keyboard.press('Escape');
  await seeHome(page);
});
