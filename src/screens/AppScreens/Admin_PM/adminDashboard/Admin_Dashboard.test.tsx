import { act, screen, waitFor, within } from '@testing-library/react-native';
import { giveRights } from '@/backend/testing';
import { navigationRef } from '@/navigation/navigationRef';
import { device, pressBackKey } from '@/platform/backKey.fake';
import { storage } from '@/platform/storage';
import { getState, getStore } from '@/store';
import { getUnreadMessagesCount } from '@/store/chat/actions';
import { setNotiCount } from '@/store/loader/actions';
import { failNext, goTo, holdNext, leaveAndReturn, openApp, people, press, settle, signInAs } from '@/testing/app';

const FEATURES = '/user/get-features-list';

async function openHome(email: string) {
  const user = await signInAs(email);
  await openApp();
  await screen.findByRole('tab', { name: 'Home', includeHiddenElements: true });
  return user;
}

const back = () => act(async () => void pressBackKey());
const route = () => navigationRef.getCurrentRoute();
const selected = () => screen.getAllByRole('tab', { selected: true }).map(({ props }) => props.accessibilityLabel as string);

const TOOLS = ['Files', 'Accounts', 'Quotation', 'MOM', 'PO', 'Timelines', 'Reports', 'Leads'];

test.each([
  [people.owner, ['Activity', 'Projects', 'Leads'], TOOLS],
  [people.engineer, ['Activity', 'Projects'], ['Files', 'MOM', 'PO', 'Timelines', 'Reports']],
])('%s finds what they may use, also when the answer is late', async (email, tabs, tools) => {
  const release = holdNext(FEATURES);
  await openHome(email);
  const shown = (names: string[], role: string) => names.filter((name) => screen.queryByRole(role, { name }));
  expect(shown(['Activity', 'Projects', 'Leads'], 'tab')).toEqual(['Activity', 'Projects']);
  await press('Tools', 'tab');
  expect(shown(TOOLS, 'button')).toEqual([]);

  await act(async () => release());
  await screen.findByRole('button', { name: 'Files' });
  expect(shown(TOOLS, 'button')).toEqual(tools);
  await press('Home', 'tab');
  expect(shown(['Activity', 'Projects', 'Leads'], 'tab')).toEqual(tabs);
});

test('what a user may use can be asked for again after a failure', async () => {
  failNext(FEATURES, 500);
  await openHome(people.owner);
  await settle();
  failNext(FEATURES, 500);
  await press('Tools', 'tab');
  await settle();
  await press('Try again');
  expect(await screen.findByRole('button', { name: 'Accounts' })).toBeOnTheScreen();
  await press('Profile menu');
  expect(await screen.findByRole('button', { name: 'Company Setting' })).toBeOnTheScreen();
});

test('the leads come back without a restart when the app started on a bad connection', async () => {
  failNext(FEATURES, 500);
  await openHome(people.owner);
  await settle();
  expect(screen.queryByRole('tab', { name: 'Leads' })).toBeNull();
  await press('Task', 'tab');
  await press('Home', 'tab');
  expect(await screen.findByRole('tab', { name: 'Leads' })).toBeOnTheScreen();
});

test('what a role allows counts from when people come back to the home or to the app', async () => {
  const { _id } = await openHome(people.engineer);
  await press('Tools', 'tab');
  await screen.findByRole('button', { name: 'PO' });
  await goTo({ screen: 'MyPermissions' });
  giveRights(_id, 'purchaseOrder');
  await back();
  await waitFor(() => expect(screen.queryByRole('button', { name: 'PO' })).toBeNull());
  await waitFor(() => expect(getState().userInfoReducer.userInfo.data?.rolesAssigned?.purchaseOrder).toEqual({}));

  giveRights(_id, 'purchaseOrder', 'view');
  await leaveAndReturn();
  expect(await screen.findByRole('button', { name: 'PO' })).toBeOnTheScreen();
});

test.each([
  ['PO', 'Project_List', 'po'],
  ['Timelines', 'Select_Project', 'timelines'],
  ['Leads', 'Leads_Home', 'leads'],
])('the tool %s opens %s', async (title, name, cameFrom) => {
  await openHome(people.owner);
  await press('Tools', 'tab');
  await press(title);
  expect(route()).toMatchObject({ name, params: { cameFrom } });
});

