import { navigationRef } from '@/navigation/navigationRef';
import { backListeners } from './backListeners';

// A browser has no back key: its back button takes the role. The app keeps two history entries, the
// page's own and a guard over it. The button leads from the guard to the page's entry; the press is
// handled and the guard taken again. Going forward, not adding a new entry: browsers skip entries
// that were added without a touch.
type Guard = { guard?: true } | null;
const onGuard = () => (window.history.state as Guard)?.guard === true;

const goBack = () => {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
};

const pageBefore = () => window.history.length > 2;

if (typeof window !== 'undefined') {
  if (!onGuard()) window.history.pushState({ guard: true }, '');
  window.addEventListener('popstate', () => {
    if (onGuard()) return;
    if (backListeners.press() || goBack() || !pageBefore()) window.history.forward();
    else window.history.back();
  });
  // Only what lies over the screens: leaving a screen so would lose what is half typed there.
  // Heard on the way down, since text fields keep their keys to themselves.
  const onKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.isComposing) backListeners.dismissOverlay();
  };
  window.addEventListener('keydown', onKey, true);
}

export const listenToBackKey = backListeners.add;
export const dismissOverlaysFirst = backListeners.setOverlays;

/** Leaves for the page before; where there is none, a browser lets nobody close its tab. */
export function closeApp() {
  if (pageBefore()) window.history.go(-2);
}
