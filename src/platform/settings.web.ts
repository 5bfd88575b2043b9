import Constants from 'expo-constants';
import type { AppSettings } from './settings';

const given = Constants.expoConfig?.extra as AppSettings;

export const settings: AppSettings = { ...given, serverAddress: given.serverAddress || window.location.origin };
