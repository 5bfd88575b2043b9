import { useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { accent } from '@/components/accent';
import { IconButton } from '@/components/buttons/IconButton';
import { CommentField } from '@/components/comments/CommentField';
import { BottomBar } from '@/components/feedback/BottomBar';
import { Icon } from '@/components/Icon';
import { keepFieldFocused } from '@/components/keepFieldFocused';
import { Picture } from '@/components/Picture';
import type { ChatMember } from '@/domain/chat/types';
import { returnToField } from '@/platform/returnToField';
import { shortened } from '@/services/names';
import { colors, radius, shadow, space, touch, type } from '@/theme';

type Props = { text: string; onChange: (text: string) => void; onSend: () => void; onAttach: () => void; disabled?: boolean };

const LONGEST = 20_000;
const NAME = 20;

/** The text field for a message, between the buttons that attach something and send. */
export function ComposerRow({ text, onChange, onSend, onAttach, disabled = false }: Props) {
  const field = useRef<TextInputInstance>(null);
  const send = () => {
    returnToField(field.current);
    onSend();
  };
  return (
    <BottomBar style={styles.row}>
      <IconButton icon="paperclip" label="Attach" disabled={disabled} onPress={onAttach} />
      <CommentField
        ref={field}
        accessibilityLabel="Write Something"
        placeholder="Write Something"
        maxLength={LONGEST}
        editable={!disabled}
        value={text}
        onChangeText={onChange}
        style={styles.field}
      />
      <View {...keepFieldFocused}>
        <IconButton icon="send" label="Send" color={accent().ink} disabled={disabled || text === ''} onPress={send} />
      </View>
    </BottomBar>
  );
}

/** The people suggested above the field when the user types "@". */
export const Mentions = ({ members, onPick }: { members: readonly ChatMember[]; onPick: (member: ChatMember) => void }) => (
  <ScrollView {...keepFieldFocused} keyboardShouldPersistTaps="handled" style={styles.mentions}>
    {members.map((member) => (
      <Pressable
        key={member._id}
        accessibilityRole="button"
        accessibilityLabel={member.fullName}
        style={({ pressed }) => [styles.member, pressed && { backgroundColor: accent().soft }]}
        onPress={() => onPick(member)}
      >
        <Picture uri={member.imageUrl?.original} placeholder={<Icon name="account" size={16} />} style={[styles.face, { backgroundColor: accent().soft }]} />
        <Text style={type.body}>{shortened(member.fullName, NAME)}</Text>
      </Pressable>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs, padding: space.xs, borderTopWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
  field: { borderRadius: 22, backgroundColor: colors.surface, borderColor: colors.line },
  mentions: {
    position: 'absolute',
    left: space.m,
    right: space.m,
    bottom: '100%',
    height: 150,
    zIndex: 1,
    borderRadius: radius.card,
    backgroundColor: colors.white,
    boxShadow: shadow,
  },
  member: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch, paddingHorizontal: space.m },
  face: { width: 20, height: 20, borderRadius: 10 },
});
