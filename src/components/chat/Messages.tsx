import { type ReactElement, useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/domain/chat/types';

export type MessagesProps = {
  /** The messages, newest first. */
  chatsArr: readonly ChatMessage[];
  drawMessage: (message: ChatMessage, newer: ChatMessage | undefined) => ReactElement;
  /** Drawn under the newest message: messages that are still being sent. */
  foot?: ReactElement | null;
  /** The id of the latest message that the reader has sent. When it changes, the list scrolls to that message. */
  sent?: string;
  /** Called when the reader comes near the oldest loaded message. */
  onNearTop: () => void;
};

const INSET = 17;
const UNDER = 20;

/** A conversation that starts at its newest message. A reader who has scrolled up keeps their place when messages arrive. */
export function Messages({ chatsArr, drawMessage, foot, sent, onNearTop }: MessagesProps) {
  const list = useRef<FlatList<ChatMessage>>(null);
  useEffect(() => {
    if (sent) list.current?.scrollToOffset({ offset: 0, animated: true });
  }, [sent]);
  return (
    <FlatList
      ref={list}
      inverted
      data={chatsArr}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item, index }) => drawMessage(item, chatsArr[index - 1])}
      initialNumToRender={8}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 40 }}
      onEndReachedThreshold={4}
      onEndReached={onNearTop}
      keyboardShouldPersistTaps="handled"
      // An inverted list draws its header at the bottom.
      ListHeaderComponent={<View style={styles.foot}>{foot}</View>}
      contentContainerStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { paddingHorizontal: INSET }, foot: { paddingBottom: UNDER } });
