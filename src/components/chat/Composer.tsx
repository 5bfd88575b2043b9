import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import type { Chat } from '@/domain/chat/connection';
import { DELETED } from '@/domain/chat/rules';
import { beginsMention, encryptTextMessage, endsMention } from '@/domain/chat/tags';
import type { ChatMember } from '@/domain/chat/types';
import { colors, space, type } from '@/theme';
import { ComposerRow, Mentions } from './ComposerRow';
import { useDraft } from './useChat';

type Props = {
  chat: Chat;
  roomId: string;
  /** The people suggested when the user types "@". */
  members?: readonly ChatMember[];
  /** True for a user who was removed from the room: they can only read. */
  disabled?: boolean;
  onAttach: () => void;
  /** Drawn above the field. */
  notice?: ReactNode;
};

/** The field and buttons for a new message. The draft is kept with its room until it is sent. */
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
    const draft = { text, replyTo, tagged };
    if (replyTo) void chat.send('newReply', { roomId, text, messageReplyId: replyTo._id }, draft);
    else void chat.send('newMessage', { roomId, ...(tagged.length > 0 ? encryptTextMessage(text, tagged) : { text }) }, draft);
  };

  return (
    <View>
      {mentions && members.length > 0 && (
        <Mentions
          members={members}
          onPick={({ fullName }) => {
            setDraft({ text: text + fullName });
            setMentions(false);
          }}
        />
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
      <ComposerRow text={text} onChange={change} onSend={send} onAttach={onAttach} disabled={disabled} />
    </View>
  );
}

const styles = StyleSheet.create({
  reply: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    borderLeftWidth: 4,
    borderColor: colors.primaryLight,
    backgroundColor: colors.selected,
  },
  replied: { ...type.body, flex: 1 },
});
