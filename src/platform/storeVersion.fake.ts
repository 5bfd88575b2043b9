import type { VersionCheck } from './storeListing';

export type { VersionCheck } from './storeListing';

export const device: { store: VersionCheck } = { store: { isNeeded: false, latestVersion: '1.0.0' } };

export const checkVersion = async () => device.store;
export const getStoreAddress = async () => 'https://store.example/app';
