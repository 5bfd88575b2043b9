import { RangeSlider } from '@react-native-assets/slider';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { normalizeBudget } from '@/domain/money/lakhs';
import { colors, space, touch, type } from '@/theme';
import type { PriceRange } from './filters';

const MOST = 999_999;

type Props = { range?: PriceRange; step: number; onChange: (range: PriceRange) => void };

export function PricePane({ range = [0, 0], step, onChange }: Props) {
  const { width } = useWindowDimensions();
  const [from, to] = range;
  return (
    <View style={styles.pane}>
      <Text style={type.label}>Select Price Range</Text>
      <Text style={[type.body, to <= 1 && styles.hidden]}>{`${normalizeBudget(from)} - ${normalizeBudget(to)}`}</Text>
      <RangeSlider
        range={[from, to]}
        minimumValue={0}
        maximumValue={MOST}
        // Lets both thumbs start at 0.
        minimumRange={0}
        step={step}
        thumbSize={24}
        thumbTintColor={colors.primary}
        inboundColor={colors.primaryLight}
        outboundColor={colors.line}
        style={[styles.slider, { width: width * 0.4 }]}
        onValueChange={(moved) => onChange(moved)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pane: { gap: space.s, paddingVertical: space.s },
  hidden: { opacity: 0 },
  slider: { height: touch, marginHorizontal: space.m },
});
