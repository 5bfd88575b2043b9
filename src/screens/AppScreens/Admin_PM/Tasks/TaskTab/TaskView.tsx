import { useFocusEffect } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { FlatList, ScrollView, StyleSheet } from 'react-native';
import type { SearchHandle } from '@/components/fields/searchBars';
import { NoneFound, NotLoaded } from '@/components/lists/ListStates';
import { NoTask } from '@/components/tasks/list/NoTask';
import type { LastPosition } from '@/components/tasks/list/ProjectCollapsibleCard';
import { TaskHeadings } from '@/components/tasks/list/TaskLine';
import { TaskRow } from '@/components/tasks/list/TaskRow';
import { useOpenTask } from '@/components/tasks/list/useOpenTask';
import { useListOf, useTaskChips } from '@/components/tasks/list/useTaskChips';
import { filterRules, filterTasks } from '@/domain/tasks/filters';
import { getTasksByKind } from '@/domain/tasks/requests';
import { type DateStanding, groupByDate } from '@/domain/tasks/standing';
import type { ProjectTasksByKind, TaskRecord } from '@/domain/tasks/types';
import { useFocusedAppReturn } from '@/navigation/useArrival';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { usePageVisited } from '@/services/analytics';
import { useToday } from '@/services/clock';
import { listOf } from '@/services/loading';
import { containsTrimmedText } from '@/services/textFilter';
import { space } from '@/theme';
import { TaskCollapsibleCard } from './TaskCollapsibleCard';
import { chips, TaskTop } from './TaskTop';

const kinds: (keyof ProjectTasksByKind)[] = [
  'todoTasks',
  'dependencyTasks',
  'subTaskDependencyTasks',
  'materialRequestsTasks',
  'subTasks',
  'approvalTasks',
  'timesheetTasks',
  'timelineTasks',
  'observationTasks',
  'snagListTasks',
  'qaqcTasks',
];

const readTasks = (body: ProjectTasksByKind[]) =>
  listOf(body)?.flatMap((project) => kinds.flatMap((kind) => project[kind] ?? []));

const isFound = ({ taskName, observationName, dependencyName, subTaskName }: TaskRecord, text: string) =>
  [taskName, observationName, dependencyName, subTaskName].some((name) => containsTrimmedText(name, text));

const nowhere: LastPosition = { group: '', id: '' };

/** Lists the tasks that concern the user, from all projects, by date. */
export function TaskView() {
  const chosen = useTaskChips(chips);
  const list = useListOf(chosen.chip.flag, getTasksByKind, readTasks);
  const { data: tasks } = list;
  const [text, setText] = useState('');
  const search = useRef<SearchHandle>(null);
  const [lastPosition, setLastPosition] = useState(nowhere);
  const openTask = useOpenTask();
  const today = useToday();

  usePageVisited('Task-Task-View');
  // Reloads on focus, and when the user selects another chip.
  useReloadOnFocus(list);
  useFocusedAppReturn(() => void list.reload());
  useFocusEffect(() => {
    search.current?.clear();
    setText('');
  });

  const onSearch = (typed: string) => {
    setText(typed);
    if (typed === '') setLastPosition(nowhere);
  };

  const drawFound = (task: TaskRecord) => (
    <TaskRow
      task={task}
      projectName={task.projectName ?? ''}
      showsDelay
      issue="chip"
      onPress={() => {
        setLastPosition({ ...lastPosition, id: task._id });
        openTask({ id: task._id, data: task, projectId: task.projectId, projectName: task.projectName });
      }}
    />
  );
  const drawList = (all: TaskRecord[]) => {
    if (text !== '') {
      return (
        <FlatList
          data={all.filter((task) => isFound(task, text))}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => drawFound(item)}
          initialNumToRender={7}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<NoneFound by="search" />}
          contentContainerStyle={styles.found}
        />
      );
    }
    if (all.length === 0) return <NoTask />;
    const groups = groupByDate(filterTasks(all, chosen.filters, filterRules.byDate, today), today);
    return (
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.cards}>
        {(Object.keys(groups) as DateStanding[]).map((standing) => (
          <TaskCollapsibleCard
            key={standing}
            type={standing}
            data={groups[standing]}
            lastPosition={lastPosition}
            setLastPosition={setLastPosition}
          />
        ))}
      </ScrollView>
    );
  };
  return (
    <>
      <TaskTop
        tasks={tasks}
        chosen={chosen}
        placeholder="Search Task"
        searchRef={search}
        onSearch={onSearch}
        onFilter={chosen.setFilters}
        showsChips={text === ''}
      />
      {!tasks && <NotLoaded of={list} />}
      {tasks && (text !== '' || tasks.length > 0) && <TaskHeadings inCards />}
      {tasks && drawList(tasks)}
    </>
  );
}

const styles = StyleSheet.create({
  cards: { gap: space.s, padding: space.m, paddingTop: space.xs },
  found: { paddingHorizontal: space.m, paddingBottom: space.m },
});
