import { NavigationContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';

/** Whether the screen around is the one shown; what stands outside every screen always is. */
export function useFocused() {
  const navigation = useContext(NavigationContext);
  const focused = () => navigation?.isFocused() ?? true;
  const subscribe = (listener: () => void) => {
    const ends = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)];
    return () => ends.forEach((end) => end?.());
  };
  return useSyncExternalStore(subscribe, focused, focused);
}
