import Constants from 'expo-constants';
import { compareWithStore } from './storeListing';

export const checkVersion = () => compareWithStore(Constants.expoConfig?.version ?? '0');

/** Opened anew, the page is the latest version. */
export const getStoreAddress = async () => window.location.href;
