import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors, radius, space, touch, type } from '@/theme';

type Props = {
  /** A whole percentage. */
  value: number;
  /** Called with the new percentage when the user lets go of the thumb. */
  setValue: (value: number) => void;
  /** The stored percentage. The thumb can't go below it. */
  minValue: number;
};

const STEPS: Record<string, number> = { increment: 1, decrement: -1, ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };

/** Slider for a progress. A tap on the track does nothing, because it happens too easily while scrolling. */
export function SliderComp({ value, setValue, minValue }: Props) {
  const [width, setWidth] = useState(0);
  const [dragged, setDragged] = useState<number>();
  const from = useRef({ x: 0, value: 0 });
  const shown = Math.max(minValue, dragged ?? value);
  const within = (percent: number) => Math.min(100, Math.max(minValue, Math.round(percent)));

  const under = ({ nativeEvent }: GestureResponderEvent) =>
    within(from.current.value + ((nativeEvent.pageX - from.current.x) / (width || 1)) * 100);
  const drop = (event: GestureResponderEvent) => {
    setDragged(undefined);
    setValue(under(event));
  };
  const step = (name: string) => {
    if (name in STEPS) setValue(within(shown + STEPS[name]));
  };

  return (
    <View style={styles.place}>
      <View style={styles.track} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <View style={[styles.done, { width: `${shown}%` }]} />
        <View style={[styles.stored, { width: `${minValue}%` }]} />
        <View
          role="slider"
          tabIndex={0}
          accessibilityLabel="Progress"
          // `aria-…` because browsers ignore `accessibilityValue`.
          aria-valuemin={minValue}
          aria-valuemax={100}
          aria-valuenow={shown}
          aria-valuetext={`${shown}%`}
          accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
          onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName)}
          onKeyDown={({ nativeEvent }) => step(nativeEvent.key)}
          onStartShouldSetResponder={() => true}
          onResponderTerminationRequest={() => false}
          onResponderGrant={({ nativeEvent }) => {
            from.current = { x: nativeEvent.pageX, value: shown };
            setDragged(shown);
            // Keeps the page from scrolling during the drag.
            return true;
          }}
          onResponderMove={(event) => setDragged(under(event))}
          onResponderRelease={drop}
          onResponderTerminate={drop}
          style={[styles.grip, still, { left: `${shown}%` }]}
        >
          <Text style={styles.tip}>{`${shown}%`}</Text>
          <View style={styles.thumb} />
        </View>
      </View>
    </View>
  );
}

const THUMB = 24;

// Keeps browsers from scrolling the page when a finger drags the thumb. Phones ignore this style.
const still = { touchAction: 'none' } as ViewStyle;

const styles = StyleSheet.create({
  // Room for the thumb at both ends, and for the tip above it.
  place: { paddingTop: 36, paddingBottom: space.l, paddingHorizontal: touch / 2 },
  track: { height: 8, justifyContent: 'center', borderRadius: radius.pill, backgroundColor: colors.selected },
  done: { position: 'absolute', left: 0, height: 8, borderRadius: radius.pill, backgroundColor: colors.primaryLight },
  stored: { position: 'absolute', left: 0, height: 8, borderRadius: radius.pill, backgroundColor: colors.primary },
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
  thumb: { width: THUMB, height: THUMB, borderWidth: 3, borderColor: colors.white, borderRadius: THUMB / 2, backgroundColor: colors.primary },
  tip: {
    ...type.small,
    position: 'absolute',
    top: -16,
    paddingHorizontal: space.s,
    paddingVertical: 2,
    borderRadius: radius.field,
    overflow: 'hidden',
    color: colors.white,
    backgroundColor: colors.primary,
  },
});
