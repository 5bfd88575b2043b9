import { type ReactElement, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ADD_BUTTON_PADDING } from '@/components/buttons/AddButton';
import { SearchField } from '@/components/fields/SearchField';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import type { Loaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { space } from '@/theme';

/** State of a tab's list with a search. When the tab is focused, the list reloads and the search is cleared. */
export function useSearched<Row>(list: Loaded<Row[]>) {
  const [typed, setTyped] = useState('');
  const { reload: load } = list;
  const reload = async () => {
    setTyped('');
    await load();
  };
  useReloadOnFocus({ reload });
  return { list, typed, setTyped, reload };
}

type Props<Row> = ReturnType<typeof useSearched<Row>> & {
  nameOf: (row: Row) => string;
  drawRow: (row: Row) => ReactElement;
  /** Shown if no row matches. */
  none: string;
};

export const SearchedList = <Row,>({ list, typed, setTyped, nameOf, drawRow, none }: Props<Row>) => (
  <>
    <SearchField left="magnify" placeholder="Search Here" value={typed} onChangeText={setTyped} style={styles.search} />
    <LoadedList
      list={list}
      rows={list.data?.filter((row) => containsText(nameOf(row), typed))}
      drawRow={drawRow}
      empty={<EmptyState icon="account-search-outline" title={none} />}
      style={styles.rows}
    />
  </>
);

const styles = StyleSheet.create({
  search: { marginHorizontal: space.m, marginVertical: space.m },
  rows: { gap: space.m, paddingHorizontal: space.m, paddingBottom: ADD_BUTTON_PADDING },
});
