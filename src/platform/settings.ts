import Constants from 'expo-constants';

export type AppSettings = {
  /** Address of the services; the ten bases are this one unless set on their own. */
  serverAddress: string;
  bases: Record<string, string>;
};

const given = (Constants.expoConfig?.extra ?? {}) as Partial<AppSettings>;
const developmentHost = Constants.expoConfig?.hostUri?.split(':')[0];

export const settings: AppSettings = {
  serverAddress: given.serverAddress || `http://${developmentHost ?? 'localhost'}:4000`,
  bases: given.bases ?? {},
};
