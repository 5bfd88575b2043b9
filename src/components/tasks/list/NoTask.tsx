import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { colors } from '@/theme';

/** A clipboard without an entry. */
export const NoTask = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="No tasks" style={styles.place}>
    <Svg width="100%" height="100%" viewBox="0 0 240 180" fill="none">
      <Rect x={24} y={164} width={192} height={6} rx={3} fill={colors.selected} />
      <Rect x={68} y={22} width={104} height={142} rx={10} fill={colors.selected} />
      <Rect x={98} y={12} width={44} height={20} rx={6} fill={colors.primaryLight} />
      <Path
        d="M84 62h10M84 92h10M84 122h10M106 62h50M106 92h50M106 122h34"
        stroke={colors.white}
        strokeWidth={8}
        strokeLinecap="round"
      />
      <Path d="M180 148l34-46 10 8-34 46-13 5z" fill={colors.primaryLight} />
    </Svg>
  </View>
);

const styles = StyleSheet.create({ place: { width: '60%', aspectRatio: 4 / 3, margin: 'auto' } });
