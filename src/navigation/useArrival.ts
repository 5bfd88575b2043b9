import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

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
    let away = false;
    const come = () => {
      if (!here) run();
      here = true;
    };
    // The first focus may be over before anybody listens.
    if (screen.isFocused()) come();
    const stops = [screen.addListener('focus', come), screen.addListener('blur', () => (here = false))];
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'background') away = true;
      if (state !== 'active' || !away) return;
      away = false;
      if (here) run();
    });
    return () => {
      stops.forEach((stop) => stop());
      app.remove();
    };
  }, [screen]);
}
