import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '@/components/Picture';
import { shortname } from '@/services/names';
import { colors, fonts } from '@/theme';

type Props = { name?: string | null; picture?: string | null; size?: number };

/** A person's picture, or the initials. */
export function Avatar({ name, picture, size = 40 }: Props) {
  const shape = { width: size, height: size, borderRadius: size / 2 };
  if (picture) return <Picture uri={picture} label={name ?? undefined} style={shape} />;
  return (
    <View style={[styles.circle, shape]}>
      <Text style={[styles.initials, { fontSize: size * 0.4 }]}>{shortname(name)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.selected },
  initials: { fontFamily: fonts.medium, color: colors.primary },
});
