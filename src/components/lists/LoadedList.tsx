import type { ReactElement } from 'react';
import { FlatList, type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { RefreshControl } from '@/platform/RefreshControl';
import type { Loaded } from '@/services/loading';
import { NotLoaded } from './ListStates';

type Props<Row> = {
  /** The result of `useLoaded`. */
  list: Omit<Loaded<Row[]>, 'setData'>;
  /** The rows to show, if only some of the loaded ones (such as after a search). */
  rows?: readonly Row[];
  drawRow: (row: Row, at: number) => ReactElement;
  /** Returns a row's React key. Only needed for rows without `_id`. */
  keyOf?: (row: Row, at: number) => string;
  /** The height of each row, including the gap to the next. With it a long list doesn't measure its rows. */
  rowHeight?: number;
  /** Shown when there are no rows. */
  empty: ReactElement;
  /** Whether the user can pull the list down to reload it. */
  refreshes?: boolean;
  header?: ReactElement;
  /** Style of the container around all rows, for padding and gaps. */
  style?: StyleProp<ViewStyle>;
};

const idOf = (row: unknown, at: number) => (row as { _id?: string })._id ?? String(at);

/** Shows a list that one request loads as a whole. While it reloads, and if that fails, the old rows stay. */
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
      // Render four screens of rows above and below the visible one. More rows would slow down every tap.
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
