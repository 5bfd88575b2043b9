import { type ReactElement, useEffect, useState, useSyncExternalStore } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { RefreshControl } from '@/platform/RefreshControl';
import { useReconnect } from '@/services/loading';
import { colors, space, touch } from '@/theme';
import { FailedState, LoadingSpinner } from './ListStates';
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
  /** Whether the services have another page. */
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
  const [atEnd, setAtEnd] = useState(false);

  useReconnect(pages.failed !== undefined, () => void (pages.failed === 'next' ? pager.next() : pager.again()));

  // When page 1 loads again, forget that the user had reached the end of the old rows.
  useEffect(() => {
    if (pages.busy === 'first' || pages.busy === 'refresh') setAtEnd(false);
  }, [pages.busy]);

  // The user can reach the end before `more` is known or while a page loads, so the next page may have to wait.
  useEffect(() => {
    if (!atEnd || !more || pages.busy) return;
    setAtEnd(false);
    void pager.next();
  }, [atEnd, more, pages.busy, pager]);

  if (pages.busy === 'first' || (pages.count === 0 && !pages.failed)) return <LoadingSpinner />;
  if (pages.count === 0) return <FailedState refusal={pages.refusal} onRetry={() => void pager.first()} />;
  return (
    <FlatList
      data={props.rows ?? pages.rows}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item }) => <DrawnRow row={item} draw={drawRow} />}
      getItemLayout={rowHeight ? (_, index) => ({ index, length: rowHeight, offset: rowHeight * index }) : undefined}
      initialNumToRender={firstRows}
      onEndReached={() => setAtEnd(true)}
      onEndReachedThreshold={2}
      refreshControl={onRefresh && <RefreshControl refreshing={pages.busy === 'refresh'} onRefresh={onRefresh} />}
      ListEmptyComponent={empty}
      ListFooterComponent={
        // The footer keeps its height in every state: if it changed, `FlatList` would report the end again.
        <View style={styles.foot}>
          {more && pages.busy === 'next' && <ActivityIndicator size={32} color={colors.primary} accessibilityLabel="Loading more" />}
          {more && pages.failed === 'next' && <Button kind="text" label="Try again" onPress={() => void pager.next()} />}
        </View>
      }
      contentContainerStyle={styles.content}
    />
  );
}

type DrawnRowProps<Row> = { row: Row; draw: (row: Row) => ReactElement };

/** A component of its own, so that React doesn't render the old rows again when a page is added. */
const DrawnRow = <Row,>({ row, draw }: DrawnRowProps<Row>) => <>{draw(row)}</>;

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  foot: { height: touch + space.l, alignItems: 'center', justifyContent: 'center' },
});
