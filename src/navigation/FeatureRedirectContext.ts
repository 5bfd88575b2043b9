import { createContext, type Dispatch, type SetStateAction } from 'react';

/** Where a screen that sends the user to the task tab wants them to land. */
type RedirectInfo = {
  bottomTab: string;
  screen: string;
  topTab: string;
  subTab: string;
  id: string;
  group: string;
  /** The words of the notice that sends the user. */
  notice?: string;
};

export type FeatureRedirect = {
  redirectInfo: RedirectInfo;
  /** Who changes a part of it later gives a function: others may have changed the rest. */
  setRedirectInfo: Dispatch<SetStateAction<RedirectInfo>>;
  resetRedirect: () => void;
};

export const noRedirect: RedirectInfo = { bottomTab: '', screen: '', topTab: '', subTab: '', id: '', group: '' };

export const FeatureRedirectContext = createContext<FeatureRedirect | undefined>(undefined);
