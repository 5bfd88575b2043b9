import { navigationRef } from '@/navigation/navigationRef';
import { backListeners } from './backListeners';

// Browsers have no back key: their back button does the same. The app keeps two history entries, the page's own and a guard
// above it. The button leads from the guard to the page's entry. The app handles the press and goes forward to the guard.
// Browsers skip entries that a page adds without a touch, so the app adds the guard when the user first presses something.
// Otherwise the button would leave the app on iPhones, if the tab showed another page before.
type Guard = { guard?: true } | null;
const onGuard = () => (window.history.state as Guard)?.guard === true;

const goBack = () => {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
};

const pageBefore = () => window.history.length > 2;

if (typeof window !== 'undefined') {
  const addGuard = () => {
    if (!onGuard()) window.history.pushState({ guard: true }, '');
  };
  window.addEventListener('click', addGuard, true);
  window.addEventListener('keydown', addGuard, true);
  window.addEventListener('popstate', () => {
    if (onGuard()) return;
    if (backListeners.press() || goBack() || !pageBefore()) window.history.forward();
    else window.history.back();
  });
  // The Escape key only closes overlays: if it left a screen, the user would lose what they have typed there. Listen in the
  // capture phase, because text fields don't pass their keys on.
  const onKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.isComposing) backListeners.dismissOverlay();
  };
  window.addEventListener('keydown', onKey, true);
}

export const listenToBackKey = backListeners.add;
export const dismissOverlaysFirst = backListeners.setOverlays;

/** Returns to the page that the user visited before the app. Without one nothing happens: a page can't close its tab. */
export function closeApp() {
  if (pageBefore()) window.history.go(-2);
}
