import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import type { TeamMemberEntry } from '@/domain/projects/types';
import { isLargeText, scaledLines, wrapIfLargeText } from '@/components/textScale';
import { colors, radius, space, tag, tagColors, touch, type } from '@/theme';

type Props = {
  member: Pick<TeamMemberEntry, 'memberName' | 'profilePicture'>;
  added: boolean;
  /** The member's position among those added, such as "1st", where the order matters. */
  badge?: string;
  onPress: () => void;
};

/** A person with a button that adds them to the selection, or removes them from it. */
export function MemberRow({ member: { memberName, profilePicture }, added, badge, onPress }: Props) {
  const label = added ? 'Remove' : '+ Add';
  return (
    <View style={styles.row}>
      <Picture uri={profilePicture} placeholder={<Icon name="account" color={colors.textSoft} />} style={styles.picture} />
      <Text numberOfLines={scaledLines(1)} style={styles.name}>
        {memberName}
      </Text>
      {badge && <Text style={styles.badge}>{badge}</Text>}
      <Pressable accessibilityRole="button" accessibilityLabel={`${label} ${memberName}`} style={styles.button} onPress={onPress}>
        {({ pressed }) => (
          <View style={[styles.pill, added && styles.remove, pressed && styles.pressed]}>
            <Text style={styles.text}>{label}</Text>
          </View>
        )}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', ...wrapIfLargeText(), alignItems: 'center', columnGap: space.m, minHeight: 52, paddingHorizontal: space.l },
  picture: { width: 35, height: 35, borderRadius: radius.pill, backgroundColor: colors.selected },
  // In large text the badge and the button wrap below the name before the name is cut off.
  name: { ...type.body, flex: 1, minWidth: isLargeText() ? 180 : 0 },
  badge: { ...tag, ...tagColors.violet },
  button: { minHeight: touch, marginLeft: 'auto', justifyContent: 'center' },
  pill: {
    minWidth: 80,
    alignItems: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    backgroundColor: '#41107E',
  },
  remove: { backgroundColor: '#B60606' },
  pressed: { opacity: 0.8 },
  text: { ...type.label, color: colors.white },
});
