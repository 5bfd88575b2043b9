import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { colors, space, type } from '@/theme';
import { scaledLines } from './textScale';

export type Share = {
  label: string;
  value: number;
  color: string;
  /** Replaces the value in the legend. */
  text?: string;
};

type Props = {
  shares: Share[];
  size?: number;
  thickness?: number;
  /** The value that fills the whole ring; by default the sum of the shares. */
  whole?: number;
  /** The colour of the ring where no share covers it. */
  track?: string;
  legend?: 'beside' | 'below' | 'none';
  /** Drawn in the middle of the ring. */
  children?: ReactNode;
};

const sum = (shares: Share[]) => shares.reduce((total, { value }) => total + value, 0);

/**
 * Returns where each share starts on the ring, and its length. A negative share runs backwards from the end of the previous
 * share.
 */
const arcsOf = (shares: Share[], round: number, whole: number) => {
  const unit = round / (whole || 1);
  return shares.map((share, at) => ({
    ...share,
    start: (sum(shares.slice(0, at)) + Math.min(share.value, 0)) * unit,
    length: Math.min(Math.abs(share.value) * unit, round),
  }));
};

export function RingChart(props: Props) {
  const { shares, size = 120, thickness = 16, whole = sum(shares), track = colors.line, legend = 'beside', children } = props;
  const r = (size - thickness) / 2;
  const round = 2 * Math.PI * r;
  return (
    <View style={[styles.chart, legend === 'beside' && styles.beside]}>
      <View style={{ width: size, height: size }}>
        <Svg width={size} height={size} style={{ transform: [{ rotate: '-90deg' }] }}>
          <Circle cx={size / 2} cy={size / 2} r={r} stroke={track} strokeWidth={thickness} fill="none" />
          {arcsOf(shares, round, whole).map(({ label, color, start, length }) => (
            <Circle
              key={label}
              cx={size / 2}
              cy={size / 2}
              r={r}
              stroke={color}
              strokeWidth={thickness}
              strokeDasharray={[length, round - length]}
              strokeDashoffset={-start}
              fill="none"
            />
          ))}
        </Svg>
        <View style={styles.middle}>{children}</View>
      </View>
      {legend !== 'none' && (
        <View style={styles.legend}>
          {shares.map(({ label, value, color, text }) => (
            <View key={label} style={styles.entry}>
              <View style={[styles.bar, { backgroundColor: color }]} />
              <Text numberOfLines={scaledLines(1)} style={styles.label}>
                {label}
              </Text>
              <Text style={styles.text}>{text ?? value}</Text>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { alignItems: 'center', gap: space.l },
  beside: { flexDirection: 'row' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  legend: { flexGrow: 1, flexShrink: 1, gap: space.s },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  bar: { width: 4, height: 16, borderRadius: 2 },
  label: { ...type.small, flexGrow: 1, flexShrink: 1 },
  text: { ...type.label, flexShrink: 0 },
});
