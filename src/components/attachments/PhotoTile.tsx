import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { noImageLink } from '@/services/upload';
import { colors, radius } from '@/theme';

type Props = { link: string; size: number; label: string; busy: boolean; onPress: () => void };

/**
 * For a point without a photo the app stores the link of a placeholder picture. Don't draw that picture: it would hide that
 * the user can add a photo.
 */
const hasPhoto = (link: string) => link !== '' && link !== noImageLink;

/** The photo of an item, such as a point of an issue; a plus sign while there is none. A press lets the user choose a photo. */
export const PhotoTile = ({ link, size, label, busy, onPress }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-busy={busy}
    style={({ pressed }) => [styles.tile, { width: size, height: size }, pressed && styles.pressed]}
    onPress={busy ? undefined : onPress}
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
