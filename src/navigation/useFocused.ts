import { NavigationContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';

/** Returns whether the screen around this component is focused. Outside of all screens it returns true. */
export function useFocused() {
  const navigation = useContext(NavigationContext);
  const focused = () => navigation?.isFocused() ?? true;
  const subscribe = (listener: () => void) => {
    const ends = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)];
    return () => ends.forEach((end) => end?.());
  };
  return useSyncExternalStore(subscribe, focused, focused);
}
