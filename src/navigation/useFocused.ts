import type { NavigationContext } from '@react-navigation/native';
import { type ContextType, useSyncExternalStore } from 'react';

type Navigation = ContextType<typeof NavigationContext>;

/** Whether the screen is the one shown; what stands outside every screen always is. */
export function useFocused(navigation: Navigation) {
  const focused = () => navigation?.isFocused() ?? true;
  const subscribe = (listener: () => void) => {
    const ends = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)];
    return () => ends.forEach((end) => end?.());
  };
  return useSyncExternalStore(subscribe, focused, focused);
}
