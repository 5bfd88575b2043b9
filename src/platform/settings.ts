import Constants from 'expo-constants';
import type { settings as configured } from '../../app.config';

/** `serverAddress` is where the services are; the ten bases are this one unless set on their own. */
export type AppSettings = typeof configured;

const given = Constants.expoConfig?.extra as AppSettings;
const developmentHost = Constants.expoConfig?.hostUri?.split(':')[0];

export const settings: AppSettings = {
  ...given,
  serverAddress: given.serverAddress || `http://${developmentHost ?? 'localhost'}:4000`,
};
