import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts } from '@/theme';

type Props = { letters: string; color: string; /** Of the letters, to stand out on it. */ ink?: string; size?: number };

/** A person as a circle with their initials. */
export const PersonBadge = ({ letters, color, ink = colors.white, size = 32 }: Props) => (
  <View style={[styles.badge, { width: size, height: size, backgroundColor: color }]}>
    <Text
      numberOfLines={1}
      // The circle doesn't grow with them.
      maxFontSizeMultiplier={1.2}
      // Four and more letters fit only when they are smaller.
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
