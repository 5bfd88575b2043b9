import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { ask, giveRights } from '@/backend/testing';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { createSheetControl } from '@/components/overlay/sheetControl';
import type { RoleOption, TeamMemberRecord } from '@/domain/people/types';
import { failNext, holdNext, openStaffRoute, people, press, settle, signInAs, type } from '@/testing/app';
import { RemoveUserDialog } from '../Members/RemoveUserDialog';
import { ResetPasswordSheet } from '../Members/ResetPasswordSheet';
import { AddNewRoleSheet } from './AddNewRoleSheet';
import { NewRoleConfirmationSheet } from './confirmations';
import { EditUserBottomSheet } from './EditUserBottomSheet';
import { olderTemplate, setFlag, setLinkedFlag } from './rights';

const rolesArr: RoleOption[] = [
  { id: 'l', name: 'Lead', features: { crm: { edit: false, canAssign: true } } },
  { id: 'd', name: 'Designer', features: { quotation: { edit: true, view: true } } },
];

const members = async (token: string): Promise<TeamMemberRecord[]> => (await ask('/user/get-all-members?type=1', { token })).body.data;
const named = async (token: string, name: string) => (await members(token)).find(({ fullName }) => fullName === name)!;
const rightsOf = async (token: string, userId: string) =>
  (await ask('/get-profiles-by-userids', { token, body: { userIds: [userId] } })).body.data[0].rolesAssigned;
/** Runs `act` and returns the body of the request that it sends to this path. */
async function sent(path: string, act: () => Promise<unknown>) {
  const requests = jest.spyOn(globalThis, 'fetch');
  await act();
  const find = () => requests.mock.calls.find(([address]) => String(address).includes(path));
  await waitFor(() => expect(find()).toBeDefined());
  const body = JSON.parse(String(find()![1]?.body));
  requests.mockRestore();
  return body;
}

test.each([
  ['edit', true, { edit: true, view: true }, { edit: true, view: false }],
  ['view', false, { edit: false, view: false }, { edit: true, view: false }],
  ['view', true, { edit: true, view: true }, { edit: true, view: true }],
  ['edit', false, { edit: false, view: true }, { edit: false, view: true }],
])('switching %s to %s, linked and by itself', (flag, on, linked, alone) => {
  const before = { crm: flag === 'edit' && on ? { edit: false, view: false } : { edit: true, view: true } };
  expect(setLinkedFlag(before, 'crm', flag, on).crm).toEqual(linked);
  expect(setFlag(before, 'crm', flag, on).crm).toEqual(alone);
});

test('a member is saved with the rights and what was changed alone, once the rights are there', async () => {
  const { accessToken: token } = await signInAs(people.owner);
  const user = await named(token, 'Divya Pillai');
  giveRights(user._id, 'purchaseOrder', 'vendorSharing');
  const release = holdNext('/user/get-specific-feature');
  failNext('/user/get-specific-feature', 500);
  await openStaffRoute('Edit_Team_Member', { user, rolesArr });
  expect(await screen.findByRole('button', { name: 'Save' })).toBeDisabled();
  await act(async () => release());
  await type('Enter phone number...', '98x');
  await press('Select Designation Interior Designer');
  await press('Design Lead');
  const body = await sent('edit-user-access', () => press('Save'));
  expect(body).toEqual({ rolesAssigned: expect.any(Object), teamMemberId: user._id, designation: expect.stringMatching(/^[\da-f]{24}$/) });
  // The rights of one feature could not be loaded, so they are left out.
  expect(Object.keys(body.rolesAssigned)).toHaveLength(10);
  await waitFor(async () => expect(await named(token, 'Divya Pillai')).toMatchObject({ designation: 'Design Lead', phoneNumber: user.phoneNumber }));
  expect((await rightsOf(token, user._id)).purchaseOrder).toMatchObject({ vendorSharing: true });
});

