import type { AnyRecord } from '../records';

export type HomeOwnerState = {
  homeOwnerEmail: string;
  /** The app keeps the password in memory only, and never stores it. */
  homeOwnerPassword: string;
  clientId: string;
  membersList: AnyRecord[];
  footerTab: string;
  passwordChangeToast: boolean;
};
