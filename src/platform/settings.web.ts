import Constants from 'expo-constants';
import type { AppSettings } from './settings';

const given = Constants.expoConfig?.extra as AppSettings;
// The page that scripts/look.ts opens comes from the bundler, not from the services.
const named = __DEV__ ? new URLSearchParams(window.location.search).get('services') : null;

export const settings: AppSettings = { ...given, serverAddress: named || given.serverAddress || window.location.origin };
