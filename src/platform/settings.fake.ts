import { settings as configured } from '../../app.config';
import type { AppSettings } from './settings';

export const settings: AppSettings = {
  ...configured,
  serverAddress: process.env.TEST_SERVER ?? 'http://127.0.0.1:9',
};
