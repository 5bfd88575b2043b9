import { type ReactElement, useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/domain/chat/types';

export type MessagesProps = {
  /** Newest first. */
  chatsArr: readonly ChatMessage[];
  drawMessage: (message: ChatMessage, newer: ChatMessage | undefined) => ReactElement;
  /** Under the newest message: what is on its way. */
  foot?: ReactElement | null;
  /** The latest message that the reader has sent: it comes into sight. */
  sent?: string;
  /** Little is left above. */
  onNearTop: () => void;
};

const INSET = 17;
const UNDER = 20;

/** A conversation, from its newest message upwards. Who reads further up stays there when others write. */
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
      // An inverted list begins at the bottom.
      ListHeaderComponent={<View style={styles.foot}>{foot}</View>}
      contentContainerStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { paddingHorizontal: INSET }, foot: { paddingBottom: UNDER } });
