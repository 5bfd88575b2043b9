import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, Animated, type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, shadow } from '@/theme';

type Props = {
  refreshing: boolean;
  onRefresh: () => void;
  /** The scrolling view passes its own style, and itself as `children`: this component has to contain it. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

// How far the spinner moves down, in pixels. The finger moves twice as far.
const PULL_DISTANCE = 56;

const slide = (y: Animated.Value, toValue: number) => Animated.timing(y, { toValue, duration: 200, useNativeDriver: false }).start();

/** Pull to refresh for browsers, in which React Native's own component does nothing. */
export function RefreshControl({ refreshing, onRefresh, style, children }: Props) {
  const [y] = useState(() => new Animated.Value(0));
  const [pull] = useState(() => createPull((far) => y.setValue(far)));

  useEffect(() => {
    if (!refreshing) return undefined;
    slide(y, PULL_DISTANCE);
    return () => slide(y, 0);
  }, [refreshing, y]);

  const end = () => {
    const far = pull.end();
    if (refreshing || far === 0) return;
    if (far === PULL_DISTANCE) onRefresh();
    else slide(y, 0);
  };
  return (
    <View style={[style, styles.frame]} onTouchStart={pull.start} onTouchMove={pull.move} onTouchEnd={end} onTouchCancel={end}>
      {children}
      <Animated.View pointerEvents="none" aria-hidden={!refreshing} style={[styles.spinner, { transform: [{ translateY: y }] }]}>
        <ActivityIndicator size={20} color={colors.primary} accessibilityLabel="Loading" animating={refreshing} hidesWhenStopped={false} />
      </Animated.View>
    </View>
  );
}

/** Follows a finger that pulls down a list. Ignores lists that aren't scrolled to their top. */
function createPull(show: (far: number) => void) {
  let from: number | undefined;
  let far = 0;
  const atTop = ({ currentTarget }: GestureResponderEvent) =>
    (currentTarget as unknown as HTMLElement).firstElementChild?.scrollTop === 0;
  return {
    start(event: GestureResponderEvent) {
      from = atTop(event) ? event.nativeEvent.touches[0].pageY : undefined;
      far = 0;
    },
    move(event: GestureResponderEvent) {
      if (from === undefined) return;
      if (!atTop(event)) from = undefined;
      const now = from === undefined ? 0 : Math.min(Math.max((event.nativeEvent.touches[0].pageY - from) / 2, 0), PULL_DISTANCE);
      if (now !== far) show(now);
      far = now;
    },
    end() {
      from = undefined;
      return far;
    },
  };
}

const SIZE = 36;

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  spinner: {
    position: 'absolute',
    top: -SIZE - 8,
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: colors.white,
    boxShadow: shadow,
  },
});
