import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { dayOf } from './days';
import { every } from './timing';

const MINUTE = 60_000;

const listeners = new Set<() => void>();
const update = () => listeners.forEach((listener) => listener());
let stop = () => {};

function subscribe(listener: () => void) {
  if (listeners.size === 0) {
    const stopTimer = every(MINUTE, update);
    // The phone stops timers while the app is in the background.
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'active') update();
    });
    stop = () => {
      stopTimer();
      app.remove();
    };
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) stop();
  };
}

/**
 * Returns what `read` makes of the current time, such as "5 minutes" for a comment. Reads the time again every minute and
 * when the user returns to the app. The component only renders again if the result has changed.
 */
export const useNow = <T extends string | number | boolean | undefined>(read: (now: Date) => T): T =>
  useSyncExternalStore(subscribe, () => read(new Date()));

/** Returns the midnight with which today began. The component renders again on the next day. */
export function useToday(): Date {
  const midnight = useNow(dayOf);
  return new Date(midnight);
}
