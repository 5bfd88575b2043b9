import { FlatList, Pressable, StyleSheet, Text } from 'react-native';
import { LoadingRows } from '@/components/lists/ListStates';
import { colors, space, type } from '@/theme';

type Props<Row> = {
  /** Absent while they load. */
  rows: Row[] | undefined;
  text: (row: Row) => string;
  onPick: (row: Row) => void;
  emptyText?: string;
};

export function PickList<Row extends { _id: string }>({ rows, text, onPick, emptyText }: Props<Row>) {
  if (!rows) return <LoadingRows />;
  return (
    <FlatList
      data={rows}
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
