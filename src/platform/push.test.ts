import { getPermissionsAsync, requestPermissionsAsync } from 'expo-notifications';
import { Platform } from 'react-native';
import { askForPush } from './push';
import { storage } from './storage';

jest.mock('./storage', () => jest.requireActual('./storage.fake'));
jest.mock('expo-notifications');

beforeEach(() => void jest.replaceProperty(Platform, 'OS', 'android'));

test('whoever refuses push messages is not asked again, and can still allow them in the phone’s settings', async () => {
  const answer = (granted: boolean) => ({ granted }) as Awaited<ReturnType<typeof getPermissionsAsync>>;
  jest.mocked(requestPermissionsAsync).mockResolvedValue(answer(false));
  jest.mocked(getPermissionsAsync).mockResolvedValue(answer(false));
  expect([await askForPush(), await askForPush()]).toEqual([false, false]);
  expect(requestPermissionsAsync).toHaveBeenCalledTimes(1);
  jest.mocked(getPermissionsAsync).mockResolvedValue(answer(true));
  expect(await askForPush()).toBe(true);
});

test('somebody with a new phone is asked, though the files of their old one can’t be read there', async () => {
  jest.spyOn(storage, 'getItem').mockRejectedValue(new Error('Not decrypted'));
  jest.mocked(requestPermissionsAsync).mockResolvedValue({ granted: true } as Awaited<ReturnType<typeof requestPermissionsAsync>>);
  for (const phone of ['android', 'ios'] as const) {
    jest.replaceProperty(Platform, 'OS', phone);
    expect(await askForPush()).toBe(true);
  }
});
