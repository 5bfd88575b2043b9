import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { scaledLines } from '@/components/textScale';
import type { ChatMember } from '@/domain/chat/types';
import { useLookup } from '@/services/loading';
import { findListedUser } from '@/services/userLookup';
import { colors, space, touch, type } from '@/theme';

type Tagging = { handleCurrentTaggedUser: (user: ChatMember) => void };

type Props = Tagging & { room: { members?: string[] } };

/**
 * Suggests the members of a room, so that the user can tag them in a message. `tagUser` puts the picked name into the text.
 * No screen uses this component: the chat has `Mentions`.
 */
export const TagUsersBox = ({ room: { members = [] }, handleCurrentTaggedUser }: Props) => (
  <ScrollView keyboardShouldPersistTaps="handled" style={styles.box}>
    {members.map((userId) => (
      <TagUsersBoxCard key={userId} userId={userId} handleCurrentTaggedUser={handleCurrentTaggedUser} />
    ))}
  </ScrollView>
);

function TagUsersBoxCard({ userId, handleCurrentTaggedUser }: Tagging & { userId: string }) {
  const user = useLookup(userId, findListedUser);
  if (!user) return null;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={user.fullName}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => handleCurrentTaggedUser(user)}
    >
      <Picture uri={user.imageUrl?.original} placeholder={<Icon name="account" size={12} />} style={styles.face} />
      <Text numberOfLines={scaledLines(1)} style={type.body}>
        {user.fullName}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 0, maxHeight: 200, paddingTop: space.l, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch, paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
  face: { width: 16, height: 16, borderRadius: 8, backgroundColor: colors.selected },
});
