import { applicationId, nativeApplicationVersion } from 'expo-application';
import { Platform } from 'react-native';
import { openAddress } from './openAddress';
import { settings } from './settings';
import { compareWith, LATEST } from './storeListing';

export type { VersionCheck } from './storeListing';

/** Asks the store whether it has a newer version. Rejects if the store names none. */
export const checkVersion = () => compareWith(settings.store.address || `${settings.serverAddress}${LATEST}`, nativeApplicationVersion ?? '0');

function listing(): string {
  const { appStoreId, appStoreName } = settings.store;
  if (Platform.OS !== 'ios') return `https://play.google.com/store/apps/details?id=${applicationId}`;
  if (!appStoreId) throw new Error('The setting APP_STORE_ID is missing');
  return `https://apps.apple.com/app/${appStoreName.toLowerCase().replaceAll(' ', '-')}/id${appStoreId}`;
}

/** Opens the app's page in the store. Rejects on iPhones if the setting APP_STORE_ID is missing. */
export async function openStore(): Promise<void> {
  await openAddress(listing()).catch(() => undefined);
}
