import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask, outbox } from '@/backend/testing';
import { createProject, editLocation, editProjectAdmin, editTeamMembers, getTeamMembers, getSearchProjectsFunction } from '@/domain/projects/requests';
import { shownMap } from '@/platform/map.fake';
import { getUserNameById } from '@/services/userLookup';
import { failNext, holdNext, openStaffRoute, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

async function open(option: string, name = 'Iyer Residence') {
  await openStaffRoute('Admin_PMHome');
  await choose(option, name);
}

async function choose(option: string, name = 'Iyer Residence') {
  await fireEvent.press(await screen.findByRole('tab', { name: 'Projects' }));
  await fireEvent.press(await screen.findByRole('button', { name: `Options of ${name}` }));
  await fireEvent.press(await screen.findByText(option));
  await screen.findByRole('header', { name: 'Edit Project' });
}

const find = (name: string) =>
  act(async () => {
    const { data } = await getSearchProjectsFunction('', name, 1);
    return data![0];
  });
const iyer = () => find('Iyer Residence');

async function failToFinish(path: string) {
  failNext(path, 500);
  await press('Finish');
  await settle();
  expect(screen.getByText('Add Team')).toBeOnTheScreen();
  expect(screen.queryByText('Project Updated Successfully')).toBeNull();
}

test('each step is left only when all of it was saved', async () => {
  await open('Edit Project');
  const before = await iyer();
  await type('Last Name', 'Iyengar');
  await type('Address', 'Where no map knows');
  await type('City', 'Nowhere');
  await type('City', 'Pune 2');
  for (const path of ['/api/projects/edit-location', '/user/edit-client-data']) {
    failNext(path, 500);
    await press('Next');
    await fireEvent.press(await screen.findByText('Try again later!!!'));
    expect(screen.getByLabelText('Address')).toHaveProp('value', 'Where no map knows');
  }
  await press('Next');

  // The address isn't found: the map stays at the project's own place.
  expect(await screen.findAllByText('Where no map knows')).not.toHaveLength(0);
  await settle();
  expect(shownMap.region).toMatchObject({ latitude: before.latitude, longitude: before.longitude });
  await act(async () => shownMap.dragTo?.({ ...shownMap.region!, latitude: 18.5 }));
  // A step back and forward again doesn't undo the move of the map.
  await press('Go back');
  await press('Next');
  await screen.findByText('Add Location');
  expect(shownMap.region?.latitude).toBe(18.5);
  await press('Next');

  const members = await screen.findAllByRole('button', { name: /^Remove / });
  await fireEvent.press(members[0]);
  await press('Go back');
  await press('Next');
  expect(await screen.findAllByRole('button', { name: /^Remove / })).toHaveLength(members.length - 1);
  await failToFinish('/api/projects/edit-team-members/');
  await press('Finish');
  expect(await screen.findByText('Project Updated Successfully')).toBeOnTheScreen();

  const after = await iyer();
  expect(after).toMatchObject({ location: 'Where no map knows', city: 'Nowhere', latitude: 18.5, longitude: before.longitude });
  expect(after.clientName).toMatch(/ Iyengar$/);
  expect(after.teamMembers).toHaveLength(before.teamMembers.length - 1);
  await waitFor(() => expect(outbox().map(({ subject }) => subject)).toContain('Iyer Residence: team changed'));
});

test('a client’s mistyped address can be corrected until they sign in; the password that was mailed to it ends', async () => {
  const name = 'Deshmukh Duplex';
  await signInAs(people.manager);
  await open('Edit Project', name);
  await type('Email', people.client);
  await press('Next');
  await fireEvent.press(await screen.findByText(`${people.client} is in use already`));
  await type('Email', 'right@clients.example');
  // The list behind the form keeps the wrong address.
  failNext('/api/projects/get-all-projects-app', 500);
  await press('Next');
  await screen.findByText('Add Location');
  expect(screen.queryByText(/^New invitation/)).toBeNull();
  await press('Go back');
  await press('Go back');
  await press('YES');
  await press(`Options of ${name}`);
  await press('Invite Client');
  await screen.findByText('right@clients.example');
  await press('Invite');
  await screen.findByText('Client Invited Successfully');
  await choose('Edit Project', name);
  await type('Email', 'righter@clients.example');
  await press('Next');
  await fireEvent.press(await screen.findByText('New invitation sent to righter@clients.example'));
  await screen.findByText('Add Location');
  const invitations = outbox().filter(({ subject }) => subject === `${name}: follow your project`);
  expect(invitations.map(({ to }) => to)).toEqual([['right@clients.example'], ['righter@clients.example']]);
  const [old, latest] = invitations.map(({ html }) => /password <b>(.+?)</.exec(html)?.[1]);
  const signIn = async (password = '') => (await ask('/user/login', { body: { email: 'righter@clients.example', password } })).status;
  expect([await signIn(old), await signIn(latest)]).toEqual([401, 200]);
  await press('Go back');
  await press('Go back');
  await press('YES');
  await choose('Edit Project', name);
  expect(screen.getByLabelText('Email')).toHaveProp('editable', false);
});

test('a project keeps its place until another is found, however quickly one goes on', async () => {
  await open('Edit Project');
  const { latitude, longitude } = await iyer();
  await type('Address', 'Where no map knows');
  await type('City', 'Nowhere');
  await press('Next');
  await screen.findByText('Add Location');
  await press('Next');
  await screen.findByText('Add Team');
  expect(await iyer()).toMatchObject({ location: 'Where no map knows', latitude, longitude });

  await press('Go back');
  await screen.findByText('Add Location');
  expect(shownMap.region).toMatchObject({ latitude, longitude });
  await press('Go back');
  await type('Address', '14 Perry Cross Road, Bandra West, Mumbai');
  const answer = holdNext('/maps/api/geocode/json');
  await press('Next');
  await screen.findByText('Add Location');
  await press('Next');
  await screen.findByText('Add Team');
  answer();
  await waitFor(async () => expect((await iyer()).latitude).toBeCloseTo(19.05, 1));
});

test('a new address is looked up in its city; where the user then puts the place, it stays when the city’s spelling changes', async () => {
  await open('Edit Project');
  await type('Address', '7 London Street');
  await type('City', 'Pune');
  const answers = [holdNext('/maps/api/geocode/json'), holdNext('/maps/api/geocode/json')];
  await press('Next');
  await screen.findByText('Add Location');
  await press('Next');
  answers.forEach((answer) => answer());
  await screen.findByText('Add Team');
  await press('Go back');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(18.5, 1));
  // On the map the user sees that the city is wrong.
  await press('Go back');
  await type('City', 'Kolkata');
  await press('Next');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(22.54, 1));
  await act(async () => shownMap.dragTo?.({ ...shownMap.region!, latitude: 22.6 }));
  await press('Next');
  await screen.findByText('Add Team');
  await press('Go back');
  await press('Go back');
  await type('City', 'Calcutta');
  await press('Next');
  await screen.findByText('Add Location');
  await settle();
  expect(shownMap.region?.latitude).toBe(22.6);
});

