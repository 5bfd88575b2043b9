import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts } from '@/theme';

type Props = { letters: string; color: string; size?: number };

/** A person as a circle with their initials. */
export const PersonBadge = ({ letters, color, size = 32 }: Props) => (
  <View style={[styles.badge, { width: size, height: size, backgroundColor: color }]}>
    <Text numberOfLines={1} style={styles.letters}>
      {letters}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: colors.white, borderRadius: 999 },
  letters: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 16, color: colors.white },
});
