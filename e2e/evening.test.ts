import type { Page } from 'playwright-core';
import { journey, press, see, signIn, type } from './journey.ts';

const signOut = async (page: Page) => {
  await press(page, 'Home');
  await press(page, 'Profile menu');
  await press(page, 'Logout');
  await press(page, 'Confirm');
};

const openTask = async (page: Page, project: RegExp, task: RegExp) => {
  await press(page, project);
  await press(page, task);
};

journey('an evening: hours are booked and asked for, and the day’s work goes out as one report', async (page) => {
  await signIn(page, 'kabir@alderfinch.example');
  await press(page, 'Task');
  await openTask(page, /^Banyan Dental Clinic/, /Hours for services drawings/);
  await press(page, 'Enter Hours');
  await page.getByRole('textbox', { name: 'Enter Hours' }).fill('3');
  await press(page, 'Request more hours');
  await type(page, 'Enter the required hours', '6');
  await type(page, 'State Reason', 'The lift shaft is drawn again');
  await press(page, 'Request');
  await see(page, 'More Hours Requested Successfully !!!');
  await press(page, 'Update');
  await see(page, 'Task Successfully Updated');
  await press(page, 'Go back');
  await signOut(page);

  await signIn(page, 'meera@alderfinch.example');
  await press(page, 'Task');
  await press(page, 'Assigned By Me');
  await openTask(page, /^Banyan Dental Clinic/, /Hours for services drawings/);
  await see(page, 'The lift shaft is drawn again');
  await press(page, 'Logs');
  await see(page, 'Worked 3 hours');
  await press(page, 'Go back');
  await signOut(page);

  await signIn(page, 'arjun@alderfinch.example');
  await press(page, 'Create');
  await press(page, 'Create Progress Report');
  await press(page, 'No I haven’t, Update Tasks');
  await page.getByRole('checkbox', { name: 'Banyan Dental Clinic' }).click();
  await press(page, 'Next');
  await openTask(page, /^Banyan Dental Clinic/, /Earthing and load test/);
  await press(page, 'UPDATE');
  await press(page, 'More progress');
  await page.getByRole('button', { name: 'UPDATE', exact: true }).last().click();
  await see(page, 'Success');
  await press(page, 'Next');
  await press(page, 'No , Generate Report');
  await press(page, 'Submit');
  await see(page, 'My Reports');
  await press(page, /^View report of /);
  await see(page, 'Earthing and load test');
});
