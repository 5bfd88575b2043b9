import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { ComposerRow, Mentions } from '@/components/chat/ComposerRow';
import { useDraft } from '@/components/chat/useChat';
import { textScale } from '@/components/textScale';
import { beginsMention, endsMention } from '@/domain/chat/tags';
import type { ChatMessage, ClientChannel } from '@/domain/chat/types';
import { colors, radius, space, type } from '@/theme';
import { socket } from './socket';

type Props = {
  channel: ClientChannel;
  /** Whether the client can only read, as after being removed from the channel. */
  disabled: boolean;
  /** The message that the client replies to, even after they have closed its preview. */
  messageDetails: ChatMessage | undefined;
  isPreviewOpen: boolean;
  closePreview: () => void;
  /** Called when a reply is sent, so that the next message isn't a reply. */
  onAnswered: () => void;
  onAttach: () => void;
};

/** The input field of a channel. Each channel keeps its unsent text. */
export function ChannelComposer({ channel, disabled, messageDetails, isPreviewOpen, closePreview, onAnswered, onAttach }: Props) {
  const { _id: roomId, members } = channel;
  const [{ text }, setDraft] = useDraft(socket, roomId);
  const [mentions, setMentions] = useState(false);

  const change = (typed: string) => {
    if (!messageDetails && beginsMention(text, typed)) setMentions(true);
    if (endsMention(text, typed)) setMentions(false);
    setDraft({ text: typed });
  };
  const sendMessage = () => {
    const payload = { roomId, text, userIds: [] };
    setMentions(false);
    setDraft({ text: '' });
    if (!messageDetails) return void socket.send('newMessage', payload);
    void socket.send('newReply', { ...payload, messageReplyId: messageDetails._id });
    onAnswered();
  };
  return (
    <View>
      {mentions && (
        <Mentions
          members={members}
          onPick={({ fullName }) => {
            setDraft({ text: `${text}${fullName} ` });
            setMentions(false);
          }}
        />
      )}
      {!mentions && (
        <ReplyPreview
          text={messageDetails?.text ?? ''}
          isOpen={isPreviewOpen}
          onCancel={() => {
            closePreview();
            setDraft({ text: '' });
          }}
        />
      )}
      <ComposerRow text={text} onChange={change} onSend={sendMessage} onAttach={onAttach} disabled={disabled} />
    </View>
  );
}

const HEIGHT = 80;

/** Shows the message that the client replies to. */
function ReplyPreview({ text, isOpen, onCancel }: { text: string; isOpen: boolean; onCancel: () => void }) {
  const [height] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const moving = Animated.timing(height, { toValue: isOpen ? HEIGHT * textScale() : 0, duration: isOpen ? 300 : 500, useNativeDriver: false });
    moving.start();
    return () => moving.stop();
  }, [height, isOpen]);
  return (
    <Animated.View style={[styles.preview, { height }]}>
      {isOpen && (
        <View style={styles.box}>
          <Text numberOfLines={3} style={styles.text}>
            {text}
          </Text>
          <IconButton icon="close-circle-outline" label="Cancel reply" size={20} onPress={onCancel} />
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  preview: { overflow: 'hidden', backgroundColor: colors.clientSoft },
  box: {
    flexDirection: 'row',
    flex: 1,
    margin: space.s,
    paddingLeft: space.m,
    borderLeftWidth: 4,
    borderColor: colors.client,
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  text: { ...type.body, flex: 1, alignSelf: 'center' },
});
