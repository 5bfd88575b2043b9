import { act, screen, waitFor } from '@testing-library/react-native';
import { editLocation, getSearchProjectsFunction } from '@/domain/projects/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { pressBackKey } from '@/platform/backKey.fake';
import { failNext, holdNext, openApp, people, press, signInAs, type } from '@/testing/app';

const route = () => navigationRef.getCurrentRoute();
const goBack = () => act(async () => navigationRef.goBack());

async function openSheet() {
  await signInAs(people.owner);
  await openApp();
  await press('Create');
}

test.each([
  ['Lead', 'Add_Lead', { addNewLead: true, leadDetails: [] }],
  ['Notes', 'CreateMoms', { projectId: '', moms: [], type: 'Notes', cameFrom: 'Footer' }],
  ['MOM', 'CreateMoms', { projectId: '', moms: [], type: 'Minutes', cameFrom: 'Footer' }],
  ['Issue', 'addOutsideIssue', undefined],
])('%s opens its screen once the sheet has closed', async (tile, name, params) => {
  await openSheet();
  await press(tile);
  await waitFor(() => expect(route()).toMatchObject({ name, params }));
  expect(screen.queryByText('Add New', { includeHiddenElements: true })).toBeNull();
});

test('who may not create projects is not offered to', async () => {
  await signInAs(people.engineer);
  await openApp();
  await press('Create');
  expect(await screen.findByRole('button', { name: 'Lead' })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Project' })).toBeNull();
});

test('a task is made in a project or in the project of a lead', async () => {
  await openSheet();
  await press('Task');
  await type('Search Projects', ' RESID');
  await press('Mehta Residence');
  await waitFor(() => expect(route()).toMatchObject({ name: 'Create_Task_V2', params: { projectName: 'Mehta Residence' } }));

  await goBack();
  await press('Create');
  await press('Task');
  // The home behind the sheet also has a tab named "Leads", so wait for the sheet first.
  await screen.findByLabelText('Search Projects');
  await press('Leads', 'tab');
  // This lead is loaded, but has no project yet.
  expect(screen.queryByRole('button', { name: 'Aarav Bansal' })).toBeNull();
  await press('Rohan Iyer');
  await waitFor(() => expect(route()?.params).toMatchObject({ projectName: 'Rohan Iyer', projectId: expect.stringMatching(/./) }));
});

test('what is typed stays when the fresh list arrives, and narrows no other picker', async () => {
  await openSheet();
  const release = holdNext('/api/projects/get-active-projects');
  await press('Material Request');
  await type('Search Projects', ' mehta ');
  await act(async () => release());
  await waitFor(() => expect(screen.getByLabelText('Search Projects')).toHaveDisplayValue(' mehta '));
  expect(screen.queryByRole('button', { name: 'Iyer Residence' })).toBeNull();
  await press('Close');

  await press('Create');
  await press('RFI');
  await press('Iyer Residence');
  await waitFor(() => expect(route()).toMatchObject({ name: 'CreateRfi', params: { projectName: 'Iyer Residence' } }));
});

test('an RFI can be made in a project that is newer than the list', async () => {
  await openSheet();
  const { data } = await act(() => getSearchProjectsFunction('', 'Deshmukh Duplex', 1));
  await act(() => editLocation(data![0]._id, { name: 'Deshmukh Villa' }));
  await press('RFI');
  expect(await screen.findByRole('button', { name: 'Deshmukh Villa' })).toBeOnTheScreen();
});

test('a project is new or comes from a lead', async () => {
  await openSheet();
  await press('Project');
  failNext('/user/newleads', 500);
  await press('Existing Lead');
  // An answer without a list counts as failed too.
  failNext('/user/newleads', 200, {});
  await press('Try again');
  await press('Try again');
  expect(await screen.findByRole('button', { name: 'Aarav Bansal' })).toBeOnTheScreen();
  await act(async () => void pressBackKey());

  await press('Create');
  await press('Project');
  await press('Existing Lead');
  await type('Search leads', 'aarav ');
  await press('Aarav Bansal');
  await waitFor(() =>
    expect(route()).toMatchObject({
      name: 'Create_Project',
      params: { cameFrom: 'existingLead', existingLead: { name: 'Aarav Bansal' } },
    }),
  );

  await goBack();
  await press('Create');
  await press('Project');
  await press('New project');
  await waitFor(() => expect(route()).toMatchObject({ name: 'Create_Project', params: undefined }));
});

test('the daily report asks for the tasks first', async () => {
  await openSheet();
  await press('Create Progress Report');
  await press('No I haven’t, Update Tasks');
  await waitFor(() => expect(route()?.name).toBe('SelectProjectsToUpdateTasksScreen'));
});
