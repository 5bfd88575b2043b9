import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { colors } from '@/theme';

/** Draws a card and a lock, as a sign that payment is secure. */
export const SecurelyPayUsing = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="Secure payment by card" style={styles.place}>
    <Svg width={132} height={84} viewBox="0 0 132 84" fill="none">
      <Rect x={2} y={6} width={104} height={68} rx={8} fill={colors.selected} stroke={colors.primary} strokeWidth={2} />
      <Rect x={2} y={20} width={104} height={14} fill={colors.primary} />
      <Rect x={14} y={46} width={40} height={6} rx={3} fill={colors.primaryLight} />
      <Rect x={14} y={58} width={24} height={6} rx={3} fill={colors.primaryLight} opacity={0.5} />
      <Circle cx={104} cy={56} r={26} fill={colors.white} />
      <Path d="M96 52v-6a8 8 0 0116 0v6" stroke={colors.success} strokeWidth={4} strokeLinecap="round" />
      <Rect x={90} y={51} width={28} height={21} rx={4} fill={colors.success} />
      <Path d="M104 58v7" stroke={colors.white} strokeWidth={3} strokeLinecap="round" />
    </Svg>
  </View>
);

const styles = StyleSheet.create({ place: { alignItems: 'center', paddingTop: 8 } });
