import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SliderGrip, THUMB } from '@/components/fields/SliderGrip';
import { colors, radius, space, touch, type } from '@/theme';

type Props = {
  /** A whole percentage. */
  value: number;
  /** Called with the new percentage when the user lets go of the thumb. */
  setValue: (value: number) => void;
  /** The stored percentage. The thumb can't go below it. */
  minValue: number;
};

/** Slider for a progress. A tap on the track does nothing, because it happens too easily while scrolling. */
export function SliderComp({ value, setValue, minValue }: Props) {
  const [width, setWidth] = useState(0);
  const [dragged, setDragged] = useState<number>();
  const shown = Math.max(minValue, dragged ?? value);
  const within = (percent: number) => Math.min(100, Math.max(minValue, Math.round(percent)));
  return (
    <View style={styles.place}>
      <View style={styles.track} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <View style={[styles.done, { width: `${shown}%` }]} />
        <View style={[styles.stored, { width: `${minValue}%` }]} />
        <SliderGrip
          label="Progress"
          text={`${shown}%`}
          value={shown}
          min={minValue}
          max={100}
          place={shown}
          perPixel={100 / (width || 1)}
          onSlide={(percent) => setDragged(within(percent))}
          onDrop={(percent) => {
            setDragged(undefined);
            setValue(within(percent));
          }}
          onStep={(direction) => setValue(within(shown + direction))}
        >
          <Text style={styles.tip}>{`${shown}%`}</Text>
          <View style={styles.thumb} />
        </SliderGrip>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Room for the thumb at both ends, and for the tip above it.
  place: { paddingTop: 36, paddingBottom: space.l, paddingHorizontal: touch / 2 },
  track: { height: 8, justifyContent: 'center', borderRadius: radius.pill, backgroundColor: colors.selected },
  done: { position: 'absolute', left: 0, height: 8, borderRadius: radius.pill, backgroundColor: colors.primaryLight },
  stored: { position: 'absolute', left: 0, height: 8, borderRadius: radius.pill, backgroundColor: colors.primary },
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
