import type { GestureResponderEvent, ViewProps } from 'react-native';

const SOON = 300;
const NEAR = 24;

/**
 * Returns the props of the app's outermost view. They ignore the second tap of a double tap if the first one has changed
 * what is under the finger. `scene` returns a name for what is on the screen.
 */
export function guardDoubleTaps(scene: () => string): ViewProps {
  let first: { x: number; y: number; time: number; scene: string; target: GestureResponderEvent['target'] } | undefined;
  return {
    onStartShouldSetResponderCapture({ target, nativeEvent: { pageX: x, pageY: y, timestamp: time } }: GestureResponderEvent) {
      const again = first && time - first.time < SOON && Math.hypot(x - first.x, y - first.y) < NEAR;
      const gone = typeof first?.target === 'object' && !first.target.isConnected;
      if (again && (gone || scene() !== first?.scene)) return true;
      first = { x, y, time, scene: scene(), target };
      return false;
    },
  };
}
