import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** Runs each time the user comes to a screen, and at once when they are there already. */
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
}
