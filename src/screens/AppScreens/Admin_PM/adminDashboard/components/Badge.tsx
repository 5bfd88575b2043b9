import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts } from '@/theme';

/** Shows a count at the upper right of a centred icon. Shows nothing for 0. */
export function Badge({ count }: { count: number }) {
  if (!(count > 0)) return null;
  return (
    <View style={styles.badge}>
      <Text maxFontSizeMultiplier={1} style={styles.count}>{count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 2,
    left: '50%',
    minWidth: 16,
    height: 16,
    marginLeft: 2,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: colors.badge,
    pointerEvents: 'none',
  },
  count: { fontFamily: fonts.medium, fontSize: 10, lineHeight: 14, color: colors.white },
});
