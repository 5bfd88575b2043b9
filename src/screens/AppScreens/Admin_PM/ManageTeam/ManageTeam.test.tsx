import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { ask, giveRights, outbox } from '@/backend/testing';
import { navigationRef } from '@/navigation/navigationRef';
import type { RoleRecord, TeamMemberRecord } from '@/domain/people/types';
import { announced } from '@/platform/announce.fake';
import { getState } from '@/store';
import { failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, settle, signInAs, type } from '@/testing/app';

const route = () => navigationRef.getCurrentRoute()?.name;
const back = () => press('Go back');
const tab = (name: string) => press(name, 'tab');
const pick = async (field: string | RegExp, choice: string) => {
  await press(field);
  await press(choice);
};

test('a role is made on the way to a new member, who gets it; lost answers add neither twice', async () => {
  const owner = await openStaffRoute('Manage_Team');
  // The form loads these lists again once it needs them.
  for (const list of ['/api/enterprise/get-designations', '/user/getAllUsers']) failNext(list);
  await press('Add New');
  await press('Add New User');
  await press('Add Member');
  expect(await screen.findByText('Enter valid details ')).toBeOnTheScreen();
  await type('First Name', 'Ila');
  await type('First Name', 'Ila2');
  await type('Last Name', 'Roy');
  await pick(/^Designation/, 'Site Engineer');
  await pick(/^Report to/, 'Vikram Rao');
  await type('Email address', 'ila@');
  await type('Phone number', '98123');
  await press('Add Member');
  expect(await screen.findByText('Enter valid email address ')).toBeOnTheScreen();
  expect(announced.at(-1)).toBe('Still needed: Email address, Phone number, Role');
  await type('Email address', people.engineer);
  await type('Phone number', '9812345678');
  await press('Add Member');
  expect(await screen.findByText('You have not selected any role for the user')).toBeOnTheScreen();

  await press(/^Role/);
  await press('+ Add New Role');
  await type('Role Name', 'Designer');
  await press('Vendor & PO');
  await fireEvent(await screen.findByLabelText('Approval'), 'valueChange', true);
  expect(screen.getByLabelText('Edit').props.value).toBe(true);
  await press('Add Role');
  expect(await screen.findByText('There is a role of this name already')).toBeOnTheScreen();
  await type('Role Name', 'Buyer');
  loseNext('/api/enterprise/add-role');
  await press('Add Role');
  await settle();
  const answerRoles = holdNext('/api/enterprise/get-roles');
  await press('Add Role');
  expect(await screen.findByRole('button', { name: 'Role Buyer' })).toBeOnTheScreen();
  expect(await screen.findByRole('button', { name: 'Add Member' })).toBeBusy();
  answerRoles();
  await waitFor(() => expect(screen.getByRole('button', { name: 'Add Member' })).not.toBeBusy());

  await press('Add Member');
  expect(await screen.findByText('This e-mail address is in use')).toBeOnTheScreen();
  await type('Email address', 'ila@alderfinch.example');
  loseNext('/api/enterprise/add-team-member');
  await press('Add Member');
  await settle();
  await press('Add Member');
  await waitFor(() => expect(route()).toBe('Active Users'));
  expect(await screen.findByRole('button', { name: /^Ila Roy.*Buyer.*Vikram Rao/ })).toBeOnTheScreen();
  await waitFor(() => expect(outbox().filter(({ subject }) => subject === 'Ila Roy joins the team').flatMap(({ to }) => to)).toEqual(
    expect.arrayContaining([people.admin, 'ila@alderfinch.example']),
  ));
  expect(outbox().filter(({ subject }) => subject.startsWith('Join '))).toHaveLength(1);

  const { data } = (await ask('/user/get-all-members?type=1', { token: owner.accessToken })).body;
  expect(data.filter(({ fullName }: { fullName: string }) => fullName === 'Ila Roy')).toHaveLength(1);
});

