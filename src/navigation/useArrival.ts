import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { useFocused } from './useFocused';

/** Runs each time the user comes back to the app from outside it. */
export function useReturn(comeBack: () => void) {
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

/** The same while this screen is the one shown. */
export function useReturnHere(comeBack: () => void) {
  const isFocused = useFocused();
  useReturn(() => {
    if (isFocused) comeBack();
  });
}

/**
 * Runs each time the user comes to a screen, be it from another one or from outside the app, and at once when they are
 * there already.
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
    // The first focus may be over before anybody listens.
    if (screen.isFocused()) come();
    const stops = [screen.addListener('focus', come), screen.addListener('blur', () => (here = false))];
    return () => stops.forEach((stop) => stop());
  }, [screen]);
  useReturn(() => {
    if (screen?.isFocused()) arrive();
  });
}
