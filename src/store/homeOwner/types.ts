import type { AnyRecord } from '../records';

export type HomeOwnerState = {
  homeOwnerEmail: string;
  /** In memory only. */
  homeOwnerPassword: string;
  clientId: string;
  membersList: AnyRecord[];
  footerTab: string;
  passwordChangeToast: boolean;
};
