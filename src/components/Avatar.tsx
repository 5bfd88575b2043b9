import { StyleSheet, Text } from 'react-native';
import { Picture } from '@/components/Picture';
import { shortname } from '@/services/names';
import { colors, fonts } from '@/theme';

type Props = { name?: string | null; picture?: string | null; size?: number };

/** A person's picture, or the initials. */
export function Avatar({ name, picture, size = 40 }: Props) {
  return (
    <Picture
      uri={picture}
      label={name ?? undefined}
      placeholder={<Text style={[styles.initials, { fontSize: size * 0.4 }]}>{shortname(name)}</Text>}
      style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }]}
    />
  );
}

const styles = StyleSheet.create({
  circle: { backgroundColor: colors.selected },
  initials: { fontFamily: fonts.medium, color: colors.primary },
});
