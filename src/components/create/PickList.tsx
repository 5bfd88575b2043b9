import { FlatList, Pressable, StyleSheet, Text } from 'react-native';
import { FailedState, LoadingRows } from '@/components/lists/ListStates';
import type { Loaded } from '@/services/loading';
import { colors, space, type } from '@/theme';

type Props<Row> = {
  list: Loaded<Row[]>;
  shows: (row: Row) => boolean;
  text: (row: Row) => string;
  onPick: (row: Row) => void;
  emptyText?: string;
};

export function PickList<Row extends { _id: string }>({ list, shows, text, onPick, emptyText }: Props<Row>) {
  if (!list.data) return list.failed ? <FailedState onRetry={() => void list.reload()} /> : <LoadingRows />;
  return (
    <FlatList
      data={list.data.filter(shows)}
      keyExtractor={({ _id }) => _id}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.list}
      ListEmptyComponent={emptyText === undefined ? undefined : <Text style={styles.empty}>{emptyText}</Text>}
      renderItem={({ item }) => (
        <Pressable
          accessibilityRole="button"
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          onPress={() => onPick(item)}
        >
          <Text numberOfLines={1} style={type.body}>
            {text(item)}
          </Text>
        </Pressable>
      )}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: space.l },
  row: { minHeight: 52, justifyContent: 'center', paddingHorizontal: space.l, borderBottomWidth: 1, borderColor: colors.line },
  pressed: { backgroundColor: colors.selected },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.xl },
});
