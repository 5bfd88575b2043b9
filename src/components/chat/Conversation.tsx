import { useEffect, useState } from 'react';
import { AppState, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Notice } from '@/components/Notice';
import { Dialog } from '@/components/overlay/Dialog';
import type { Chat } from '@/domain/chat/connection';
import { readRoom } from '@/domain/chat/reading';
import { getMarginTop, type Reader, REMOVED } from '@/domain/chat/rules';
import type { ChatMember, ChatMessage } from '@/domain/chat/types';
import { afterPaint } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';
import { Composer } from './Composer';
import { MessageCard } from './MessageCard';
import { RoomMessages } from './RoomMessages';
import { SingleMessageOptionsBottomSheet } from './SingleMessageOptionsBottomSheet';
import { useChatEvent, useDraft, useIsReady, useRoom } from './useChat';

type Props = {
  chat: Chat;
  roomId: string;
  reader: Reader;
  /** The people suggested when the user types "@". */
  members?: readonly ChatMember[];
  chatPrivately?: (message: ChatMessage) => void;
  onAttach: () => void;
};

const nobody = () => {};

/** The messages of a room, and a field to write another. Pass the room's id as `key`. */
export function Conversation({ chat, roomId, reader, members, chatPrivately = nobody, onAttach }: Props) {
  const room = useRoom(chat, roomId);
  const [, setDraft] = useDraft(chat, roomId);
  const [isMessageCopied, setIsMessageCopied] = useState(false);
  const [optionsFor, setOptionsFor] = useState<ChatMessage>();
  const [deleting, setDeleting] = useState<string>();
  const { isSeen, messages } = room;

  useEffect(() => {
    if (!isSeen) return undefined;
    const cancel = afterPaint(() => readRoom(roomId));
    // Many users close the app while a room is open, so mark the room as read here too.
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'background') readRoom(roomId);
    });
    return () => {
      cancel();
      app.remove();
      readRoom(roomId);
    };
  }, [roomId, isSeen]);

  const actions = {
    setReplyToMessage: (message: ChatMessage) => setDraft({ replyTo: message }),
    setIsMessageCopied,
    chatPrivately,
    askToDelete: ({ _id }: ChatMessage) => setDeleting(_id),
    toggleOptions: (message: ChatMessage, isLow: boolean) => setOptionsFor(isLow ? message : undefined),
    find: (id: string) => messages.find(({ _id }) => _id === id),
  };
  return (
    <View style={styles.page}>
      {reader.isRemoved && <Notice text={REMOVED} />}
      <RoomMessages
        room={room}
        roomId={roomId}
        drawMessage={(message, newer) => (
          <MessageCard message={message} mt={getMarginTop(message, newer, reader.userId)} reader={reader} actions={actions} />
        )}
      />
      <Composer
        chat={chat}
        roomId={roomId}
        members={members}
        disabled={reader.isRemoved}
        onAttach={onAttach}
        notice={isMessageCopied && <Text style={styles.copied}>Text Copied</Text>}
      />
      <SingleMessageOptionsBottomSheet
        message={optionsFor}
        reader={reader}
        actions={actions}
        onClose={() => setOptionsFor(undefined)}
      />
      <DeleteDialog chat={chat} message={messages.find(({ _id }) => _id === deleting)} onClose={() => setDeleting(undefined)} />
    </View>
  );
}

type DeleteProps = { chat: Chat; message: ChatMessage | undefined; onClose: () => void };

/** Asks before a message is deleted, and stays open until the services have deleted it. */
function DeleteDialog({ chat, message, onClose }: DeleteProps) {
  const isReady = useIsReady(chat);
  const [asked, setAsked] = useState<string>();
  const fail = () => SweetAlert('could not delete message !!!', 'error');
  // The services refuse to delete an old message. The app offers it nevertheless if the phone's clock is slow.
  useChatEvent(chat, 'deleteMessageError', () => {
    if (!asked) return;
    setAsked(undefined);
    fail();
  });
  const remove = () => {
    if (!message) return;
    if (!isReady) return fail();
    setAsked(message._id);
    chat.emit('deleteMessage', message._id);
  };
  const close = () => {
    setAsked(undefined);
    onClose();
  };
  return (
    <Dialog visible={message !== undefined && !message.isDeleted} title="Delete Message" onDismiss={close}>
      <Text style={styles.question}>This message will be permanently deleted from this chat?</Text>
      {message && message.fileLink.length > 1 && (
        <Text style={styles.question}>{`All ${message.fileLink.length} files in it will be deleted.`}</Text>
      )}
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={close} />
        <Button kind="danger" label="Delete" busy={isReady && asked === message?._id} onPress={remove} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F1EDF8' },
  copied: {
    ...type.small,
    position: 'absolute',
    bottom: '100%',
    alignSelf: 'center',
    marginBottom: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    overflow: 'hidden',
    color: colors.white,
    backgroundColor: colors.text,
  },
  question: { ...type.body, color: colors.textSoft },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