test('a member is archived and comes back; what fails leaves the menu open', async () => {
  await openStaffRoute('Manage_Team');
  await type('Search Here', 'DIVY');
  expect(await screen.findAllByRole('button', { name: /^Options of/ })).toHaveLength(1);
  failNext('/api/enterprise/edit-member', 500);
  await press('Options of Divya Pillai');
  await press('Archive Member');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await press('Archive Member');
  expect(await screen.findByText('Divya Pillai is moved to')).toBeOnTheScreen();
  await settle();
  expect(screen.getByText('archive successfully')).toBeOnTheScreen();
  await press('Close sheet');
  expect(screen.queryByText('Divya Pillai')).toBeNull();

  await tab('Archived Users');
  await press('Options of Divya Pillai');
  expect(screen.queryByRole('button', { name: 'Reset Password' })).toBeNull();
  await press('Activate  Member');
  expect(await screen.findByText('Active successfully')).toBeOnTheScreen();
});

test('who may not do something, or no longer, is told so', async () => {
  const { _id } = await openStaffRoute('Manage_Team', undefined, people.admin);
  await type('Search Here', 'vikram');
  await press('Options of Vikram Rao');
  expect(await screen.findByRole('button', { name: /Edit Member/ })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /Archive Member/ })).toBeNull();
  await press('Close sheet');
  await type('Search Here', 'asha');
  await press('Options of Asha Menon');
  await press('Archive Member');
  expect(await screen.findByText('Only for the owner')).toBeOnTheScreen();
  giveRights(_id, 'accessPanel', 'view');
  await press('Archive Member');
  expect(await screen.findByText('Your role doesn’t allow this')).toBeOnTheScreen();
});

test('who may only see the team changes nothing', async () => {
  const { _id } = await openStaffRoute('Manage_Team', undefined, people.manager);
  await screen.findByText('Imran Ansari');
  expect(screen.queryByRole('button', { name: /^(Add New|Options of)/ })).toBeNull();
  await press(/^Imran Ansari/);
  await screen.findByText('Member Profile');
  expect(await screen.findByText('Running Bill')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /Edit Member|Save Changes|^Role/ })).toBeNull();
  await back();
  await tab('Roles');
  expect(await screen.findByText('4 Members')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /^Options of|Transfer/ })).toBeNull();

  giveRights(_id, 'accessPanel');
  await tab('Active Users');
  expect(await screen.findByText("you don't have permission")).toBeOnTheScreen();
});

test('a profile is edited in place and keeps what was not changed', async () => {
  // Store a phone number with a space in it, as older versions of the app did.
  const { _id, accessToken } = await signInAs(people.designer);
  await ask(`/user/edit-user-details?userId=${_id}`, { token: accessToken, body: { phoneNumber: '98450 12345' } });
  const { accessToken: token } = await openStaffRoute('Manage_Team');
  await press(/^Kabir Sethi/);
  await press('Edit Member');
  await type('Last Name', 'Singh');
  await settle();
  await press('Save Changes');
  expect(await screen.findByRole('button', { name: /^Kabir Singh.*Designer.*kabir@.*Meera Nair/ })).toBeOnTheScreen();
  const { data } = (await ask('/user/get-all-members?type=1', { token })).body;
  expect(data.find(({ firstName }: { firstName: string }) => firstName === 'Kabir')).toMatchObject({
    designation: 'Interior Designer',
    phoneNumber: '9845012345',
  });
});

