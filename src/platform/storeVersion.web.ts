import Constants from 'expo-constants';
import { compareWithStore } from './storeListing';

export const checkVersion = () => compareWithStore(Constants.expoConfig?.version ?? '0');

/** Reloads the page, which then is the latest version. */
export const openStore = async () => window.location.reload();