test('what others have changed meanwhile stays', async () => {
  await open('Edit Project');
  const { _id, teamMembers } = await iyer();
  const theirs = { city: 'Thane', latitude: 19.2, longitude: 72.9 };
  await act(async () => {
    await editLocation(_id, theirs);
    await editProjectAdmin(_id, teamMembers[0]);
  });
  await type('First Name', 'Kavya');
  await press('Next');
  await screen.findByText('Add Location');
  await press('Next');
  await screen.findByText('Add Team');
  await press('Finish');
  expect(await screen.findByText('Project Updated Successfully')).toBeOnTheScreen();
  const after = await iyer();
  expect(after).toMatchObject({ ...theirs, projectAdmin: teamMembers[0] });
  expect(after.clientName).toMatch(/^Kavya \w/);
  await settle();
});

test('a project without a place gets none from where every map starts', async () => {
  await signInAs(people.owner);
  const { clientId, projectAdmin, projectAdminName, teamMembers, userId } = await iyer();
  const team = { clientId, projectAdmin, projectAdminName, teamMembers, userId };
  await act(() => createProject(userId, { ...team, name: 'Nowhere', location: 'Where no map knows', city: '', kycType: 0, links: [] }, 'nowhere'));
  await open('Edit Project', 'Nowhere');
  await press('Next');
  await screen.findByText('Add Location');
  await press('Next');
  await screen.findByText('Add Team');
  expect(await find('Nowhere')).not.toHaveProperty('latitude');
});