test('a member can be saved, and a role be chosen, once the lists behind them are there', async () => {
  const answers = ['get-designations', 'get-roles'].map((list) => holdNext(`/api/enterprise/${list}`));
  answers.push(holdNext('/user/getAllUsers'));
  await openStaffRoute('Manage_Team');
  await press('Options of Imran Ansari');
  await press('Edit Member');
  await type('Last Name', 'Khan');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save Changes' })).toBeBusy());
  const [answerDesignations, answerRoles, answerUsers] = answers;
  answerRoles();
  await settle();
  answerDesignations();
  await settle();
  expect(screen.getByRole('button', { name: 'Save Changes' })).toBeBusy();
  answerUsers();
  await press('Save Changes');
  expect(await screen.findByRole('button', { name: /^Imran Khan/ })).toBeOnTheScreen();

  const answerAgain = [holdNext('/api/enterprise/get-roles'), holdNext('/api/enterprise/get-roles')];
  await press('Add New');
  await press('Add New User');
  await press(/^Role/);
  await screen.findByText('+ Add New Role');
  expect(screen.queryByText('No Roles To Show')).toBeNull();
  answerAgain.forEach((answer) => answer());
  await press(/^Admin/);
});

test('what another administrator changes meanwhile stays: of a role, of a member, and of what the member may do', async () => {
  const { accessToken: token } = await openStaffRoute('Manage_Team');
  const roles = async (): Promise<RoleRecord[]> => (await ask('/api/enterprise/get-roles', { token })).body.data;
  const buyer = async () => (await roles()).find(({ roleName }) => roleName === 'Purchase Manager')!;
  const harpreet = async () =>
    (await ask('/user/get-all-members?type=1', { token })).body.data.find(({ firstName }: TeamMemberRecord) => firstName === 'Harpreet');
  const { _id, features, description } = await buyer();
  const others = (allowed: object) =>
    ask(`/api/enterprise/edit-role?id=${_id}`, {
      token,
      body: { roleName: 'Purchase Manager', description, isAddedInAllProjects: false, features: { ...features, ...allowed } },
    });
  await tab('Roles');
  await settle();
  await fireEvent.changeText(screen.getAllByLabelText('Search Here').at(-1)!, 'purchase');
  await press('Options of Purchase Manager');
  await press('Edit Role');
  await type('Description', 'Buys');
  await others({ purchaseOrder: { ...features.purchaseOrder, approval: false } });
  await press('Save Changes');
  await waitFor(async () => expect(await buyer()).toMatchObject({ description: 'Buys', features: { purchaseOrder: { approval: false, view: true } } }));

  await tab('Active Users');
  await press('Options of Harpreet Gill');
  await press('Edit Member');
  await type('Last Name', 'Singh');
  await settle();
  const { _id: teamMemberId } = await harpreet();
  await ask('/api/enterprise/edit-user-access', { token, body: { teamMemberId, phoneNumber: '9000000001', rolesAssigned: {} } });
  await others({ purchaseOrder: {} });
  await press('Save Changes');
  await waitFor(async () => expect(await harpreet()).toMatchObject({ lastName: 'Singh', phoneNumber: '9000000001', reportTo: 'Vikram Rao' }));
  const { access } = (await ask(`/user/get-specific-feature?userId=${teamMemberId}&featureName=purchaseOrder`, { token })).body.data;
  expect(access.view).toBe(false);
});

test('a role and a member that are edited again at once have what was just saved, though their lists still load', async () => {
  await openStaffRoute('Manage_Team');
  const editAgain = async (list: string, name: string, option: string, field: string, text: string, readsFirst = false) => {
    await press(`Options of ${name}`);
    await press(option);
    await type(field, text);
    // The app reads the latest roles before it saves one: don't hold back that answer.
    if (readsFirst) holdNext(list)();
    const answer = holdNext(list);
    await press('Save Changes');
    await waitFor(() => expect(screen.queryByRole('button', { name: 'Save Changes' })).toBeNull());
    await press(`Options of ${name}`);
    expect(await screen.findByRole('button', { name: option })).toBeBusy();
    answer();
    await press(option);
    expect(await screen.findByLabelText(field)).toHaveDisplayValue(text);
    await back();
  };
  await editAgain('/user/get-all-members?type=1', 'Latha Krishnan', 'Edit Member', 'Last Name', 'Krishnamurthy');
  await tab('Roles');
  await editAgain('/api/enterprise/get-default-roles', 'Project Manager', 'Edit Role', 'Description', 'Measures', true);
});

