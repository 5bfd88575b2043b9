import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { colors, space, type } from '@/theme';

export type Share = { label: string; value: number; color: string };

type Props = {
  shares: Share[];
  size?: number;
  thickness?: number;
  legend?: 'beside' | 'below' | 'none';
  /** Stands in the middle of the ring. */
  children?: ReactNode;
};

const sum = (shares: Share[]) => shares.reduce((total, { value }) => total + value, 0);

const arcsOf = (shares: Share[], round: number) => {
  const unit = round / (sum(shares) || 1);
  return shares.map((share, at) => ({ ...share, start: sum(shares.slice(0, at)) * unit, length: share.value * unit }));
};

export function RingChart({ shares, size = 120, thickness = 16, legend = 'beside', children }: Props) {
  const r = (size - thickness) / 2;
  const round = 2 * Math.PI * r;
  return (
    <View style={[styles.chart, legend === 'beside' && styles.beside]}>
      <View style={{ width: size, height: size }}>
        <Svg width={size} height={size} style={{ transform: [{ rotate: '-90deg' }] }}>
          <Circle cx={size / 2} cy={size / 2} r={r} stroke={colors.line} strokeWidth={thickness} fill="none" />
          {arcsOf(shares, round).map(({ label, color, start, length }) => (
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
          {shares.map(({ label, value, color }) => (
            <View key={label} style={styles.entry}>
              <View style={[styles.dot, { backgroundColor: color }]} />
              <Text numberOfLines={1} style={styles.label}>
                {label}
              </Text>
              <Text style={type.label}>{value}</Text>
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
  legend: { flexShrink: 1, gap: space.xs },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  dot: { width: 12, height: 12, borderRadius: 6 },
  label: { ...type.body, flexGrow: 1, flexShrink: 1 },
});
