import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { noImageLink } from '@/services/upload';
import { colors, radius } from '@/theme';

type Props = { link: string; size: number; label: string; busy: boolean; onPress: () => void };

/** Stored points without a photo have a picture that says so; here it would hide that one can be added. */
const hasPhoto = (link: string) => link !== '' && link !== noImageLink;

/** The place of a point's photo: a press takes one, or another. */
export const PhotoTile = ({ link, size, label, busy, onPress }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-busy={busy}
    disabled={busy}
    style={({ pressed }) => [styles.tile, { width: size, height: size }, pressed && styles.pressed]}
    onPress={onPress}
  >
    {hasPhoto(link) ? <Picture uri={link} style={StyleSheet.absoluteFill} /> : !busy && <Icon name="plus-circle-outline" size={32} color={colors.primary} />}
    {busy && (
      <View style={styles.over}>
        <ActivityIndicator color={colors.primary} />
      </View>
    )}
  </Pressable>
);

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', borderRadius: radius.card, backgroundColor: colors.quiet },
  pressed: { backgroundColor: colors.selected },
  over: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFFFFFB0' },
});
