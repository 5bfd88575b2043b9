import type { GestureResponderEvent, ViewProps } from 'react-native';
import { hitOf, isChanged, isDoubleTap } from './taps';

/**
 * Returns the props of the app's outermost view. They ignore the second tap of a double tap if the first one has changed
 * what is under the finger. `scene` returns a name for what is on the screen.
 */
export function guardDoubleTaps(scene: () => string): ViewProps {
  let first: { x: number; y: number; time: number; scene: string; hit?: ReturnType<typeof hitOf> } | undefined;
  return {
    onStartShouldSetResponderCapture({ target, nativeEvent }: GestureResponderEvent) {
      const tap = { x: nativeEvent.pageX, y: nativeEvent.pageY, time: nativeEvent.timestamp };
      if (first && isDoubleTap(first, tap) && (scene() !== first.scene || (first.hit && isChanged(first.hit)))) return true;
      first = { ...tap, scene: scene(), hit: typeof target === 'object' ? hitOf(target) : undefined };
      return false;
    },
  };
}
