import { isNewer, readVersion } from '@/platform/storeListing';
import { settings } from './settings';
import { checkVersion } from './storeVersion';

jest.mock('./settings', () => jest.requireActual('./settings.fake'));
jest.mock('expo-application', () => ({ nativeApplicationVersion: '1.0.0' }));

test.each([
  ['1.0.1', '1.0.0', true],
  ['1.10.0', '1.9.9', true],
  ['2.0', '1.9.9', true],
  ['1.0.0', '1.0.0', false],
  ['1.0.0', '1.0', false],
  ['1.9.9', '1.10.0', false],
])('%s is newer than %s: %s', (latest, installed, newer) => expect(isNewer(latest, installed)).toBe(newer));

test('a version is read from a lookup and from a listing page', () => {
  expect(readVersion('{"resultCount":1,"results":[{"version":"2.3.0"}]}')).toBe('2.3.0');
  expect(readVersion('<script>x([null,[[["2.4.1"]],[[[33]]]])</script>')).toBe('2.4.1');
  expect(readVersion('{"resultCount":0,"results":[]}')).toBeUndefined();
  expect(readVersion('<html>Moved</html>')).toBeUndefined();
});

test.each([
  ['the store has a newer version', { address: 'https://store.example/lookup', appStoreId: '1' }, true],
  ['there is no store, though the services have a newer version', {}, false],
  ['the app doesn’t know its page in the store', { address: 'https://store.example/lookup' }, false],
])('an iPhone asks for an update only if its user can get one: %s', async (_, store, isNeeded) => {
  Object.assign(settings.store, { address: '', appStoreId: '' }, store);
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{"results":[{"version":"1.0.1"}]}'));
  expect(await checkVersion()).toMatchObject({ isNeeded });
});
