import { createContext } from 'react';

/** Where a screen that sends the user to the task tab wants them to land. */
export type RedirectInfo = {
  bottomTab: string;
  screen: string;
  topTab: string;
  subTab: string;
  id: string;
  group: string;
};

export type FeatureRedirect = {
  redirectInfo: RedirectInfo;
  setRedirectInfo: (info: RedirectInfo) => void;
  resetRedirect: () => void;
};

export const noRedirect: RedirectInfo = { bottomTab: '', screen: '', topTab: '', subTab: '', id: '', group: '' };

export const FeatureRedirectContext = createContext<FeatureRedirect | undefined>(undefined);
