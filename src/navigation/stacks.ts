import { loginScreens } from '@/screens/AuthScreens/LoginStack';
import { lazyScreen, preloadOthers, preloadScreen, preloadScreens } from './lazyScreen';

// Apart from the first page: who signs in first needs none of them, and nobody needs them all.

/** With the staff home and what most staff screens share. */
export const StaffApp = lazyScreen(() => import('./Admin_PMStack').then((m) => m.Admin_PMStack));
export const ClientPortal = lazyScreen(() => import('./ClientStack').then((m) => m.ClientStack));
export const HomeOwnerPortal = lazyScreen(() => import('./HomeOwnerStack').then((m) => m.HomeOwnerStack));

export type Person = 'staff' | 'client' | 'nobody';

/** Fetches the code of what this person can open, while nobody waits for it: so the first tap doesn't. */
export async function preloadFor(person: Person) {
  if (person === 'nobody') return preloadScreens([...Object.values(loginScreens), StaffApp, ClientPortal]);
  if (person === 'client') {
    await preloadScreen(ClientPortal);
    const { clientScreens } = await import('./ClientStack');
    await preloadScreens(Object.values(clientScreens));
  }
  await preloadScreen(StaffApp);
  const { screensFor } = await import('./Admin_PMStack');
  if (person === 'client') return preloadScreens(screensFor.clients);
  await preloadScreens(screensFor.staff);
  return preloadOthers([ClientPortal, HomeOwnerPortal]);
}
