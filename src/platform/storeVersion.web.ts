import Constants from 'expo-constants';
import { compareWithStore } from './storeListing';

export const checkVersion = () => compareWithStore(Constants.expoConfig?.version ?? '0');

/** Loaded anew, the page is the latest version. */
export const openStore = async () => window.location.reload();
