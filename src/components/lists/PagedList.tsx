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

/** What `request` lists. `question` names it, such as by a status: another one starts a list of its own. Nothing is asked before `first`. */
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
  /** The rows to show when not all that are loaded. */
  rows?: readonly Row[];
  /** Whether there is a further page. */
  more: boolean;
  drawRow: (row: Row) => ReactElement;
  /** Of every row, with its distance to the next: the list then needs to measure none. */
  rowHeight?: number;
  firstRows?: number;
  /** Stands in place of rows when there are none. */
  empty: ReactElement;
  /** The person pulled the list down; without it that does nothing. */
  onRefresh?: () => void;
};

/** Shows what a pager loads, and asks for the next page when the end comes near. */
export function PagedList<Row extends { _id: string }>({ pager, more, drawRow, rowHeight, ...props }: Props<Row>) {
  const pages = usePages(pager);
  const { firstRows = 8, empty, onRefresh } = props;
  const [atEnd, setAtEnd] = useState(false);

  useReconnect(pages.failed !== undefined, () => void (pages.failed === 'next' ? pager.next() : pager.again()));

  // A list that loads anew has an end of its own.
  useEffect(() => {
    if (pages.busy === 'first' || pages.busy === 'refresh') setAtEnd(false);
  }, [pages.busy]);

  // The end can be reached before it is known whether more comes, or while a page loads.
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
        // As high in every state: a height that changes would count as a new end.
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

/** As a component a row stays as it is while the list adds others. */
const DrawnRow = <Row,>({ row, draw }: DrawnRowProps<Row>) => <>{draw(row)}</>;

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  foot: { height: touch + space.l, alignItems: 'center', justifyContent: 'center' },
});
