import type { ReactElement } from 'react';
import { FlatList, type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { RefreshControl } from '@/platform/RefreshControl';
import type { Loaded } from '@/services/loading';
import { NotLoaded } from './ListStates';

type Props<Row> = {
  /** What `useLoaded` gives. */
  list: Omit<Loaded<Row[]>, 'setData'>;
  /** The rows to show when not all that are loaded. */
  rows?: readonly Row[];
  drawRow: (row: Row, at: number) => ReactElement;
  /** Tells rows apart that have no `_id`. */
  keyOf?: (row: Row, at: number) => string;
  /** Of every row, with its distance to the next: a long list then needs to measure none. */
  rowHeight?: number;
  /** Stands in place of rows when there are none. */
  empty: ReactElement;
  /** The list can be pulled down to load again. */
  refreshes?: boolean;
  header?: ReactElement;
  /** Around all rows: distances. */
  style?: StyleProp<ViewStyle>;
};

const idOf = (row: unknown, at: number) => (row as { _id?: string })._id ?? String(at);

/** A list that is loaded as a whole. Rows that are there stay while it loads again, also when that fails. */
export function LoadedList<Row>({ list, drawRow, rowHeight, refreshes = false, ...props }: Props<Row>) {
  const { keyOf = idOf, empty, header, style } = props;
  const rows = props.rows ?? list.data;
  const { height } = useWindowDimensions();
  const reload = () => void list.reload();
  if (!rows) return <NotLoaded of={list} />;
  return (
    <FlatList
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => drawRow(item, index)}
      getItemLayout={rowHeight ? (_, index) => ({ index, length: rowHeight, offset: rowHeight * index }) : undefined}
      initialNumToRender={rowHeight && Math.ceil(height / rowHeight)}
      // Four screens either way: each row that is drawn slows every tap a little.
      windowSize={9}
      keyboardShouldPersistTaps="handled"
      refreshControl={refreshes ? <RefreshControl refreshing={list.loading} onRefresh={reload} /> : undefined}
      ListHeaderComponent={header}
      ListEmptyComponent={empty}
      contentContainerStyle={[styles.fill, style]}
    />
  );
}

const styles = StyleSheet.create({ fill: { flexGrow: 1 } });
