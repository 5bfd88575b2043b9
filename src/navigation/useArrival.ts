import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { pushCount } from '@/services/pushMessages';
import { useFocused } from './useFocused';

/** Calls `comeBack` each time the app returns from the background. */
export function useAppReturn(comeBack: () => void) {
  const run = useEffectEvent(comeBack);
  useEffect(() => {
    let away = false;
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'background') away = true;
      if (state !== 'active' || !away) return;
      away = false;
      run();
    });
    return () => app.remove();
  }, []);
}

/** Calls `hear` when a push message arrives while this screen is focused: its list may have news. */
export function useFocusedPush(hear: () => void) {
  const isFocused = useFocused();
  const run = useEffectEvent(() => {
    if (isFocused) hear();
  });
  useEffect(() => pushCount.subscribe(() => run()), []);
}

/** Like `useAppReturn`, but only while this screen is focused. */
export function useFocusedAppReturn(comeBack: () => void) {
  const isFocused = useFocused();
  useAppReturn(() => {
    if (isFocused) comeBack();
  });
}

/**
 * Calls `arrive` each time the screen gets the focus, or the app returns to it from the background. If the screen is
 * focused already, calls it at once.
 */
export function useArrival(
  screen: Pick<NavigationProp<ParamListBase>, 'isFocused' | 'addListener'> | undefined,
  arrive: () => void,
) {
  const run = useEffectEvent(arrive);
  useEffect(() => {
    if (!screen) return undefined;
    let here = false;
    const come = () => {
      if (!here) run();
      here = true;
    };
    // The first "focus" event may have come before this listener was added.
    if (screen.isFocused()) come();
    const stops = [screen.addListener('focus', come), screen.addListener('blur', () => (here = false))];
    return () => stops.forEach((stop) => stop());
  }, [screen]);
  useAppReturn(() => {
    if (screen?.isFocused()) arrive();
  });
}
