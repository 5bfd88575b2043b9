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
  // Wait for the first screen, too, because the screen that a script opens lies over it.
  ready: () => navigationRef.isReady() && isDrawn(),
  /** Opens a screen, by default in the current stack. Returns false if there is no screen of this name. */
  async open(screen: string, params?: object, stack = navigationRef.getRootState()?.routes.at(-1)?.name) {
    navigationRef.navigate(stack as 'Admin_PMStack', { screen, params } as RootRoutes['Admin_PMStack']);
    await moment();
    // The app may still be loading the code of the stack.
    for (let tries = 0; tries < 300 && !isDrawn(); tries++) await moment();
    return JSON.stringify(navigationRef.getRootState()).includes(`"name":${JSON.stringify(screen)}`);
  },
  /** Returns the services' answer for the signed-in user. */
  async get(path: string) {
    const { data, error } = await getReq(constants.PMT_BASE + path);
    return data ?? error?.response ?? String(error);
  },
};

// Lets scripts/look.ts sign users in and open any screen. The app loads this module only in development.
const pace = new URLSearchParams(window.location.search).get('pace');
if (pace) setPace(Number(pace));
const textScale = sessionStorage.getItem('textScale');
if (textScale) enlargeText(Number(textScale) / 100);
Object.assign(window, { door });
