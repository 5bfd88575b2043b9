import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { systemDialog } from '@/components/overlay/systemDialog';
import { navigationRef } from '@/navigation/navigationRef';
import { pressBackKey } from '@/platform/backKey.fake';
import { setConnection } from '@/platform/connectivity.fake';
import { shown } from '@/platform/localNotification.fake';
import { device as messaging, receivePush } from '@/platform/push.fake';
import { storage } from '@/platform/storage.fake';
import { device } from '@/platform/storeVersion.fake';
import { getStore } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import { goTo, openApp, people, signInAs } from '@/testing/app';

beforeEach(() => {
  storage.clear();
  getStore().dispatch(storeUserInfo({}));
  device.store = { isNeeded: false, latestVersion: '1.0.0' };
});

const firstStack = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

describe('the first stack', () => {
  test.each([
    ['the sign-in without a token', undefined, {}, 'LoginStack'],
    ['the staff app', people.owner, {}, 'Admin_PMStack'],
    ['the client portal', people.client, {}, 'Client_Stack'],
    ['the staff app before the client portal', people.owner, { '@accessTokenClient': 'x' }, 'Admin_PMStack'],
    ['the staff app also with an empty token', people.owner, { '@accessTokenDesigner': '' }, 'Admin_PMStack'],
    ['the staff app also when the forms kept on the phone are damaged', people.owner, { unsentForms: '{"half' }, 'Admin_PMStack'],
    ['the sign-in when a token has no user', undefined, { '@accessTokenDesigner': 'x' }, 'LoginStack'],
  ])('is %s', async (_, email, keys, stack) => {
    if (email) await signInAs(email);
    for (const [key, value] of Object.entries(keys)) await storage.setItem(key, value);
    await openApp();
    await waitFor(() => expect(firstStack()).toEqual([stack]));
  });

  test('is the sign-in when the device can not be read', async () => {
    await signInAs(people.owner);
    const reading = jest.spyOn(storage, 'getItem').mockRejectedValue(new Error('locked'));
    await openApp();
    expect(firstStack()).toEqual(['LoginStack']);
    reading.mockRestore();
  });
});

test('a client finds a staff screen alone, with the portal behind it', async () => {
  await signInAs(people.client);
  await openApp();
  await goTo({ screen: 'T&C', params: { vendorId: '1', screen: 'Terms' } });
  const staff = navigationRef.getRootState()?.routes[1];
  expect(staff?.state?.routes.map(({ name }) => name)).toEqual(['T&C']);
  await act(async () => void pressBackKey());
  expect(firstStack()).toEqual(['Client_Stack']);
});

test('a newer version asks for the update until it is there', async () => {
  device.store = { isNeeded: true, latestVersion: '2.3.0' };
  await openApp();
  expect(await screen.findByText('There is a new version(Ver 2.3.0) of this app')).toBeOnTheScreen();
  await act(async () => void pressBackKey());
  await fireEvent.press(screen.getByTestId('backdrop', { includeHiddenElements: true }));
  await fireEvent.press(screen.getByRole('button', { name: 'Update' }));
  expect(device.storeOpened).toBe(1);
  expect(screen.getByText('New Update Available')).toBeOnTheScreen();
});

test('the offline notice comes and goes with the connection', async () => {
  await openApp();
  await act(async () => setConnection(false));
  await act(async () => systemDialog({ title: 'Stored' }));
  expect(screen.queryByText('Stored')).toBeNull();
  await act(async () => setConnection(true));
  await fireEvent.press(screen.getByText('OK'));
  for (const [connected, notices] of [[true, 0], [false, 1], [true, 0], [null, 1], [true, 0]] as const) {
    await act(async () => setConnection(connected));
    expect(screen.queryAllByText('No Internet Connection')).toHaveLength(notices);
  }
});

test('push messages that arrive while the app is open are shown', async () => {
  await openApp();
  receivePush({ notification: { title: 'Site visit', body: 'Tomorrow at nine' } });
  receivePush({ notification: { body: 'Without a title' } });
  receivePush({ notification: { title: 'Without a text', body: '' } });
  receivePush({});
  await waitFor(() =>
    expect(shown).toEqual([
      { title: 'Site visit', body: 'Tomorrow at nine' },
      { title: 'Notification', body: 'Without a title' },
    ]),
  );
});

test('each start keeps the push token, a refused permission the one before', async () => {
  await storage.setItem('FCMToken', 'earlier');
  messaging.pushAllowed = false;
  await openApp();
  expect(await storage.getItem('FCMToken')).toBe('earlier');
  messaging.pushAllowed = true;
  await screen.unmount();
  await openApp();
  expect(await storage.getItem('FCMToken')).toBe(messaging.pushToken);
});