test('what waits is counted on the bell and on the chat tab', async () => {
  await openHome(people.owner);
  // The app polls the number of notifications, which would replace the one that this test sets. Without this token it stops
  // polling. An answer can still be on its way, so set the number until the screen shows it.
  await storage.removeItem('@accessTokenDesigner');
  await waitFor(async () => {
    await act(async () => {
      getStore().dispatch(setNotiCount(98765));
      getStore().dispatch(getUnreadMessagesCount(5));
    });
    expect(screen.getByText('98765')).toBeOnTheScreen();
    expect(screen.getByRole('tab', { name: 'Chat, 5 unread' })).toBeOnTheScreen();
  });
  await act(async () => void getStore().dispatch(setNotiCount(0)));
  expect(within(screen.getByRole('button', { name: /^Notifications/ })).queryByText(/\d/)).toBeNull();
});

test('the back key leaves a screen, and at the bottom asks before it closes the app', async () => {
  await openHome(people.owner);
  await press('Tools', 'tab');
  await goTo({ screen: 'MyPermissions' });
  await back();
  expect(route()?.name).toBe('Tools');

  await back();
  expect(screen.getByText('Are you sure you want to Exit?')).toBeOnTheScreen();
  await press('Cancel');
  expect(selected()).toEqual(['Tools']);
  expect(device.closed).toBe(false);
  await back();
  await press('YES');
  expect(device.closed).toBe(true);
});

test('the create button leaves the tab as it is; navigation selects one', async () => {
  await openHome(people.owner);
  await press('Tools', 'tab');
  await press('Create');
  expect(await screen.findByText('Add New')).toBeOnTheScreen();
  expect(route()?.name).toBe('Tools');
  await back();
  await goTo({ screen: 'Admin_PMHome', params: { screen: 'Task' } });
  expect(route()?.name).toBe('Project View');
});

describe('the walkthrough', () => {
  const START = '/user/edit-user-details';
  const started = () => getState().userInfoReducer.userInfo.data?.getStarted;

  test('comes back until it is recorded as seen, then never again', async () => {
    failNext(START, 500);
    await openHome(people.firstLogin);
    await press('Next');
    await press('Next');
    await press('Skip');
    expect(screen.queryByRole('button', { name: 'Next' })).toBeNull();
    expect(started()).toBe(false);

    screen.unmount();
    await openHome(people.firstLogin);
    for (let step = 1; step < 6; step++) await press('Next');
    expect(screen.queryByText('Skip')).toBeNull();
    await press('Finish');
    await waitFor(() => expect(started()).toBe(true));

    screen.unmount();
    await openHome(people.firstLogin);
    expect(screen.queryByRole('button', { name: 'Next' })).toBeNull();
  });

  test('is for those alone who have not seen it', async () => {
    const { getStarted } = await openHome(people.engineer);
    expect(getStarted).not.toBe(false);
    expect(screen.queryByRole('button', { name: 'Next' })).toBeNull();
  });
});

describe('the profile menu', () => {
  test('offers what the user may do', async () => {
    await openHome(people.engineer);
    await press('Profile menu');
    expect(await screen.findByText('Arjun Das')).toBeOnTheScreen();
    expect(screen.queryByText('Company Setting')).toBeNull();
    expect(screen.queryByText('Team Management')).toBeNull();
    await press('Attendance');
    expect(route()?.name).toBe('Attendance_Records');
    await back();
    expect(screen.queryByText('Arjun Das')).toBeNull();
  });

  test('signs out when confirmed, and the next person finds their own', async () => {
    const { accessToken, _id } = await openHome(people.owner);
    await press('Profile menu');
    await press('Logout');
    await press('Cancel');
    expect(route()?.name).toBe('Activity');

    const requests = jest.spyOn(globalThis, 'fetch');
    await press('Profile menu');
    await press('Logout');
    await press('Confirm');
    await waitFor(() => expect(route()?.name).toBe('Login'));
    const [, told] = requests.mock.calls.find(([address]) => String(address).endsWith(`delete-fcm-token?userId=${_id}`))!;
    expect(told?.headers).toMatchObject({ Authorization: `Bearer ${accessToken}` });
    expect(getState().userInfoReducer.userInfo).toEqual({});
    requests.mockRestore();

    await signInAs(people.engineer);
    await goTo({ screen: 'Admin_PMHome' });
    await press('Profile menu');
    expect(await screen.findByText('Arjun Das')).toBeOnTheScreen();
    expect(screen.queryByText('Company Setting')).toBeNull();
  });
});
