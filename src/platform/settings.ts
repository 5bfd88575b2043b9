import Constants from 'expo-constants';
import type { settings as configured } from '../../app.config';

/** `serverAddress` is where the services are; the ten bases are this one unless set on their own. */
export type AppSettings = typeof configured;

const given = Constants.expoConfig?.extra as AppSettings;

// Without an address the app looks for the services on its own device: an iPhone's simulator finds them there.
export const settings: AppSettings = { ...given, serverAddress: given.serverAddress || 'http://localhost:4000' };
