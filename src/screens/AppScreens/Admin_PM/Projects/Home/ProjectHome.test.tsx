import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { getProject, getSearchProjectsFunction } from '@/domain/projects/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { tabsFor } from '@/navigation/projectTabs';
import { opened } from '@/platform/openAddress.fake';
import { initialsOf } from '@/services/names';
import { getState } from '@/store';
import { failNext, goTo, openStaffRoute, people, press } from '@/testing/app';

async function open(project: string, featuresList: string[], email?: string) {
  await openStaffRoute('Admin_PMHome', undefined, email);
  const { data } = await act(() => getSearchProjectsFunction('', project, 1));
  const { _id: projectId } = data![0];
  await goTo({ screen: 'Project_Home', params: { projectId, featuresList } });
  await screen.findByRole('header', { name: project });
  return projectId;
}

test('tabs follow the features, in their own order', () => {
  const names = (features: string[]) => tabsFor(features).map(({ name }) => name);
  const all = ['mom', 'accounts', 'purchaseOrder', 'quotation', 'taskManager', 'timelines', 'fileManager', 'reports'];
  expect(names(all)).toEqual([
    'Activity', 'Files', 'Timelines', 'Tasks', 'Quotation', 'Purchase Order', 'Accounts', 'MOM', 'Inventory',
  ]);
  expect(names([])).toEqual(['Activity', 'Inventory']);
});

test.each([
  [' Asha  Menon ', 'AM'],
  ['Maria de Souza', 'MdS'],
])('the initials of "%s"', (name, initials) => expect(initialsOf(name)).toBe(initials));

test('opened with its id alone, a project shows all about itself and invites its client', async () => {
  const projectId = await open('Deshmukh Duplex', []);
  expect(getState().LoaderReducer.proID).toBe(projectId);
  expect(await screen.findByRole('tab', { name: 'Tasks' })).toBeOnTheScreen();
  await press('Details');
  const { data: project } = await act(() => getProject(projectId));
  expect(screen.getByText(dayjs(project?.startDate).format('D MMM ,YYYY'))).toBeOnTheScreen();
  await press('Show all members');
  expect(screen.getByText('Team Members')).toBeOnTheScreen();
  await press('Back to the project');

  failNext('/api/projects/invite-client', 500);
  await press('Invite Client');
  await press('Invite');
  await waitFor(() => expect(screen.queryByText('Send a invite to')).toBeNull());
  await press('Invite Client');
  await press('Invite');
  await fireEvent.press(await screen.findByRole('button', { name: 'Go to Projects' }));
  expect(await screen.findByText('Invite Pending')).toBeOnTheScreen();

  // The project began without a lead, whose page would also lead to the files that the client sees.
  await press('Open Files');
  await press('View: Internal');
  await press('Client');
  expect(await screen.findByText('Agreement.pdf')).toBeOnTheScreen();
});

test('a project’s page begins an empty mail to the client, and shows the site on the map, whatever its name', async () => {
  await open('Granite & Co. Showroom', []);
  await press('Details');
  await press('Mail');
  expect(opened.at(-1)).toMatch(/^mailto:[^?]+$/);
  await press('Location');
  expect(await (await fetch(opened.at(-1)!)).text()).toContain('>Granite &#38; Co. Showroom Site<');
});

test('a timeline opens to its tasks, and a task to its own screen', async () => {
  await open('Shah Family Apartment', ['timelines'], people.engineer);
  failNext('/api/timelines2/get-project-timeline-tasks', 500);
  await fireEvent.press(screen.getByRole('tab', { name: 'Timelines' }));
  await fireEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  await fireEvent.press(await screen.findByText(/^Site Work/));
  await fireEvent.press((await screen.findAllByText('Timeline'))[0]);
  const { taskData } = getState().TaskManReducer;
  expect(navigationRef.getRootState()?.routes.at(-1)?.state?.routes.at(-1)).toMatchObject({
    name: 'TaskSpecificTab',
    params: { id: taskData?._id, cameFrom: 'My Task', data: { taskType: 'Timeline' } },
  });
});