test('a member is added with the rights of a role, but for what was switched', async () => {
  const { accessToken: token } = await openStaffRoute('Add_New_Member', { rolesArr });
  await type('Enter name...', 'Ila Roy');
  await type('Enter phone number...', '98');
  await type('Enter email...', 'ila@x.example');
  await press('Select Designation');
  await press('Design Lead');
  await press('Select DOB');
  await press('OK');
  await press('Report To');
  await press('Asha Menon');
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
  await press('Select Role');
  await press('Designer');
  await fireEvent(await screen.findByLabelText('View'), 'valueChange', false);
  await press('Save');
  await waitFor(async () => expect(await named(token, 'Ila Roy')).toBeDefined());
  const { _id, roleName } = await named(token, 'Ila Roy');
  expect(roleName).toBe('Designer');
  expect((await rightsOf(token, _id)).quotation).toMatchObject({ edit: false, view: false });
});

const [edit, add, added, reset] = [createSheetControl(), createSheetControl(), createSheetControl(), createSheetControl()];

function Sheets({ user, done }: { user: TeamMemberRecord; done: (what: string) => void }) {
  const [map, setMap] = useState(olderTemplate);
  const [role, setRole] = useState(user.roleName);
  const [removes, setRemoves] = useState(true);
  return (
    <>
      <EditUserBottomSheet
        editUserBottomSheetRef={edit}
        user={user}
        rolesArr={rolesArr}
        editAccessControlObj={map}
        setEditAccessControlObj={setMap}
        selectedRole={role}
        setSelectedRole={setRole}
        fetchData={() => done('edited')}
      />
      <AddNewRoleSheet addNewRoleSheet={add} getRoles={() => done('added')} newRoleConfirmationSheetRef={added} />
      <NewRoleConfirmationSheet newRoleConfirmationSheetRef={added} />
      <ResetPasswordSheet resetPasswordSheetRef={reset} user={user} />
      <RemoveUserDialog userId={user._id} visible={removes} close={() => setRemoves(false)} fetchData={() => done('removed')} />
    </>
  );
}

test('the sheets that no button opens work, too', async () => {
  const { accessToken: token } = await signInAs(people.owner);
  const user = await named(token, 'Imran Ansari');
  const done = jest.fn();
  await render(
    <OverlayHost>
      <Sheets user={user} done={done} />
    </OverlayHost>,
  );
  const open = (sheet: typeof edit) => act(async () => sheet.open());

  await press('Cancel');
  await open(edit);
  await press('Role Site Engineer');
  await press('Lead');
  await press('CRM');
  await fireEvent(screen.getByLabelText('Edit'), 'valueChange', true);
  const body = await sent('edit-user-access', () => press('Save'));
  expect(body).toMatchObject({ roleName: 'Lead', rolesAssigned: { crm: { edit: true, view: false }, mom: { view: true } } });
  await waitFor(() => expect(done).toHaveBeenLastCalledWith('edited'));

  await settle();
  await open(add);
  await type('Enter role name...', 'Painter');
  await fireEvent(screen.getByLabelText('Edit'), 'valueChange', true);
  expect((await sent('add-role', () => press('Save'))).features.crm).toEqual({ edit: true, view: true });
  expect(await screen.findByText('New Role Added')).toBeOnTheScreen();
  await press('Close sheet');

  await open(reset);
  await type('New Password', 'Fresh@12');
  await type('Confirm New Password', 'Fresh@12');
  await press('Create');
  await waitFor(() => expect(screen.queryByText('Reset Password')).toBeNull());
  expect((await ask('/user/login', { body: { email: user.email, password: 'Fresh@12' } })).status).toBe(200);
});

test('who is removed leaves the firm, and the address is free again', async () => {
  const { accessToken: token } = await signInAs(people.owner);
  const user = await named(token, 'Joseph Mathew');
  const done = jest.fn();
  await render(
    <OverlayHost>
      <Sheets user={user} done={done} />
    </OverlayHost>,
  );
  await press('Confirm');
  await waitFor(() => expect(done).toHaveBeenLastCalledWith('removed'));
  expect(await named(token, 'Joseph Mathew')).toBeUndefined();
  const body = { fullName: 'Joseph Mathew', email: user.email, roleName: 'Lead', phoneNumber: '98' };
  expect((await ask('/api/enterprise/add-team-member', { token, body })).status).toBe(200);
});
