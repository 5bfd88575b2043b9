import { screen, waitFor } from '@testing-library/react-native';
import { failNext, openStaffRoute, passTime, press } from '@/testing/app';
import { DAY, dayOf } from './days';

test('an age on the screen grows without new data, and becomes a date on the next day', async () => {
  // Start at tomorrow's noon: shortly before midnight the next day would begin too early.
  passTime(dayOf(new Date()) + 1.5 * DAY - Date.now());
  const notice = { _id: 'n', notification: 'The tiles have arrived', featureName: 'task', createdAt: new Date().toISOString(), readedBy: [] };
  failNext('/api/notifications/get-notifications', 200, [notice]);
  await openStaffRoute('Notification', { featuresList: [] });
  expect(await screen.findByText('a few seconds')).toBeOnTheScreen();
  passTime(10 * 60_000);
  expect(await screen.findByText('10 minutes')).toBeOnTheScreen();
  passTime(DAY);
  expect(await screen.findByText(/^\d\d-\d\d-\d{4}$/)).toBeOnTheScreen();
});

test('a project grows older past midnight, while its list stays open', async () => {
  await openStaffRoute('Admin_PMHome');
  await press('Projects', 'tab');
  const AGE = /^Ongoing for \d+ Days$/;
  await screen.findAllByText(AGE);
  const oldest = () => Math.max(...screen.getAllByText(AGE).map(({ props }) => Number.parseInt(String(props.children).slice(12), 10)));
  const before = oldest();
  passTime(DAY);
  await waitFor(() => expect(oldest()).toBe(before + 1));
});
