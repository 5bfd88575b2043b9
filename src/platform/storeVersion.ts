import { applicationId, nativeApplicationVersion } from 'expo-application';
import { Platform } from 'react-native';
import { openAddress } from './openAddress';
import { settings } from './settings';
import { compareWith, type VersionCheck } from './storeListing';

export type { VersionCheck } from './storeListing';

// Where the app can't open the store, nobody could get a newer version.
const canUpdate = ({ address, appStoreId }: typeof settings.store) => Boolean(address && (Platform.OS !== 'ios' || appStoreId));

/** Asks the store whether it has a newer version. Rejects if the store names none. */
export async function checkVersion(): Promise<VersionCheck> {
  const installed = nativeApplicationVersion ?? '0';
  return canUpdate(settings.store) ? compareWith(settings.store.address, installed) : { isNeeded: false, latestVersion: installed };
}

function listing(): string {
  const { appStoreId, appStoreName } = settings.store;
  if (Platform.OS !== 'ios') return `https://play.google.com/store/apps/details?id=${applicationId}`;
  return `https://apps.apple.com/app/${appStoreName.toLowerCase().replaceAll(' ', '-')}/id${appStoreId}`;
}

/** Opens the app's page in the store. */
export async function openStore(): Promise<void> {
  await openAddress(listing()).catch(() => undefined);
}
