import { createContext, type Dispatch, type SetStateAction } from 'react';

/** What the task tab should show when another screen sends the user there. */
type RedirectInfo = {
  bottomTab: string;
  screen: string;
  topTab: string;
  subTab: string;
  id: string;
  group: string;
  /** The text of the notification that the user has opened. */
  notice?: string;
};

export type FeatureRedirect = {
  redirectInfo: RedirectInfo;
  /** To change only some fields later, pass a function: other screens may have changed the rest meanwhile. */
  setRedirectInfo: Dispatch<SetStateAction<RedirectInfo>>;
  resetRedirect: () => void;
};

export const noRedirect: RedirectInfo = { bottomTab: '', screen: '', topTab: '', subTab: '', id: '', group: '' };

export const FeatureRedirectContext = createContext<FeatureRedirect | undefined>(undefined);
