import { type ReactNode, useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import { touch } from '@/theme';

type Props = {
  /** The grip's name, for screen readers, and its value as they say it. */
  label: string;
  text: string;
  value: number;
  min: number;
  max: number;
  /** How far along the track the grip is, in percent. */
  place: number;
  /** How much the value changes when the finger moves by one pixel. */
  perPixel: number;
  onGrab?: () => void;
  /** Called while the finger moves, with a value that can lie beyond `min` and `max`. */
  onSlide: (value: number) => void;
  onDrop?: (value: number) => void;
  /** Called with 1 or -1 after an arrow key, or a screen reader's gesture. */
  onStep: (direction: number) => void;
  /** The thumb. */
  children: ReactNode;
};

const STEPS: Record<string, number> = { increment: 1, decrement: -1, ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };

/** What the user drags along the track of a slider. Its middle lies on the track, which is its parent. */
export function SliderGrip({ label, text, value, min, max, place, perPixel, onGrab, onSlide, onDrop, onStep, children }: Props) {
  const from = useRef({ x: 0, value: 0 });
  const under = ({ nativeEvent }: GestureResponderEvent) => from.current.value + (nativeEvent.pageX - from.current.x) * perPixel;
  const drop = (event: GestureResponderEvent) => onDrop?.(under(event));
  return (
    <View
      accessible
      role="slider"
      tabIndex={0}
      accessibilityLabel={label}
      // `aria-…` because browsers ignore `accessibilityValue`.
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={value}
      aria-valuetext={text}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => onStep(STEPS[nativeEvent.actionName])}
      onKeyDown={(event) => {
        const { key } = event.nativeEvent;
        if (!(key in STEPS)) return;
        // Otherwise the arrow keys would scroll the page too.
        event.preventDefault();
        onStep(STEPS[key]);
      }}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }) => {
        from.current = { x: nativeEvent.pageX, value };
        onGrab?.();
        // Keeps the page from scrolling during the drag.
        return true;
      }}
      onResponderMove={(event) => onSlide(under(event))}
      onResponderRelease={drop}
      onResponderTerminate={drop}
      style={[styles.grip, still, { left: `${place}%` }]}
    >
      {children}
    </View>
  );
}

export const THUMB = 24;

// Keeps browsers from scrolling the page when a finger drags the thumb. Phones ignore this style.
const still = { touchAction: 'none' } as ViewStyle;

const styles = StyleSheet.create({
  grip: {
    position: 'absolute',
    width: touch,
    height: touch,
    marginLeft: -touch / 2,
    alignItems: 'center',
    justifyContent: 'center',
    cursor: 'pointer',
    userSelect: 'none',
  },
});
