import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { nativeDriver } from '@/platform/animation';

const TIME = 150;

/** Returns a value that animates from 0 to 1 when the component appears. */
export function useEntrance(): Animated.Value {
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const opening = Animated.timing(shown, {
      toValue: 1,
      duration: TIME,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: nativeDriver,
    });
    opening.start();
    return () => opening.stop();
  }, [shown]);
  return shown;
}
