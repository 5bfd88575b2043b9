import type { GestureResponderEvent, ViewProps } from 'react-native';

const SOON = 300;
const NEAR = 24;

/** What a tap has hit, with its text at that time: a button "Next" may turn into "Done". */
const elementOf = ({ target }: GestureResponderEvent) =>
  typeof target === 'object' ? { target, text: target.textContent } : undefined;

const isChanged = (hit: ReturnType<typeof elementOf>) =>
  hit !== undefined && (!hit.target.isConnected || hit.target.textContent !== hit.text);

/**
 * Returns the props of the app's outermost view. They ignore the second tap of a double tap if the first one has changed
 * what is under the finger. `scene` returns a name for what is on the screen.
 */
export function guardDoubleTaps(scene: () => string): ViewProps {
  let first: { x: number; y: number; time: number; scene: string; hit: ReturnType<typeof elementOf> } | undefined;
  return {
    onStartShouldSetResponderCapture(event: GestureResponderEvent) {
      const { pageX: x, pageY: y, timestamp: time } = event.nativeEvent;
      const again = first && time - first.time < SOON && Math.hypot(x - first.x, y - first.y) < NEAR;
      if (again && (isChanged(first?.hit) || scene() !== first?.scene)) return true;
      first = { x, y, time, scene: scene(), hit: elementOf(event) };
      return false;
    },
  };
}
