import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { SearchBar2, type SearchHandle } from '@/components/fields/searchBars';
import { TaskFilter } from '@/components/tasks/list/TaskFilter';
import type { TaskChip, useTaskChips } from '@/components/tasks/list/useTaskChips';
import type { TaskFilters } from '@/domain/tasks/filters';
import type { TaskRecord } from '@/domain/tasks/types';
import { space } from '@/theme';

export const chips: TaskChip[] = [
  { name: 'All', flag: 2 },
  { name: 'My Task', flag: 0 },
  { name: 'Assigned By Me', flag: 1 },
  { name: 'Team Task', flag: 2 },
];

type Props = {
  tasks?: TaskRecord[];
  chosen: ReturnType<typeof useTaskChips>;
  placeholder: string;
  searchRef: Ref<SearchHandle>;
  onSearch: (text: string) => void;
  onFilter: (filters: TaskFilters) => void;
  showsChips?: boolean;
};

/** Search, filter and chips above both views of the task tab. */
export const TaskTop = ({ tasks, chosen, placeholder, searchRef, onSearch, onFilter, showsChips = true }: Props) => (
  <View style={styles.top}>
    <View style={styles.row}>
      <View style={styles.search}>
        <SearchBar2 searchRef={searchRef} searchFunction={onSearch} placeholder={placeholder} />
      </View>
      <TaskFilter tasks={tasks} filters={chosen.filters} onApply={onFilter} ownTasks={chosen.ownTasks} />
    </View>
    {showsChips && (
      <View style={styles.chips}>
        <Chips inset={space.m} chipsArr={chips} selectedIndex={chosen.selected} setSelectedIndex={chosen.select} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  top: { paddingHorizontal: space.m, paddingTop: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  search: { flex: 1 },
  chips: { marginHorizontal: -space.m },
});
