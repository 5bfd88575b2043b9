import type { ComponentProps } from 'react';
import { Animated, Easing, PanResponder, type PanResponderInstance } from 'react-native';
import { nativeDriver } from '@/platform/animation';

type Options = {
  width: number;
  /** Whether the view starts `width` further left. */
  isMovedLeft?: boolean;
  time?: number;
  /** Called when a finger has moved the view to its other end. */
  onChange?: (away: boolean) => void;
};

type Slide = {
  x: Animated.Value;
  /** The style of the animated view that slides. */
  style: ComponentProps<typeof Animated.View>['style'];
  to: (away: boolean) => void;
  panHandlers: PanResponderInstance['panHandlers'];
};

// When the user lets go, the view slides to its other end if it was moved further than FAR, or faster than FAST.
const FAR = 80;
const FAST = 0.5;

/** Lets a view slide between its place and one that lies `width` further left. */
export function createSlide({ width, isMovedLeft = false, time = 250, onChange }: Options): Slide {
  const placeOf = (end: boolean) => (end ? -width : 0);
  const x = new Animated.Value(placeOf(isMovedLeft));
  let isAway = isMovedLeft;
  const to = (end: boolean) => {
    isAway = end;
    const toValue = placeOf(end);
    Animated.timing(x, { toValue, duration: time, easing: Easing.out(Easing.cubic), useNativeDriver: nativeDriver }).start();
  };
  const reached = (dx: number) => Math.min(0, Math.max(-width, placeOf(isAway) + dx));
  const letGo = (dx: number, speed: number) => {
    const isFar = Math.abs(dx) > Math.min(FAR, width / 2);
    const end = Math.abs(speed) > FAST ? speed < 0 : isFar ? dx < 0 : isAway;
    const isChanged = end !== isAway;
    to(end);
    if (isChanged) onChange?.(end);
  };
  const { panHandlers } = PanResponder.create({
    // Leaves vertical movements to the list around the view.
    onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > 6 && Math.abs(dx) > Math.abs(dy),
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: (_, { dx }) => x.setValue(reached(dx)),
    onPanResponderRelease: (_, { dx, vx }) => letGo(dx, vx),
    onPanResponderTerminate: () => to(isAway),
  });
  // Without `touchAction` a browser takes the movement for scrolling.
  const style = { transform: [{ translateX: x }], touchAction: 'pan-y' } as Slide['style'];
  return { x, style, to, panHandlers };
}
