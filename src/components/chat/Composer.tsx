import { type ReactNode, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { CommentField } from '@/components/comments/CommentField';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import type { Chat } from '@/domain/chat/connection';
import { DELETED, shortened } from '@/domain/chat/rules';
import { beginsMention, encryptTextMessage, endsMention } from '@/domain/chat/tags';
import type { ChatMember } from '@/domain/chat/types';
import { colors, radius, shadow, space, touch, type } from '@/theme';
import { useDraft } from './useChat';

type Props = {
  chat: Chat;
  roomId: string;
  /** Whom an "@" offers. */
  members?: readonly ChatMember[];
  /** Somebody who was removed only reads. */
  disabled?: boolean;
  onAttach: () => void;
  /** Over the field. */
  notice?: ReactNode;
};

const LONGEST = 20_000;
const NAME = 20;

/** Where a message is written. What stands in it stays with its room until it is sent. */
export function Composer({ chat, roomId, members = [], disabled = false, onAttach, notice }: Props) {
  const [{ text, replyTo, tagged = [] }, setDraft] = useDraft(chat, roomId);
  const [mentions, setMentions] = useState(false);

  const change = (typed: string) => {
    if (beginsMention(text, typed)) setMentions(true);
    if (endsMention(text, typed)) setMentions(false);
    setDraft({ text: typed.replace(/^\s+/, '') });
  };
  const send = () => {
    if (text === '') return;
    setMentions(false);
    setDraft({ text: '', replyTo: undefined, tagged: [] });
    if (replyTo) void chat.send('newReply', { roomId, text, messageReplyId: replyTo._id });
    else void chat.send('newMessage', { roomId, ...(tagged.length > 0 ? encryptTextMessage(text, tagged) : { text }) });
  };

  return (
    <View>
      {mentions && members.length > 0 && (
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.mentions}>
          {members.map(({ _id, fullName, imageUrl }) => (
            <Pressable
              key={_id}
              accessibilityRole="button"
              style={({ pressed }) => [styles.member, pressed && styles.pressed]}
              onPress={() => {
                setDraft({ text: text + fullName });
                setMentions(false);
              }}
            >
              <Picture uri={imageUrl?.original} placeholder={<Icon name="account" size={16} />} style={styles.face} />
              <Text style={type.body}>{shortened(fullName, NAME)}</Text>
            </Pressable>
          ))}
        </ScrollView>
      )}
      {notice}
      {replyTo && (
        <View style={styles.reply}>
          <Text numberOfLines={2} style={styles.replied}>
            {replyTo.isDeleted ? DELETED : replyTo.text}
          </Text>
          <IconButton icon="close-circle-outline" label="Cancel reply" size={20} onPress={() => setDraft({ replyTo: undefined })} />
        </View>
      )}
      <View style={styles.row}>
        <IconButton icon="paperclip" label="Attach" disabled={disabled} onPress={onAttach} />
        <CommentField
          accessibilityLabel="Write Something"
          placeholder="Write Something"
          maxLength={LONGEST}
          editable={!disabled}
          value={text}
          onChangeText={change}
          style={styles.field}
        />
        <IconButton icon="send" label="Send" color={colors.primary} disabled={disabled || text === ''} onPress={send} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs, padding: space.xs, borderTopWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
  field: { borderRadius: 22, backgroundColor: colors.surface, borderColor: colors.line },
  reply: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    borderLeftWidth: 4,
    borderColor: colors.primaryLight,
    backgroundColor: colors.selected,
  },
  replied: { ...type.body, flex: 1 },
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
  pressed: { backgroundColor: colors.selected },
  face: { width: 20, height: 20, borderRadius: 10, backgroundColor: colors.selected },
});
