import { screen } from '@testing-library/react-native';
import { openApp, openStaffRoute } from '@/testing/app';

test('a person who is not signed in meets the sign-in screen', async () => {
  await openApp();
  expect(await screen.findByText('Login')).toBeOnTheScreen();
});

test('a staff route opens by its name', async () => {
  await openStaffRoute('T&C', { vendorId: '1', screen: 'Terms' });
  expect(await screen.findByText('T&C')).toBeOnTheScreen();
});
