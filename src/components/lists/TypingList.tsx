import { useRef } from 'react';
import { FlatList, type FlatListProps, StyleSheet, View, type ViewInstance } from 'react-native';
import { focusedField } from '@/platform/focusedField';
import { space } from '@/theme';

/** A list whose rows contain text fields. When the keyboard opens, the list scrolls until the focused field is visible. */
export function TypingList<Row>(props: FlatListProps<Row>) {
  const place = useRef<ViewInstance>(null);
  const list = useRef<FlatList<Row>>(null);
  const offset = useRef(0);

  const reveal = () =>
    focusedField()?.measureInWindow((_x, y, _width, height) =>
      place.current?.measureInWindow((_left, top, _all, room) => {
        const under = y + height + space.xl - (top + room);
        if (under > 0) list.current?.scrollToOffset({ offset: offset.current + under });
      }),
    );

  return (
    <View ref={place} style={styles.place} onLayout={reveal}>
      <FlatList
        ref={list}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        }}
        initialNumToRender={6}
        windowSize={7}
        keyboardShouldPersistTaps="handled"
        {...props}
      />
    </View>
  );
}

const styles = StyleSheet.create({ place: { flex: 1 } });