test('a map that was moved stays there when the address is found late', async () => {
  await open('Edit Project');
  await type('Address', 'MG Road, Pune');
  const answers = [holdNext('/maps/api/geocode/json'), holdNext('/maps/api/geocode/json')];
  await press('Next');
  await screen.findByText('Add Location');
  await act(async () => shownMap.dragTo?.({ ...shownMap.region!, latitude: 18.6 }));
  answers.forEach((answer) => answer());
  await settle();
  expect(shownMap.region?.latitude).toBe(18.6);
});

test('a member who becomes the admin leaves the members, also when the list of admins failed; only the former admin is off the project', async () => {
  const project = 'Deshmukh Duplex';
  failNext('/api/enterprise/get-team-member', 500);
  await open('Edit Team Member', project);
  const before = await find(project);
  const { teamMembers, projectAdmin } = before;
  const [first] = await screen.findAllByRole('button', { name: /^Remove / });
  const name = String(first.props.accessibilityLabel).replace('Remove ', '');
  const { name: admin } = await act(() => getUserNameById(projectAdmin));
  await press(admin);
  await press(name);
  // Somebody else adds a colleague meanwhile.
  const firm = (await act(() => getTeamMembers(before.userId))).data!.data!.map(({ memberId }) => memberId);
  const colleague = firm.find((id) => ![...teamMembers, projectAdmin].includes(id))!;
  await act(() => editTeamMembers(before, [...teamMembers, colleague]));
  await failToFinish('/api/projects/edit-project');
  await press('Finish');
  expect(await screen.findByText('Project Updated Successfully')).toBeOnTheScreen();
  const after = await find(project);
  expect(teamMembers).toContain(after.projectAdmin);
  expect(after.teamMembers).toEqual([...teamMembers.filter((id) => id !== after.projectAdmin), colleague]);
  // Wait for the notifications that the app still sends.
  await settle();
  expect(outbox().filter(({ subject }) => subject === `${project}: team changed`)).toMatchObject([{ to: [people.manager] }]);
});

test('unsaved edits are there after the system ended the app, but none that were saved or discarded', async () => {
  await open('Edit Project');
  const { _id } = await iyer();
  await type('First Name', 'Ila');
  await type('Address', '3 Church Street');
  await act(() => editLocation(_id, { city: 'Nashik' }));
  await restartApp();
  await choose('Edit Project');
  expect(screen.getByLabelText('First Name')).toHaveDisplayValue('Ila');
  expect(screen.getByLabelText('City')).toHaveDisplayValue('Nashik');
  await press('Next');
  await screen.findByText('Add Location');
  await press('Next');
  const rows = async (name: RegExp) => (await screen.findAllByRole('button', { name })).map((row): string => row.props.accessibilityLabel);
  const [removed] = await rows(/^Remove /);
  await press(removed);
  await act(() => editLocation(_id, { location: '5 Church Street' }));

  await restartApp();
  await choose('Edit Project');
  expect(screen.getByLabelText('Address')).toHaveDisplayValue('5 Church Street');
  await press('Go back');
  await press('YES');
  await choose('Edit Team Member');
  expect(await rows(/^Remove /)).toContain(removed);
  await press(removed);
  const [added] = (await rows(/^\+ Add /)).filter((row) => row !== removed.replace('Remove', '+ Add'));
  const before = await iyer();
  const firm = (await act(() => getTeamMembers(before.userId))).data!.data!;
  const idOf = (row: string) => firm.find(({ memberName }) => row.endsWith(` ${memberName}`))!.memberId;
  await act(() => editTeamMembers(before, [...before.teamMembers, idOf(added)]));

  await restartApp();
  await choose('Edit Team Member');
  expect(await rows(/^Remove /)).toContain(added.replace('+ Add', 'Remove'));
  expect(await rows(/^\+ Add /)).toContain(removed.replace('Remove', '+ Add'));
  await press('Finish');
  await screen.findByText('Project Updated Successfully');
  const { teamMembers } = await iyer();
  expect(teamMembers).toContain(idOf(added));
  expect(teamMembers).not.toContain(idOf(removed));
  await settle();
});
