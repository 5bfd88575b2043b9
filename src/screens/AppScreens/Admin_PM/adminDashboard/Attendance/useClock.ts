import { useSyncExternalStore } from 'react';
import { every } from '@/services/timing';

const eachSecond = (changed: () => void) => every(1000, changed);

/** Returns what `read` makes of the current time. The component only renders again when that changes. */
export const useClock = (read: (now: Date) => string): string =>
  useSyncExternalStore(eachSecond, () => read(new Date()));
