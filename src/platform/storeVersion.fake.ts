import type { VersionCheck } from './storeListing';

export type { VersionCheck } from './storeListing';

export const device: { store: VersionCheck; storeOpened: number } = {
  store: { isNeeded: false, latestVersion: '1.0.0' },
  storeOpened: 0,
};

export const checkVersion = async () => device.store;
export async function openStore() {
  device.storeOpened++;
}
