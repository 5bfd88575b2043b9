import { navigationRef } from '@/navigation/navigationRef';
import type { RootRoutes } from '@/navigation/routes';
import { constants } from '@/services/constants';
import { getReq } from '@/services/requests';
import { setPace } from '@/services/timing';
import { signInAs } from './signIn';
import { enlargeText } from './textScale';

export type Door = typeof door;

const isDrawn = () => navigationRef.getRootState()?.routes.at(-1)?.state !== undefined;
const moment = () => new Promise((resolve) => setTimeout(resolve, 100));

const door = {
  signInAs,
  setPace,
  // With its first screen: what is opened lies over that one.
  ready: () => navigationRef.isReady() && isDrawn(),
  /** Opens a screen, in the stack that shows unless another is named; and says whether there is one of this name. */
  async open(screen: string, params?: object, stack = navigationRef.getRootState()?.routes.at(-1)?.name) {
    navigationRef.navigate(stack as 'Admin_PMStack', { screen, params } as RootRoutes['Admin_PMStack']);
    await moment();
    // The code of its stack may be on its way.
    for (let tries = 0; tries < 300 && !isDrawn(); tries++) await moment();
    return JSON.stringify(navigationRef.getRootState()).includes(`"name":${JSON.stringify(screen)}`);
  },
  /** What the services answer the one who is signed in. */
  async get(path: string) {
    const { data, error } = await getReq(constants.PMT_BASE + path);
    return data ?? error?.response ?? String(error);
  },
};

// A way in for scripts/look.ts, in development only: signs people in and opens any screen.
const pace = new URLSearchParams(window.location.search).get('pace');
if (pace) setPace(Number(pace));
const textScale = sessionStorage.getItem('textScale');
if (textScale) enlargeText(Number(textScale) / 100);
Object.assign(window, { door });
