import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/navigation/navigationRef';
import { device } from '@/platform/push.fake';
import { storage } from '@/platform/storage';
import { failNext, holdNext, openApp, people, press, signInAs } from '@/testing/app';

test('finds a project by its name and opens it', async () => {
  await signInAs(people.owner);
  await openApp();
  await screen.findByRole('tab', { name: 'Activity' });
  expect(screen.queryByRole('button', { name: 'Search' })).toBeNull();

  await press('Projects', 'tab');
  await press('Search');
  const typed = screen.getByLabelText('Search');
  await fireEvent.changeText(typed, 'RESID');
  // The list behind also has a card for each project, but without its status.
  const found = /^Mehta Residence.*In-Progress/;
  expect(await screen.findByRole('button', { name: found })).toBeOnTheScreen();

  await fireEvent.changeText(typed, 'no such project');
  expect(await screen.findByText('No Projects to Show')).toBeOnTheScreen();

  await press('Close search');
  await press('Search');
  expect(screen.queryAllByText('In-Progress')).toHaveLength(0);
  await fireEvent.changeText(screen.getByLabelText('Search'), 'mehta');
  await press(found);
  const staff = navigationRef.getRootState()?.routes[0].state;
  expect(staff?.routes.at(-1)).toMatchObject({ name: 'Project_Home', params: { projectName: 'Mehta Residence' } });
});

test('a search among projects that could not all be loaded says so and loads them', async () => {
  failNext('/api/projects/get-all-projects-app?state=0&filter=0&skip=2');
  await signInAs(people.owner);
  await openApp();
  await press('Projects', 'tab');
  await press('Search');
  await fireEvent.changeText(screen.getByLabelText('Search'), 'no such project');
  await press('Try again');
  expect(await screen.findByText('No Projects to Show')).toBeOnTheScreen();
});

test('a search goes on when the features arrive late and bring another tab', async () => {
  const release = holdNext('/user/get-features-list');
  await signInAs(people.owner);
  await openApp();
  await press('Projects', 'tab');
  await press('Search');
  await fireEvent.changeText(screen.getByLabelText('Search'), 'mehta');
  release();
  await screen.findByRole('tab', { name: 'Leads' });
  expect(await screen.findByRole('button', { name: /^Mehta Residence.*In-Progress/ })).toBeOnTheScreen();
  expect(screen.getByDisplayValue('mehta')).toBeOnTheScreen();
});

test.each([
  ['the stored push token', 'token-7', 1],
  ['nothing without one', null, 0],
])('registers %s', async (_, token, times) => {
  const requests = jest.spyOn(globalThis, 'fetch');
  // With permission the app would store the device's own push token when it starts.
  device.pushAllowed = false;
  if (token) await storage.setItem('FCMToken', token);
  else await storage.removeItem('FCMToken');
  await signInAs(people.owner);
  await openApp();
  const sent = () => requests.mock.calls.filter(([address]) => String(address).endsWith('/add-edit-fcm'));
  const polled = () => requests.mock.calls.filter(([address]) => String(address).includes('get-unread-notification-count'));
  await waitFor(() => expect(polled()).not.toHaveLength(0));
  expect(sent().map(([, options]) => JSON.parse(String(options?.body)).token)).toEqual(Array(times).fill(token));
  requests.mockRestore();
});
