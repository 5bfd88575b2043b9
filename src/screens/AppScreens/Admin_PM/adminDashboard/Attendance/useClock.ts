import { useSyncExternalStore } from 'react';
import { every } from '@/services/timing';

const eachSecond = (changed: () => void) => every(1000, changed);

/** What `read` makes of the current time. The component is drawn again only when that changes. */
export const useClock = (read: (now: Date) => string): string =>
  useSyncExternalStore(eachSecond, () => read(new Date()));
