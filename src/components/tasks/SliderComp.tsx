import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors, radius, touch, type } from '@/theme';

type Props = {
  value: number;
  /** Told once, when the thumb is let go. */
  setValue: (value: number) => void;
  /** What is done already: the thumb stays above it. */
  minValue: number;
};

/** A task's progress in percent. Only its thumb moves it, never a tap on the track. */
export function SliderComp({ value, setValue, minValue }: Props) {
  const [width, setWidth] = useState(0);
  const [held, setHeld] = useState<number>();
  const start = useRef({ x: 0, from: 0 });
  const within = (percent: number) => Math.min(100, Math.max(minValue, Math.round(percent)));
  const shown = held ?? within(value);

  const drag = ({ nativeEvent }: GestureResponderEvent) => {
    const { x, from } = start.current;
    setHeld(within(from + ((nativeEvent.pageX - x) / (width - touch)) * 100));
  };
  const drop = () => {
    setHeld(undefined);
    setValue(shown);
  };
  const at = (percent: number) => (percent / 100) * (width - touch);
  return (
    <View style={styles.slider} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View style={styles.track} />
      <View style={[styles.track, styles.done, { width: at(shown) }]} />
      <View style={[styles.track, styles.saved, { width: at(minValue) }]} />
      <View
        accessible
        accessibilityRole="adjustable"
        accessibilityLabel="Progress"
        accessibilityValue={{ min: minValue, max: 100, now: shown, text: `${shown}%` }}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) =>
          setValue(within(shown + (nativeEvent.actionName === 'increment' ? 1 : -1)))
        }
        onStartShouldSetResponder={() => true}
        onResponderGrant={({ nativeEvent }) => {
          start.current = { x: nativeEvent.pageX, from: shown };
          setHeld(shown);
          // Nothing around it scrolls meanwhile.
          return true;
        }}
        onResponderTerminationRequest={() => false}
        onResponderMove={drag}
        onResponderRelease={drop}
        onResponderTerminate={drop}
        style={[styles.grip, unscrolled, { left: at(shown) }]}
      >
        <Text style={styles.tip}>{`${shown}%`}</Text>
        <View style={styles.thumb} />
      </View>
    </View>
  );
}

// A browser would take a drag for scrolling.
const unscrolled = { touchAction: 'none' } as ViewStyle;

const TIP = 24;
const THUMB = 24;

const styles = StyleSheet.create({
  slider: { height: touch + TIP },
  track: {
    position: 'absolute',
    left: touch / 2,
    right: touch / 2,
    top: TIP + touch / 2 - 4,
    height: 8,
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
  done: { right: undefined, backgroundColor: colors.primaryLight },
  saved: { right: undefined, backgroundColor: colors.primary },
  grip: { position: 'absolute', top: 0, width: touch, height: touch + TIP, alignItems: 'center' },
  tip: {
    ...type.small,
    width: touch,
    height: TIP - 2,
    lineHeight: TIP - 2,
    textAlign: 'center',
    color: colors.white,
    borderRadius: radius.field,
    backgroundColor: colors.text,
    overflow: 'hidden',
    userSelect: 'none',
  },
  thumb: {
    width: THUMB,
    height: THUMB,
    marginTop: (touch - THUMB) / 2 + 2,
    borderWidth: 3,
    borderColor: colors.white,
    borderRadius: radius.pill,
    backgroundColor: colors.primary,
    boxShadow: '0 1px 4px rgba(0,0,0,0.4)',
  },
});
