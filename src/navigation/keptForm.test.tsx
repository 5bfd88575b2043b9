import { act, screen, waitFor } from '@testing-library/react-native';
import { setConnection } from '@/platform/connectivity.fake';
import { storedInOtherTab } from '@/platform/otherTabs.fake';
import { storage } from '@/platform/storage';
import { goTo, openStaffRoute, people, press, restartApp, type } from '@/testing/app';

const stored = async () => JSON.parse((await storage.getItem('unsentForms')) ?? '{}') as Record<string, object>;

test('a form opens as a new one where what was kept of it can no longer be drawn', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const { _id } = await openStaffRoute('addOutsideIssue', undefined, people.engineer);
  await storage.setItem('unsentForms', JSON.stringify({ [`${_id} issue`]: { name: 'Crack', points: { of: 'an older version' } } }));
  await restartApp();
  await goTo({ screen: 'addOutsideIssue', params: undefined });
  await press('Try again');
  expect(await screen.findByText('Select Issue')).toBeOnTheScreen();
});

test('tabs of a browser keep what is typed in the others, and forget what these have sent', async () => {
  const { _id } = await openStaffRoute('addOutsideIssue', undefined, people.engineer);
  const [issue, profile] = [`${_id} issue`, `${_id} profile`];
  const storeInOtherTab = (forms: object) =>
    act(async () => {
      await storage.setItem('unsentForms', JSON.stringify(forms));
      storedInOtherTab('unsentForms');
    });
  await storeInOtherTab({ [issue]: { name: 'Cra' } });
  await press('Go back');
  await goTo({ screen: 'addOutsideIssue' });
  expect(await screen.findByLabelText('Issue Name')).toHaveDisplayValue('Cra');
  await type('Issue Name', 'Crack');
  await storeInOtherTab({ ...(await stored()), [profile]: { edits: { address: '3 Church Street' } } });
  await type('Issue Name', 'Crack in the wall');
  await waitFor(async () => expect(await stored()).toMatchObject({ [issue]: { name: 'Crack in the wall' }, [profile]: {} }));

  const { [profile]: _saved, ...others } = await stored();
  await storeInOtherTab(others);
  await goTo({ screen: 'Profile' });
  expect(await screen.findByLabelText('Address')).not.toHaveDisplayValue('3 Church Street');
  expect(await stored()).not.toHaveProperty([profile]);
});

test('a screen that also shows a record needs a connection until the user has changed something', async () => {
  await openStaffRoute('Profile', undefined, people.engineer);
  await press(/Edit/);
  await act(async () => setConnection(false));
  expect(screen.getByText('No Internet Connection')).toBeOnTheScreen();
  await act(async () => setConnection(true));
  await type('Address', '3 Church Street');
  await act(async () => setConnection(false));
  expect(screen.queryByText('No Internet Connection')).toBeNull();
  await act(async () => setConnection(true));
});
