import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import * as requests from '@/domain/dashboard/requests';
import { normalizeBudget } from '@/domain/money/lakhs';
import { navigationRef } from '@/navigation/navigationRef';
import { setConnection } from '@/platform/connectivity.fake';
import { DAY } from '@/services/days';
import type { RequestResult } from '@/services/requests';
import { updateSignedInUser } from '@/services/signedInUser';
import { getState } from '@/store';
import { failNext, goTo, holdNext, leaveAndReturn, openApp, passTime, people, settle, signInAs } from '@/testing/app';

const FEATURES = '/user/get-features-list';
const PROFILE = '/user/profile';
const TASKS = '/api/newdashboard/admin-task-sidebar';
const APPROVALS = '/api/newdashboard/get-admin-pending-approvals';
const ofAttendance = ['/api/enterprise/get-company-settings', '/api/get-existing-attendance', '/api/get-latest-attendance'];
const onFocus = [
  ...ofAttendance,
  '/api/newdashboard/admin-accounts-and-finance',
  '/api/newdashboard/admin-all-task',
  '/api/newdashboard/admin-file-details',
  TASKS,
  APPROVALS,
  FEATURES,
  '/user/newLeadCount',
];

async function openDay(email: string) {
  await signInAs(email);
  await openApp();
  await screen.findByText('Total Files');
}

/** Returns the page that the user can pull down. */
function findPage() {
  let page = screen.getByText('OPEN TASKS');
  while (!page.props.refreshControl) page = page.parent!;
  return page;
}
const pull = () => act(async () => findPage().props.refreshControl.props.onRefresh());

/** Returns the data that the services have now. */
const answer = <T,>(request: () => Promise<RequestResult<T>>) =>
  act(async () => {
    const { data } = await request();
    if (!data) throw new Error('No answer');
    return data;
  });

/** Returns the paths that the app requests during the step, in alphabetical order. */
async function askedDuring(step: () => Promise<unknown>) {
  const asked: string[] = [];
  const real = globalThis.fetch;
  globalThis.fetch = (input, options) => {
    asked.push(new URL(String(input)).pathname);
    return real(input, options);
  };
  await step();
  await settle();
  globalThis.fetch = real;
  return asked.filter((path) => [PROFILE, TASKS, '/user/newleads', ...onFocus].includes(path)).toSorted();
}

test('an engineer finds the own day, without leads and accounts', async () => {
  await openDay(people.engineer);
  expect(await screen.findByRole('button', { name: 'Clock In' })).toBeOnTheScreen();
  const { allTasksCount } = await answer(requests.getTaskCounts);
  expect(await screen.findByText(`Total Tasks: ${allTasksCount}`)).toBeOnTheScreen();
  expect(screen.queryByText('Leads')).toBeNull();
  expect(screen.queryByText('Accounts')).toBeNull();

  const { upcomingTasks = [] } = await answer(() => requests.getTaskList(2));
  await fireEvent.press(screen.getByRole('tab', { name: 'Upcoming' }));
  expect(await screen.findAllByText(upcomingTasks.at(-1)!.taskName!)).not.toHaveLength(0);
  expect(screen.getAllByText('Due Date')).toHaveLength(3);
});

test('the owner finds the whole firm, and no attendance', async () => {
  await openDay(people.owner);
  const { boqValue } = await answer(requests.getAccountsAndFinance);
  expect(await screen.findByText(`₹ ${normalizeBudget(boqValue)}`)).toBeOnTheScreen();
  expect(await screen.findByText(/^Total Leads: [1-9]/)).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Clock In' })).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'View All Tasks' }));
  expect(await screen.findByRole('tab', { name: 'Task', selected: true })).toBeOnTheScreen();
});

