import { navigationRef } from '@/navigation/navigationRef';
import { afterPaint } from '@/services/timing';

/** The element that was focused last on each screen, by the key of the screen's route. */
const focusedOn = new Map<string, WeakRef<HTMLElement>>();

const shownKey = () => (navigationRef.isReady() ? (navigationRef.getCurrentRoute()?.key ?? '') : '');

/** Returns whether the user can reach the element. Screens stay in the page while they are hidden or covered. */
const isInReach = (element: Element | null | undefined): element is HTMLElement =>
  element instanceof HTMLElement && element.isConnected && !element.closest('[inert], [aria-hidden="true"]');

/**
 * Moves the focus when another screen is shown: to its title or, on the way back, to the element that had it before.
 * Browsers wouldn't do so, and users of a keyboard or screen reader would start at the top of the page. Text fields aren't
 * focused, because phones would open their keyboard. The title of the screen also becomes that of the page.
 */
export function followScreens() {
  const appName = document.title;
  let shown = '';

  const hasFocus = () => document.activeElement !== document.body && isInReach(document.activeElement);

  function showTitle(key: string, wait = 100) {
    if (key !== shown) return;
    const title = [...document.querySelectorAll<HTMLElement>('h1:not([role=dialog] *)')].find(isInReach);
    document.title = title?.textContent || appName;
    if (!title) {
      // The screen's code or name is still loading, which takes long on a poor connection: try again, less and less often.
      setTimeout(showTitle, wait, key, wait * 1.2);
    } else if (!hasFocus()) {
      title.tabIndex = -1;
      title.style.outline = 'none';
      title.focus({ preventScroll: true });
    }
  }

  function arrive(key: string) {
    const before = focusedOn.get(key)?.deref();
    if (key === shown && !hasFocus() && isInReach(before)) before.focus({ preventScroll: true });
    showTitle(key);
  }

  document.addEventListener('focusin', ({ target }) => {
    // Don't remember elements in a sheet: it is closed when the user comes back to the screen.
    if (target instanceof HTMLElement && !target.matches('input, textarea, [role=dialog], [role=dialog] *')) {
      focusedOn.set(shownKey(), new WeakRef(target));
    }
  });
  navigationRef.addListener('state', () => {
    const key = shownKey();
    if (key === shown) return;
    shown = key;
    afterPaint(() => arrive(key));
  });
}
