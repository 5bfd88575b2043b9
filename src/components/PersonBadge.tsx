import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts } from '@/theme';

type Props = { letters: string; color: string; /** The colour of the letters, which must stand out on `color`. */ ink?: string; size?: number };

/** A circle with a person's initials. */
export const PersonBadge = ({ letters, color, ink = colors.white, size = 32 }: Props) => (
  <View style={[styles.badge, { width: size, height: size, backgroundColor: color }]}>
    <Text
      numberOfLines={1}
      // The circle keeps its size in enlarged text, so limit how much its letters grow.
      maxFontSizeMultiplier={1.2}
      // Four or more letters fit only in a smaller size.
      style={[styles.letters, { color: ink, fontSize: Math.min(size * 0.4, (size * 1.2) / letters.length) }]}
    >
      {letters}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: colors.white, borderRadius: 999 },
  letters: { fontFamily: fonts.medium },
});
