import { useEffect, useSyncExternalStore } from 'react';
import { createObservable } from '@/services/observable';

const screens = createObservable(0);

/** Keeps the page "No Internet Connection" away while a screen is shown that also works offline. */
export function useWorksOffline(isShown: boolean) {
  useEffect(() => {
    if (!isShown) return undefined;
    screens.set(screens.get() + 1);
    return () => screens.set(screens.get() - 1);
  }, [isShown]);
}

const isAny = () => screens.get() > 0;

export const useIsOfflineScreen = () => useSyncExternalStore(screens.subscribe, isAny, isAny);
