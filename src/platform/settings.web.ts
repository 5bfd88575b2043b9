import Constants from 'expo-constants';
import type { AppSettings } from './settings';

const given = Constants.expoConfig?.extra as AppSettings;
// scripts/look.ts loads the page from the bundler, so it names the address of the services in the page's URL.
const named = __DEV__ ? new URLSearchParams(window.location.search).get('services') : null;

export const settings: AppSettings = { ...given, serverAddress: named || given.serverAddress || window.location.origin };
