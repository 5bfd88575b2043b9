import type { AppSettings } from './settings';

export const settings: AppSettings = {
  serverAddress: process.env.TEST_SERVER ?? 'http://127.0.0.1:9',
  bases: {},
};