test('a changed role asks before it is lost; an own one is deleted, and its members are told', async () => {
  await openStaffRoute('Manage_Team');
  await settle();
  // The list of members doesn't arrive before the user is done.
  for (const _ of ['roles', 'role', 'roles again']) holdNext('/user/get-all-members?type=1');
  await tab('Roles');
  await screen.findByRole('button', { name: 'Options of Site Surveyor' });
  expect(screen.queryByText('0 Members')).toBeNull();
  // The card looks up the name of the role's creator, which the sheet then shows.
  await settle();
  await press('Options of Site Surveyor');
  expect(await screen.findByRole('header', { name: 'Asha Menon' })).toBeOnTheScreen();
  await press('Edit Role');
  await press('User to be added to all projects', 'checkbox');
  await back();
  await press('Leave');
  // The list reloads when the user comes back to it, which clears the search.
  await settle();
  await fireEvent.changeText(screen.getAllByLabelText('Search Here').at(-1)!, 'client');
  await settle();
  await press('Options of Client Relations');
  await press('Delete Role');
  await press('Yes');
  expect(await screen.findByText('Client Relations Role has been removed ')).toBeOnTheScreen();
  await press('Close sheet');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Options of Client Relations' })).toBeNull());
  await waitFor(() => expect(outbox().filter(({ subject }) => subject === 'Deleted role: Client Relations').flatMap(({ to }) => to)).toContain('sana@alderfinch.example'));
});

test('everybody reads their own permissions', async () => {
  const { _id } = await openStaffRoute('MyPermissions', undefined, people.engineer);
  const standing = async (right: string) => within((await screen.findByText(right)).parent!.parent!).getByText(/allowed/);
  expect(await standing('Can Add Lead')).toHaveTextContent('allowed');
  expect(await standing('Can Assign')).toHaveTextContent('not allowed');
  await press('Vendor & PO');
  expect(screen.queryByText('Can Assign')).toBeNull();
  giveRights(_id, 'crm', 'canAssign');
  await goTo({ screen: 'Attendance_Records' });
  await act(async () => navigationRef.goBack());
  await waitFor(async () => expect(await standing('Can Assign')).toHaveTextContent('allowed'));
});

test('the owner sets a member’s password and hands the firm over', async () => {
  const { accessToken: token } = await openStaffRoute('Manage_Team');
  await press('Options of Farhan Qureshi');
  await press('Reset Password');
  await type('New Password', 'Fresh@12');
  await type('Re-Enter New Password', 'Fresh@12 ');
  await press('Reset Password');
  await settle();
  expect(screen.queryByText('Password Reset Successfully')).toBeNull();
  for (const field of ['New Password', 'Re-Enter New Password']) await type(field, 'fresh@12');
  await press('Reset Password');
  expect(await screen.findByText('The password must contain: At least one capital letter (P).')).toBeOnTheScreen();
  for (const field of ['New Password', 'Re-Enter New Password']) await type(field, 'Fresh@12');
  await press('Reset Password');
  expect(await screen.findByText('Password Reset Successfully')).toBeOnTheScreen();
  expect((await ask('/user/login', { body: { email: 'farhan@alderfinch.example', password: 'Fresh@12' } })).status).toBe(200);
  await press('Close sheet');
  await back();

  await tab('Roles');
  await press('Transfer Ownership');
  await pick(/^Enter User Name/, 'Vikram Rao');
  await press('Transfer');
  await waitFor(() => expect(getState().userInfoReducer.userInfo.data).toMatchObject({ isSuperAdmin: false, accessToken: token }));
  await screen.findByRole('button', { name: 'Options of Admin' });
  expect(screen.queryByRole('button', { name: 'Transfer Ownership' })).toBeNull();
  const { data } = (await ask('/user/profile', { token })).body;
  expect(data.superAdmins).toMatchObject([{ fullName: 'Vikram Rao' }]);
});
