import { useFocusEffect } from '@react-navigation/native';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { Button } from '@/components/buttons/Button';
import { Chips } from '@/components/Chips';
import { NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useSheet } from '@/components/overlay/Sheet';
import { NoTask } from '@/components/tasks/list/NoTask';
import { TaskFilter } from '@/components/tasks/list/TaskFilter';
import { TaskHeadings } from '@/components/tasks/list/TaskLine';
import { TaskRow } from '@/components/tasks/list/TaskRow';
import { useOpenTask } from '@/components/tasks/list/useOpenTask';
import { type TaskChip, useTaskChips } from '@/components/tasks/list/useTaskChips';
import type { ProjectTabProps } from '@/domain/projects/types';
import { filterRules, filterTasks, type TaskFilters } from '@/domain/tasks/filters';
import { getProjectTasks } from '@/domain/tasks/requests';
import type { TaskListFlag, TaskRecord } from '@/domain/tasks/types';
import { FeatureRedirectContext } from '@/navigation/FeatureRedirectContext';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useFocusedAppReturn } from '@/navigation/useArrival';
import { useToday } from '@/services/clock';
import { listOf, useLoaded } from '@/services/loading';
import { after } from '@/services/timing';
import { colors, shadow, space } from '@/theme';
import { ProjectOverviewTaskOptionsBottomsheet } from './ProjectOverviewTaskOptionsBottomsheet';

const chips: TaskChip[] = [
  { name: 'My Task', flag: 0 },
  { name: 'Assigned By Me', flag: 1 },
];

// Leaves out the tasks of timelines, which have a tab of their own.
const read = (body: TaskRecord[]) => listOf(body)?.filter(({ taskType }) => taskType !== 'Timeline');

const useTasks = (projectId: string, flag: TaskListFlag) =>
  useLoaded(projectId, () => getProjectTasks(projectId, flag), read, { atOnce: false });

/** The tasks in a project that are assigned to the user, or that the user has assigned to others. */
export function Tasks({ projectId, name = '', projectName = name }: ProjectTabProps) {
  const { selected, select, arriveAt, chip, ownTasks, filters, setFilters } = useTaskChips(chips);
  const own = useTasks(projectId, 0);
  const assigned = useTasks(projectId, 1);
  const list = ownTasks ? own : assigned;
  const navigation = useStaffNavigation();
  const openTask = useOpenTask();
  const today = useToday();
  const createOptions = useSheet();
  const { redirectInfo, setRedirectInfo } = useContext(FeatureRedirectContext)!;

  const { screen, subTab } = redirectInfo;
  const target = screen === 'Task' ? chips.findIndex((one) => one.name === subTab) : -1;
  useFocusEffect(() => {
    if (target < 0) return;
    arriveAt(target);
    after(300, () => setRedirectInfo((before) => ({ ...before, screen: '', topTab: '', subTab: '' })));
  });

  const [loadOwn, loadAssigned] = [own.reload, assigned.reload];
  // Load the lists one after the other: on a poor connection the first one then appears sooner.
  const load = () => void loadOwn().then(loadAssigned);
  useFocusEffect(load);
  useFocusedAppReturn(load);

  const onFilter = (next: TaskFilters) => {
    setFilters(next);
    setRedirectInfo((before) => ({ ...before, group: '' }));
  };
  const open = (task: TaskRecord) =>
    openTask({ id: task._id, data: { ...task, projectName }, projectId, projectName, cameFrom: chip.name });

  const rows = list.data && filterTasks(list.data, filters, filterRules.ofProject, today);
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <View style={styles.chips}>
          <Chips chipsArr={chips} selectedIndex={selected} setSelectedIndex={select} />
        </View>
        <TaskFilter tasks={list.data} filters={filters} onApply={onFilter} ownTasks={ownTasks} without="Timeline" />
      </View>
      <TaskHeadings />
      <LoadedList
        // A new `key` for each chip, so that its list starts at the top.
        key={selected}
        list={list}
        rows={rows}
        drawRow={(task) => (
          <TaskRow task={task} projectName={projectName} showsDelay issue="chip" onPress={() => open(task)} />
        )}
        empty={list.data?.length ? <NoneFound by="filter" /> : <NoTask />}
        style={styles.rows}
      />
      <Button
        kind="outlined"
        icon="eye-outline"
        label="Observations"
        style={styles.observations}
        onPress={() => navigation.navigate('View_Observation', { projectId })}
      />
      <AddButton label="Create" onPress={createOptions.open} />
      <ProjectOverviewTaskOptionsBottomsheet createOptionsRef={createOptions} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  top: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.m, paddingVertical: space.xs },
  chips: { flex: 1 },
  rows: { paddingBottom: ADD_BUTTON_PADDING },
  // Level with the middle of the add button at the other side.
  observations: { position: 'absolute', left: space.l, bottom: space.l + 4, backgroundColor: colors.white, boxShadow: shadow },
});
