import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { outbox, signIn } from '@/backend/testing';
import { deleteProject, editLocation, getActiveProjects, getSearchProjectsFunction } from '@/domain/projects/requests';
import type { ProjectStatus } from '@/domain/projects/types';
import { navigationRef } from '@/navigation/navigationRef';
import { pressBackKey } from '@/platform/backKey.fake';
import { signedInUserId } from '@/services/signedInUser';
import { failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, settle } from '@/testing/app';

// The first project in the list, by its options button: the home screen shows names of projects too.
const FIRST = { name: 'Options of Iyer Residence' };
const subjects = () => outbox().map(({ subject }) => subject);
// The request for the list. Without the query it would also match the one for the search.
const LIST = '/api/projects/get-all-projects-app?filter=2';

async function openList() {
  await openStaffRoute('Admin_PMHome');
  await fireEvent.press(await screen.findByRole('tab', { name: 'Projects' }));
  await screen.findByRole('button', FIRST);
}

async function openOptions(project: string) {
  await fireEvent.press(await screen.findByRole('button', { name: `Options of ${project}` }));
  await screen.findByRole('header', { name: project });
}

function findList() {
  let list = screen.getByRole('button', FIRST);
  while (!list.props.refreshControl) list = list.parent!;
  return list;
}

/** Scrolls the list to its end. The test has to pass the sizes, since nothing measures them here. */
async function scrollDown(height = 2400) {
  const list = findList();
  const size = { width: 400, height: 800 };
  await fireEvent(list, 'layout', { nativeEvent: { layout: { x: 0, y: 0, ...size } } });
  await fireEvent(list, 'contentSizeChange', 400, height);
  const contentOffset = { x: 0, y: height - size.height };
  await fireEvent.scroll(list, { nativeEvent: { contentOffset, contentSize: { width: 400, height }, layoutMeasurement: size } });
}

const pull = () => act(async () => findList().props.refreshControl.props.onRefresh());

const statusOf = (name: string, status: ProjectStatus) =>
  act(async () => (await getSearchProjectsFunction('', name, status)).data?.length);

test('pages through the projects, and starts anew with another chip', async () => {
  await openList();
  const { data: active = [] } = await act(() => getActiveProjects(signedInUserId() ?? ''));
  expect(active.length).toBeGreaterThan(20);
  const last = active.at(-1)!.name;
  expect(screen.queryByText(last)).toBeNull();
  // Another screen covers the list, which then has no height. That must not load the next page.
  await fireEvent(findList(), 'contentSizeChange', 0, 0);
  await settle();

  failNext(LIST, 500);
  await scrollDown();
  await fireEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  expect(await screen.findByText(last)).toBeOnTheScreen();

  // No project of the old chip stays in the new chip's list.
  failNext(LIST, 500);
  await fireEvent.press(screen.getByRole('tab', { name: 'Inactive' }));
  await screen.findByRole('button', { name: 'Try again' });
  expect(screen.queryByRole('button', FIRST)).toBeNull();
  await press('Try again');
  await fireEvent.press((await screen.findAllByRole('button', { name: /^Options of/ }))[0]);
  await screen.findByText('Delete Project');
  const options = ['Edit Project', 'Edit Team Member', 'Invite Client', 'Mark As Active', 'Mark As Inactive', 'Mark As Completed'];
  expect(options.filter((label) => screen.queryByText(label))).toEqual(['Mark As Active', 'Mark As Completed']);
});

test('a list that was read to its end starts anew with one page', async () => {
  await openList();
  const { data: active = [] } = await act(() => getActiveProjects(signedInUserId() ?? ''));
  await scrollDown();
  await screen.findByText(active.at(-1)!.name);
  await scrollDown(4400);

  failNext(`${LIST}&skip=2`, 500);
  await pull();
  await waitFor(() => expect(screen.queryByText(active.at(-1)!.name)).toBeNull());
  await settle();
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
  await scrollDown();
  expect(await screen.findByRole('button', { name: 'Try again' })).toBeOnTheScreen();
});

test('who comes back from a project finds the list where it was, and what has changed in it', async () => {
  await openList();
  const { data: active = [] } = await act(() => getActiveProjects(signedInUserId() ?? ''));
  await scrollDown();
  const last = active.at(-1)!;
  await screen.findByText(last.name);

  await goTo({ screen: 'Project_Home', params: { projectId: last._id, featuresList: [] } });
  await act(() => editLocation(last._id, { name: 'Renamed meanwhile' }));
  const release = holdNext(LIST);
  await act(async () => navigationRef.goBack());
  await settle();
  expect(screen.getByText(last.name)).toBeOnTheScreen();
  release();
  expect(await screen.findByText('Renamed meanwhile')).toBeOnTheScreen();
});

