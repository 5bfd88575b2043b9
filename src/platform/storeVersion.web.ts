import Constants from 'expo-constants';
import { settings } from './settings';
import { compareWith, type VersionCheck } from './storeListing';

/** The path at which our services say which version they have. */
const LATEST = '/outside/store/lookup';

const installed = Constants.expoConfig?.version ?? '0';

/** Asks only the services that deliver this page, not the phones' store: reloading the page brings no other version. */
export const checkVersion = async (): Promise<VersionCheck> =>
  settings.serverAddress === window.location.origin ? compareWith(LATEST, installed) : { isNeeded: false, latestVersion: installed };

/** Reloads the page, which then is the latest version. */
export const openStore = async () => window.location.reload();
