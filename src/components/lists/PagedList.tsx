import { type ReactElement, useEffect, useState, useSyncExternalStore } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { RefreshControl } from '@/platform/RefreshControl';
import { useReconnect } from '@/services/loading';
import { colors, space, touch } from '@/theme';
import { FailedState, LoadingSpinner, NotLoaded } from './ListStates';
import { type Pager, createPager } from './paging';

export type { Pager } from './paging';

type Request<Row extends { _id: string }> = Parameters<typeof createPager<Row>>[0];

/**
 * Returns a pager that loads a list with `request`. `question` identifies the list, for example by its status: when it
 * changes, the hook returns a new pager. Nothing loads until the caller calls `first()`.
 */
export function usePager<Row extends { _id: string }>(question: string, request: Request<Row>): Pager<Row> {
  const [list, setList] = useState(() => ({ question, pager: createPager(request) }));
  if (list.question === question) return list.pager;
  const next = { question, pager: createPager(request) };
  setList(next);
  return next.pager;
}

export const usePages = <Row extends { _id: string }>(pager: Pager<Row>) =>
  useSyncExternalStore(pager.subscribe, pager.pages, pager.pages);

type Props<Row extends { _id: string }> = {
  pager: Pager<Row>;
  /** The rows to show, if only some of the loaded ones (such as after a search). */
  rows?: readonly Row[];
  /** Whether the services have another page, with `rows` also whether it could add to them. */
  more: boolean;
  drawRow: (row: Row) => ReactElement;
  /** The height of each row, including the gap to the next. With it the list doesn't measure its rows. */
  rowHeight?: number;
  firstRows?: number;
  /** Shown when there are no rows. */
  empty: ReactElement;
  /** Called when the user pulls the list down. Without it the list can't be pulled. */
  onRefresh?: () => void;
};

/** Shows the rows that a pager loads, and requests the next page when the user scrolls near the end. */
export function PagedList<Row extends { _id: string }>({ pager, more, drawRow, rowHeight, ...props }: Props<Row>) {
  const pages = usePages(pager);
  const { firstRows = 8, empty, onRefresh } = props;
  const { height: screenHeight } = useWindowDimensions();
  const rows = props.rows ?? pages.rows;
  // `FlatList` doesn't report the end again while its rows stay the same. So if a page adds nothing to `rows`, the list still
  // counts as at its end, and requests the next page.
  const length = props.rows?.length ?? pages.count;
  /** The `length` at which the user reached the end. An empty list is at its end from the start. */
  const [end, setEnd] = useState(0);

  useReconnect(pages.failed !== undefined, () => void (pages.failed === 'next' ? pager.next() : pager.again()));

  // When page 1 loads again, forget that the user had reached the end of the old rows.
  useEffect(() => {
    if (pages.busy === 'first' || pages.busy === 'refresh') setEnd(0);
  }, [pages.busy]);

  // The user can reach the end before `more` is known or while a page loads, so the next page may have to wait.
  useEffect(() => {
    if (end === length && more && !pages.busy && pages.failed !== 'next') void pager.next();
  }, [end, length, more, pages.busy, pages.failed, pager]);

  if (pages.busy === 'first' || (pages.count === 0 && !pages.failed)) return <LoadingSpinner />;
  if (pages.count === 0) return <FailedState refusal={pages.refusal} onRetry={() => void pager.first()} />;
  const hasFoot = more && rows.length > 0;
  const next = { failed: pages.failed === 'next', refusal: pages.refusal, reload: pager.next };
  return (
    <FlatList
      data={rows}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item }) => <DrawnRow row={item} draw={drawRow} />}
      getItemLayout={rowHeight ? (_, index) => ({ index, length: rowHeight, offset: rowHeight * index }) : undefined}
      initialNumToRender={firstRows}
      onEndReached={() => {
        setEnd(length);
        if (pages.failed === 'next') void pager.next();
      }}
      onEndReachedThreshold={2}
      // `FlatList` often misses the end of a few rows that a page has added to, and there is nothing to scroll. If the rows seem
      // lower than buttons, `FlatList` has drawn only some of them, or another screen covers the list.
      onContentSizeChange={(_, height) => height < screenHeight && height > rows.length * touch && setEnd(length)}
      refreshControl={onRefresh && <RefreshControl refreshing={pages.busy === 'refresh'} onRefresh={onRefresh} />}
      ListEmptyComponent={props.rows && more ? <NotLoaded of={next} /> : empty}
      ListFooterComponent={
        // The footer keeps its height in every state: if it changed, `FlatList` would report the end again.
        <View style={styles.foot}>
          {hasFoot && pages.busy === 'next' && <ActivityIndicator size={32} color={colors.primary} accessibilityLabel="Loading more" />}
          {hasFoot && pages.failed === 'next' && <Button kind="text" label="Try again" onPress={() => void pager.next()} />}
        </View>
      }
      // Only `empty` fills the screen. If a few rows did too, their height wouldn't change with the next page, and `FlatList`
      // wouldn't report the end again.
      contentContainerStyle={rows.length === 0 && styles.empty}
    />
  );
}

type DrawnRowProps<Row> = { row: Row; draw: (row: Row) => ReactElement };

/** A component of its own, so that React doesn't render the old rows again when a page is added. */
const DrawnRow = <Row,>({ row, draw }: DrawnRowProps<Row>) => <>{draw(row)}</>;

const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
  foot: { height: touch + space.l, alignItems: 'center', justifyContent: 'center' },
});