test('what cannot be loaded keeps what it showed and can be asked for again, the rest stands', async () => {
  for (const path of [APPROVALS, TASKS, '/user/newLeadCount', '/api/newdashboard/admin-all-task']) failNext(path, 500);
  await openDay(people.owner);
  await waitFor(() => expect(screen.getAllByText('This could not be loaded')).toHaveLength(2));
  expect(screen.queryByText(/^No (task for today|Pending Approvals)$/)).toBeNull();
  expect(await screen.findByText('Total Leads: 0')).toBeOnTheScreen();
  expect(screen.getByText('Total Tasks: ')).toBeOnTheScreen();
  expect(await screen.findByText(/^Approved \([1-9]/)).toBeOnTheScreen();
  for (const retry of await screen.findAllByRole('button', { name: 'Try again' })) await fireEvent.press(retry);
  await waitFor(() => expect(screen.queryByText('This could not be loaded')).toBeNull());
  // Sections without a "Try again" button load again when the user pulls the page down.
  await pull();
  expect(await screen.findByText(/^Total Tasks: [1-9]/)).toBeOnTheScreen();
  expect(await screen.findByText(/^Total Leads: [1-9]/)).toBeOnTheScreen();
});

test('who cannot clock in because the profile is missing asks for it again', async () => {
  await signInAs(people.engineer);
  failNext(PROFILE, 500);
  await openApp();
  expect(await screen.findByText('Attendance could not be loaded')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Clock In' })).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(await screen.findByRole('button', { name: 'Clock In' })).toBeOnTheScreen();
});

test('what a lost connection kept away comes with it, without a press', async () => {
  await signInAs(people.engineer);
  for (const path of [PROFILE, TASKS]) failNext(path);
  await openApp();
  expect(await screen.findByText('Attendance could not be loaded')).toBeOnTheScreen();
  expect(await screen.findByText('This could not be loaded')).toBeOnTheScreen();
  await act(async () => setConnection(false));
  await act(async () => setConnection(true));
  expect(await screen.findByRole('button', { name: 'Clock In' })).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('This could not be loaded')).toBeNull());
});

test('the tasks are those of the chip, also after a late answer or a failed one', async () => {
  await openDay(people.engineer);
  const days = () => screen.getAllByText(/^\d+\/\d\d\/\d{4}$/).map(({ props }) => String(props.children));
  await waitFor(() => expect(days()).toHaveLength(3));
  const today = days();
  const release = holdNext(TASKS);
  await fireEvent.press(screen.getByRole('tab', { name: 'Upcoming' }));
  await fireEvent.press(screen.getByRole('tab', { name: 'Today' }));
  await askedDuring(async () => release());
  expect(days()).toEqual(today);
  failNext(TASKS);
  await fireEvent.press(screen.getByRole('tab', { name: 'Upcoming' }));
  expect(await screen.findByRole('tab', { name: 'Today', selected: true })).toBeOnTheScreen();
  expect(days()).toEqual(today);
  await fireEvent.press(screen.getByRole('tab', { name: 'Upcoming' }));
  await waitFor(() => expect(days()).not.toEqual(today));
});

test.each([
  ['returns to the app', leaveAndReturn],
  ['leaves the app open overnight', async () => {}],
])('who %s finds the tasks of the new day, loaded once', async (_who, spendNight) => {
  await openDay(people.owner);
  const firstOf = async () => (await answer(() => requests.getTaskList(1))).todayTasks?.at(-1)?.taskName ?? '';
  const yesterdays = await firstOf();
  // On some days two tasks have the same name.
  await screen.findAllByText(yesterdays);
  const asked = await askedDuring(async () => {
    passTime(DAY);
    await spendNight();
    await waitFor(() => expect(screen.queryAllByText(yesterdays)).toEqual([]));
  });
  expect(asked.filter((path) => path === TASKS)).toHaveLength(1);
  await screen.findAllByText(await firstOf());
});

test('as the home opens, the tasks, the features and the profile are asked for once, and nothing that the user may not see', async () => {
  await signInAs(people.engineer);
  const asked = await askedDuring(openApp);
  expect(asked.filter((path) => [TASKS, FEATURES, PROFILE].includes(path))).toEqual([TASKS, FEATURES, PROFILE]);
  expect(asked.filter((path) => /lead|accounts/i.test(path))).toEqual([]);
});

test('what the user was allowed since the sign-in shows too', async () => {
  await signInAs(people.owner);
  const { _id } = getState().userInfoReducer.userInfo.data!;
  updateSignedInUser(_id, { isSuperAdmin: false, rolesAssigned: {} });
  await openApp();
  expect(await screen.findByText(/^Total Leads: [1-9]/)).toBeOnTheScreen();
});

test('a return to the tab loads what changes by itself, a pull the tasks and the profile', async () => {
  await openDay(people.manager);
  await screen.findByRole('button', { name: 'Clock In' });
  expect(await askedDuring(() => fireEvent.press(screen.getByRole('tab', { name: 'Projects' })))).toEqual([]);
  expect(await askedDuring(() => fireEvent.press(screen.getByRole('tab', { name: 'Activity' })))).toEqual([]);
  await askedDuring(() => goTo({ screen: 'MyPermissions' }));
  expect(await askedDuring(() => act(async () => navigationRef.goBack()))).toEqual([...onFocus, PROFILE]);

  // A pull loads the tasks and the profile twice, at its start and at its end.
  expect(await askedDuring(pull)).toEqual([...ofAttendance, TASKS, TASKS, PROFILE, PROFILE]);
});
