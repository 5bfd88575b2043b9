import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { openPhone } from './browser.ts';
import { join, journey, press, see, signIn, type } from './journey.ts';

const EMAIL = 'ila@alderfinch.example';
const PASSWORD = 'Plywood@18mm';

async function openTeam(page: Page) {
  await press(page, 'Profile menu');
  await press(page, 'Team Management');
}

/** Presses a switch by its label: the whole row reacts. */
const flip = (page: Page, label: string) => page.getByText(label, { exact: true }).filter({ visible: true }).click();

const pick = async (page: Page, field: RegExp | string, choice: string) => {
  await press(page, field);
  await press(page, choice);
};

journey('a new colleague has what their role allows, and no more once the owner changes it', async (owner, app) => {
  await signIn(owner, 'asha@alderfinch.example');
  await openTeam(owner);
  await press(owner, 'Add New');
  await press(owner, 'Add New User');
  await type(owner, 'First Name', 'Ila');
  await type(owner, 'Last Name', 'Roy');
  await pick(owner, 'Designation', 'Purchase Manager');
  await pick(owner, 'Report to', 'Vikram Rao');
  await type(owner, 'Email address', EMAIL);
  await type(owner, 'Phone number', '9812345678');
  await press(owner, 'Role');
  await press(owner, '+ Add New Role');
  await type(owner, 'Role Name', 'Buyer');
  await press(owner, 'User to be added to all projects');
  await press(owner, 'Vendor & PO');
  await flip(owner, 'Approval');
  await press(owner, 'Add Role');
  await see(owner, 'Access Control');
  await press(owner, 'Add Member');
  await press(owner, /^Ila Roy/);
  await press(owner, 'Go back');

  const invitation = app.mails().findLast(({ to, subject }) => to.includes(EMAIL) && subject.startsWith('Join'));
  const ila = await openPhone(owner.context().browser()!);
  await ila.goto(app.address);
  await signIn(ila, EMAIL, /password (\S+?) \./.exec(invitation!.text)![1]);
  await type(ila, 'Password', PASSWORD);
  await type(ila, 'Confirm Password', PASSWORD);
  await press(ila, 'Create');
  await type(ila, 'Phone Number', '9812345670');
  await press(ila, 'NEXT');
  await press(ila, 'Next');
  await press(ila, 'Skip');
  await press(ila, 'Tools');
  await see(ila, 'PO');
  assert.equal(await ila.getByRole('button', { name: 'Accounts' }).count(), 0);
  await press(ila, 'Profile menu');
  await press(ila, 'My Permission');
  await press(ila, 'Vendor & PO');
  await see(ila, 'Can approve purchase orders');

  await press(owner, 'Roles');
  await press(owner, 'Options of Buyer');
  await press(owner, 'Edit Role');
  await press(owner, 'Vendor & PO');
  for (const flag of ['Approval', 'View', 'Edit']) await flip(owner, flag);
  await press(owner, 'Save Changes');
  await owner.getByText('Save Changes').waitFor({ state: 'hidden' });
  await press(ila, 'Go back');
  await ila.getByRole('button', { name: 'PO', exact: true }).waitFor({ state: 'hidden' });

  await press(owner, 'Active Users');
  await press(owner, 'Options of Ila Roy');
  await press(owner, 'Archive Member');
  await see(owner, 'Ila Roy is moved to');
  await press(owner, 'Close sheet');
  await ila.reload();
  await see(ila, 'Please sign in again');

  await press(owner, 'Roles');
  await press(owner, 'Transfer Ownership');
  await pick(owner, 'Enter User Name', 'Vikram Rao');
  await press(owner, 'Transfer');
  await owner.getByRole('button', { name: 'Transfer Ownership' }).waitFor({ state: 'hidden' });
  const heir = await join(owner, app, 'vikram');
  await openTeam(heir);
  await press(heir, 'Roles');
  await see(heir, 'Transfer Ownership');
});
