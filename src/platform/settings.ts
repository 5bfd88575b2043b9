import Constants from 'expo-constants';
import type { settings as configured } from '../../app.config';

/** The app's settings. `serverAddress` is the address of the services. `bases` can name other addresses for parts of them. */
export type AppSettings = typeof configured;

const given = Constants.expoConfig?.extra as AppSettings;

// Without an address the app looks for the services on its own device, which works in an iPhone's simulator.
export const settings: AppSettings = { ...given, serverAddress: given.serverAddress || 'http://localhost:4000' };
