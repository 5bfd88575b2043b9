import { NavigationContext } from '@react-navigation/native';
import { type ReactElement, useContext, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SweetAlert } from '@/components/feedback/snackbar';
import { FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { Notice } from '@/components/Notice';
import { Dialog } from '@/components/overlay/Dialog';
import type { Chat } from '@/domain/chat/connection';
import { readRoom } from '@/domain/chat/reading';
import { getMarginTop, type Reader } from '@/domain/chat/rules';
import type { ChatMember, ChatMessage } from '@/domain/chat/types';
import { useFocused } from '@/navigation/useFocused';
import type { UnsentMessage } from '@/store/chat/types';
import { colors, radius, space, type } from '@/theme';
import { Composer } from './Composer';
import { MessageCard } from './MessageCard';
import { Messages } from './Messages';
import { NoDiscussion } from './pictures';
import { SingleMessageOptionsBottomSheet } from './SingleMessageOptionsBottomSheet';
import { useDraft, useIsReady, useRoom, useUnsentIn } from './useChat';

type Props = {
  chat: Chat;
  roomId: string;
  reader: Reader;
  /** Whom an "@" offers. */
  members?: readonly ChatMember[];
  chatPrivately?: (message: ChatMessage) => void;
  onAttach: () => void;
};

const nobody = () => {};

/** What is said in a room, and a field to say more. Give it the room's id as its `key`. */
export function Conversation({ chat, roomId, reader, members, chatPrivately = nobody, onAttach }: Props) {
  const room = useRoom(chat, roomId);
  const unsent = useUnsentIn(roomId);
  const [, setDraft] = useDraft(chat, roomId);
  const [isMessageCopied, setIsMessageCopied] = useState(false);
  const [optionsFor, setOptionsFor] = useState<ChatMessage>();
  const [deleting, setDeleting] = useState<string>();
  const { isLoaded, messages } = room;

  const isFocused = useFocused(useContext(NavigationContext));
  const isSeen = isLoaded && isFocused;
  useEffect(() => {
    if (!isSeen) return undefined;
    readRoom(roomId);
    return () => readRoom(roomId);
  }, [roomId, isSeen]);

  const actions = {
    setReplyToMessage: (message: ChatMessage) => setDraft({ replyTo: message }),
    setIsMessageCopied,
    chatPrivately,
    askToDelete: ({ _id }: ChatMessage) => setDeleting(_id),
    toggleOptions: (message: ChatMessage, isLow: boolean) => setOptionsFor(isLow ? message : undefined),
    find: (id: string) => messages.find(({ _id }) => _id === id),
  };
  const onItsWay = unsent.map((one) => <PaleBubble key={one.sendId} message={one} />);

  let area: ReactElement;
  if (messages.length > 0) {
    area = (
      <Messages
        chatsArr={messages}
        sent={unsent.at(-1)?.sendId}
        onNearTop={room.loadOlder}
        foot={<>{onItsWay}</>}
        drawMessage={(message, newer) => (
          <MessageCard message={message} mt={getMarginTop(message, newer, reader.userId)} reader={reader} actions={actions} />
        )}
      />
    );
  } else {
    const failed = !isLoaded && room.failed;
    area = (
      <View style={styles.area}>
        {failed && <FailedState onRetry={() => void room.reload()} />}
        {!failed && !isLoaded && <LoadingSpinner />}
        {isLoaded && onItsWay.length === 0 && <NoDiscussion />}
        <View style={styles.alone}>{onItsWay}</View>
      </View>
    );
  }
  return (
    <View style={styles.page}>
      {reader.isRemoved && <Notice text="You were removed from this channel. You can go on reading it." />}
      <View style={styles.area}>{area}</View>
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

/** Written, but not arrived yet. */
const PaleBubble = ({ message: { payload } }: { message: UnsentMessage }) => (
  <View style={styles.pale}>
    {payload.fileLink?.map(({ link, name }) => (
      <Text key={link} numberOfLines={1} style={styles.paleText}>
        {name}
      </Text>
    ))}
    {payload.text !== '' && <Text style={styles.paleText}>{payload.text}</Text>}
    <View style={styles.waiting}>
      <ActivityIndicator size={12} color={colors.textSoft} />
      <Text style={type.small}>Sending</Text>
    </View>
  </View>
);

type DeleteProps = { chat: Chat; message: ChatMessage | undefined; onClose: () => void };

/** Stays until the message is gone. */
function DeleteDialog({ chat, message, onClose }: DeleteProps) {
  const isReady = useIsReady(chat);
  const [asked, setAsked] = useState<string>();
  const remove = () => {
    if (!message) return;
    if (!isReady) return SweetAlert('could not delete message !!!', 'error');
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
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={close} />
        <Button kind="danger" label="Delete" busy={isReady && asked === message?._id} onPress={remove} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F1EDF8' },
  area: { flex: 1 },
  alone: { paddingHorizontal: 17, paddingBottom: 20 },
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
  pale: {
    alignSelf: 'flex-end',
    maxWidth: '80%',
    gap: space.xs,
    marginTop: 16,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: radius.sheet,
    borderTopRightRadius: 0,
    backgroundColor: '#DCD2F3',
  },
  paleText: { ...type.body, color: colors.textSoft },
  waiting: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.xs },
  question: { ...type.body, color: colors.textSoft },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
