import Constants from 'expo-constants';
import type { AppSettings } from './settings';

const given = (Constants.expoConfig?.extra ?? {}) as Partial<AppSettings>;

export const settings: AppSettings = {
  serverAddress: given.serverAddress || window.location.origin,
  bases: given.bases ?? {},
};
