import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { Notice } from '@/components/Notice';
import { colors } from '@/theme';

const NOTICE = 'Creating a Timeline is not available on Mobile App. To create a Timeline use the Web Version!';

/** Shown when there are no timelines: a notice and a drawing of an empty chart. */
export const NoTimeline = () => (
  <>
    <Notice text={NOTICE} />
    <View accessible accessibilityRole="image" accessibilityLabel="No timeline" style={styles.picture}>
      <Svg width="100%" height="100%" viewBox="0 0 240 240" fill="none">
        <Rect x={32} y={52} width={176} height={136} rx={10} fill={colors.selected} />
        <Path d="M32 62a10 10 0 0 1 10-10h156a10 10 0 0 1 10 10v18H32z" fill={colors.primaryLight} />
        <Path d="M76 80v108M120 80v108M164 80v108" stroke={colors.white} strokeWidth={3} />
        <Path
          d="M52 104h40M88 134h60M140 164h44"
          stroke={colors.primaryLight}
          strokeWidth={12}
          strokeLinecap="round"
          strokeDasharray="1 16"
        />
      </Svg>
    </View>
  </>
);

const styles = StyleSheet.create({
  picture: { width: '90%', aspectRatio: 0.9, alignSelf: 'center' },
});
