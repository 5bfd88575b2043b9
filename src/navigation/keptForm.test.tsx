import { screen } from '@testing-library/react-native';
import { storage } from '@/platform/storage';
import { goTo, openStaffRoute, people, press, restartApp } from '@/testing/app';

test('a form opens as a new one where what was kept of it can no longer be drawn', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const { _id } = await openStaffRoute('addOutsideIssue', undefined, people.engineer);
  await storage.setItem('unsentForms', JSON.stringify({ [`${_id} issue`]: { name: 'Crack', points: { of: 'an older version' } } }));
  await restartApp();
  await goTo({ screen: 'addOutsideIssue', params: undefined });
  await press('Try again');
  expect(await screen.findByText('Select Issue')).toBeOnTheScreen();
});
