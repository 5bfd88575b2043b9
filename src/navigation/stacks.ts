import { loginScreens } from '@/screens/AuthScreens/LoginStack';
import { lazyScreen, preloadOthers, preloadScreen, preloadScreens } from './lazyScreen';

// Browsers load the code of each stack separately: the sign-in needs none of them, and no user needs all.

/** Includes the staff home and the code that most staff screens share. */
export const StaffApp = lazyScreen(() => import('./Admin_PMStack').then((m) => m.Admin_PMStack));
export const ClientPortal = lazyScreen(() => import('./ClientStack').then((m) => m.ClientStack));
export const HomeOwnerPortal = lazyScreen(() => import('./HomeOwnerStack').then((m) => m.HomeOwnerStack));

export type Person = 'staff' | 'client' | 'nobody';

/** Loads the code of the screens that this person can open before they open any, so that the first tap is fast. */
export async function preloadFor(person: Person) {
  if (person === 'nobody') return preloadScreens([...Object.values(loginScreens), StaffApp, ClientPortal]);
  if (person === 'client') {
    await preloadScreen(ClientPortal);
    const { clientScreens } = await import('./ClientStack');
    await preloadScreens(Object.values(clientScreens));
  }
  await preloadScreen(StaffApp);
  const { screensToPreload } = await import('./Admin_PMStack');
  if (person === 'client') return preloadScreens(screensToPreload.clients);
  await preloadScreens(screensToPreload.staff);
  return preloadOthers([ClientPortal, HomeOwnerPortal]);
}
