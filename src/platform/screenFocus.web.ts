import { navigationRef } from '@/navigation/navigationRef';

/** What had the focus last on each screen, by the key of its route. */
const focusedOn = new Map<string, WeakRef<HTMLElement>>();

const shownKey = () => (navigationRef.isReady() ? (navigationRef.getCurrentRoute()?.key ?? '') : '');

/** Screens stay in the page while others hide or cover them. */
const isInReach = (element: Element | null | undefined): element is HTMLElement =>
  element instanceof HTMLElement && element.isConnected && !element.closest('[inert], [aria-hidden="true"]');

/**
 * Browsers know nothing of the app's screens: whoever uses a keyboard or a screen reader would stand at the top of the
 * page after each change. The title of a new screen gets the focus and names the page, and a screen to which people
 * come back gives the focus to what had it before. Text fields don't get it: phones would open their keyboard.
 */
export function followScreens() {
  const appName = document.title;

  function arrive(key: string, triesLeft: number) {
    if (key !== shownKey()) return;
    const title = [...document.querySelectorAll<HTMLElement>('h1[tabindex="-1"]')].find(isInReach);
    document.title = title?.innerText || appName;
    // The code of a screen may still be loading.
    if (!title && triesLeft > 0) setTimeout(arrive, 100, key, triesLeft - 1);
    if (document.activeElement !== document.body && isInReach(document.activeElement)) return;
    const before = focusedOn.get(key)?.deref();
    (isInReach(before) ? before : title)?.focus({ preventScroll: true });
  }

  document.addEventListener('focusin', ({ target }) => {
    if (target instanceof HTMLElement && !target.matches('input, textarea')) focusedOn.set(shownKey(), new WeakRef(target));
  });
  navigationRef.addListener('state', () => setTimeout(arrive, 100, shownKey(), 20));
}
