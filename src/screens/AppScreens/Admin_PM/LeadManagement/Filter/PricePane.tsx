import { useRef } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SliderGrip, THUMB } from '@/components/fields/SliderGrip';
import { normalizeBudget } from '@/domain/money/lakhs';
import { colors, radius, space, touch, type } from '@/theme';
import { dragBound, HIGHEST, moveBound, type PriceRange } from './filters';

// How much an arrow key changes the lowest or highest price.
const KEY_STEP = 10_000;

const bounds = [
  { end: 0, label: 'Lowest price' },
  { end: 1, label: 'Highest price' },
] as const;

type Props = { range?: PriceRange; step: number; onChange: (range: PriceRange) => void };

export function PricePane({ range = [0, 0], step, onChange }: Props) {
  const width = useWindowDimensions().width * 0.4;
  const grabbed = useRef(range);
  const [from, to] = range;
  const placeOf = (price: number) => (price / HIGHEST) * 100;
  return (
    <View style={styles.pane}>
      <Text style={type.label}>Select Price Range</Text>
      <Text style={[type.body, to <= 1 && styles.hidden]}>{`${normalizeBudget(from)} - ${normalizeBudget(to)}`}</Text>
      <View style={[styles.track, { width }]}>
        <View style={[styles.chosen, { left: `${placeOf(from)}%`, right: `${100 - placeOf(to)}%` }]} />
        {bounds.map(({ end, label }) => (
          <SliderGrip
            key={end}
            label={label}
            text={normalizeBudget(range[end])}
            value={range[end]}
            min={end === 0 ? 0 : from}
            max={end === 0 ? to : HIGHEST}
            place={placeOf(range[end])}
            perPixel={HIGHEST / width}
            onGrab={() => {
              grabbed.current = range;
            }}
            onSlide={(price) => onChange(dragBound(grabbed.current, end, Math.round(price / step) * step))}
            onStep={(direction) => onChange(moveBound(range, end, range[end] + direction * KEY_STEP))}
          >
            <View style={styles.thumb} />
          </SliderGrip>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pane: { gap: space.s, paddingVertical: space.s },
  hidden: { opacity: 0 },
  track: { height: 4, justifyContent: 'center', marginVertical: (touch - 4) / 2, marginHorizontal: THUMB / 2, borderRadius: radius.pill, backgroundColor: colors.line },
  chosen: { position: 'absolute', height: 4, backgroundColor: colors.primaryLight },
  thumb: { width: THUMB, height: THUMB, borderRadius: THUMB / 2, backgroundColor: colors.primary },
});