test('who may not change projects is offered no change of them', async () => {
  await openStaffRoute('Admin_PMHome', undefined, people.engineer);
  await press('Projects', 'tab');
  expect(await screen.findAllByText(/^Last Updated on/)).not.toHaveLength(0);
  expect(screen.queryByRole('button', { name: /^Options of/ })).toBeNull();
});

test('projects that could not be counted are all there', async () => {
  failNext('/api/projects/get-project-count', 500);
  await openList();
  const { data: active = [] } = await act(() => getActiveProjects(signedInUserId() ?? ''));
  await scrollDown();
  expect(await screen.findByText(active.at(-1)!.name)).toBeOnTheScreen();
});

test('a project changes its status only when the service agrees, and its people are told', async () => {
  await openList();
  const mark = async () => {
    await openOptions('Deshmukh Duplex');
    await press('Mark As Completed');
    expect(await screen.findByText('Are you sure want to Mark "Deshmukh Duplex" as Completed ?')).toBeOnTheScreen();
  };

  await mark();
  await press('Cancel');
  await mark();
  failNext('/api/projects/edit-status', 500);
  await press('Confirm');
  await settle();
  expect(screen.queryByText('Project Marked as Completed Successfully')).toBeNull();
  expect(await statusOf('Deshmukh Duplex', 1)).toBe(1);

  await mark();
  await press('Confirm');
  expect(await screen.findByText('Project Marked as Completed Successfully')).toBeOnTheScreen();
  expect(screen.queryByText('Deshmukh Duplex')).toBeNull();
  expect(await statusOf('Deshmukh Duplex', 3)).toBe(1);
  await waitFor(() => expect(subjects().filter((subject) => subject === 'Deshmukh Duplex: Completed')).toHaveLength(1));
});

test('a project that somebody has deleted meanwhile leaves the list', async () => {
  await openList();
  await openOptions('Fernandes Villa');
  const { data } = await act(() => getSearchProjectsFunction('', 'Fernandes Villa', 1));
  await act(() => deleteProject(data![0]._id));
  await press('Edit Project');
  expect(await screen.findByText('Somebody has deleted this meanwhile')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Fernandes Villa')).toBeNull());
});

test('a project that loads for editing gives way to another once its options are closed', async () => {
  await openList();
  await openOptions('Iyer Residence');
  const answer = holdNext('/api/projects/getProjects');
  await press('Edit Project');
  await act(async () => void pressBackKey());
  await waitFor(() => expect(screen.queryByText('Edit Project')).toBeNull());

  await openOptions('Northlight Studio Office');
  await press('Edit Project');
  expect(await screen.findByDisplayValue('Northlight Studio Office')).toBeOnTheScreen();
  answer();
  await settle();
  expect(screen.getByDisplayValue('Northlight Studio Office')).toBeOnTheScreen();
});

test('the people of a deleted project are still told', async () => {
  await openList();
  await openOptions('Banyan Dental Clinic');
  await press('Delete Project');
  await press('Confirm');
  expect(await screen.findByText('Project Successfully Deleted')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Banyan Dental Clinic')).toBeNull());
  await waitFor(() => expect(subjects()).toContain('Deleted: Banyan Dental Clinic'));
  expect(outbox().find(({ subject }) => subject === 'Deleted: Banyan Dental Clinic')?.to.length).toBeGreaterThan(3);
});

async function invite(project: string, email: string) {
  await openOptions(project);
  await press('Invite Client');
  await screen.findByText(email);
  await press('Invite');
}

test('a client is invited once, however often the button is pressed', async () => {
  await openList();
  failNext('/api/projects/invite-client', 500);
  await invite('Iyer Residence', people.client);
  expect(await screen.findByText('Something Went Wrong! Try Later!')).toBeOnTheScreen();
  const release = holdNext('/api/projects/invite-client');
  await invite('Iyer Residence', people.client);
  await fireEvent.press(screen.getByRole('button', { name: 'Invite' }));
  release();
  expect(await screen.findByText('Client Invited Successfully')).toBeOnTheScreen();
  await settle();
  expect(subjects().filter((subject) => subject === 'Iyer Residence: follow your project')).toHaveLength(1);
});

test('an invitation whose answer was lost stays valid when the client of another project is invited', async () => {
  await openList();
  loseNext('/api/projects/invite-client');
  await invite('Reddy Penthouse', 'karthik.reddy@clients.example');
  expect(await screen.findByText('Something Went Wrong! Try Later!')).toBeOnTheScreen();
  await invite('Northlight Studio Office', 'samir.kulkarni@clients.example');
  expect(await screen.findByText('Client Invited Successfully')).toBeOnTheScreen();
  const { html } = outbox().find(({ subject }) => subject === 'Reddy Penthouse: follow your project')!;
  const [, password] = /password <b>(.+?)</.exec(html) ?? [];
  expect(await signIn('karthik.reddy@clients.example', password)).toMatchObject({ status: 200 });
});
