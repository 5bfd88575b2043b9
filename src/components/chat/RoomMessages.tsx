import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import type { UnsentMessage } from '@/store/chat/types';
import { colors, radius, space, type } from '@/theme';
import { Messages, type MessagesProps } from './Messages';
import { NoDiscussion } from './pictures';
import { type useRoom, useUnsentIn } from './useChat';
import { useSpokenMessages } from './useSpokenMessages';

type Props = Pick<MessagesProps, 'drawMessage'> & { room: ReturnType<typeof useRoom>; roomId: string };

/** The messages of a room, and below them those that are still being sent. */
export function RoomMessages({ room, roomId, drawMessage }: Props) {
  const { isLoaded, messages } = room;
  useSpokenMessages(messages, room.isSeen);
  // On a slow connection the history can hold a message before its confirmation arrives.
  const unsent = useUnsentIn(roomId).filter(({ sendId }) => !messages.some((message) => message.sendId === sendId));
  const onItsWay = unsent.map((one) => <PaleBubble key={one.sendId} message={one} />);
  if (messages.length > 0) {
    return (
      <View style={styles.area}>
        <Messages
          chatsArr={messages}
          sent={unsent.at(-1)?.sendId}
          onNearTop={room.loadOlder}
          foot={<>{onItsWay}</>}
          drawMessage={drawMessage}
        />
      </View>
    );
  }
  const failed = !isLoaded && room.failed;
  return (
    <View style={styles.area}>
      {failed && <FailedState onRetry={() => void room.reload()} />}
      {!failed && !isLoaded && <LoadingSpinner />}
      {isLoaded && onItsWay.length === 0 && <NoDiscussion />}
      {onItsWay.length > 0 && <View style={styles.alone}>{onItsWay}</View>}
    </View>
  );
}

/** A message that the user has written and the services haven't stored yet. */
const PaleBubble = ({ message: { payload } }: { message: UnsentMessage }) => (
  <View style={[styles.pale, { backgroundColor: accent().pale }]}>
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

const styles = StyleSheet.create({
  area: { flex: 1 },
  alone: { marginTop: 'auto', paddingHorizontal: 17, paddingBottom: 20 },
  pale: {
    alignSelf: 'flex-end',
    maxWidth: '80%',
    gap: space.xs,
    marginTop: 16,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: radius.sheet,
    borderTopRightRadius: 0,
  },
  paleText: { ...type.body, color: colors.textSoft },
  waiting: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.xs },
});
