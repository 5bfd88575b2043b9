import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { startTransition, useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { SearchHandle } from '@/components/fields/searchBars';
import { NoneFound, NotLoaded } from '@/components/lists/ListStates';
import { NoProject } from '@/components/NoProject';
import { CardRows } from '@/components/tasks/list/FoldingCard';
import { type LastPosition, ProjectCollapsibleCard } from '@/components/tasks/list/ProjectCollapsibleCard';
import { TaskHeadings } from '@/components/tasks/list/TaskLine';
import { useListOf, useTaskChips } from '@/components/tasks/list/useTaskChips';
import { filterRules, filterTasks, type TaskFilters } from '@/domain/tasks/filters';
import { getTasksOfProjects } from '@/domain/tasks/requests';
import { taskNamedIn } from '@/domain/tasks/standing';
import type { ProjectTaskGroup, TaskRecord } from '@/domain/tasks/types';
import { FeatureRedirectContext } from '@/navigation/FeatureRedirectContext';
import type { StaffNavigation } from '@/navigation/navigationRef';
import { useFocusedAppReturn } from '@/navigation/useArrival';
import { RefreshControl } from '@/platform/RefreshControl';
import { usePageVisited } from '@/services/analytics';
import { useToday } from '@/services/clock';
import { listOf, useAction } from '@/services/loading';
import { containsTrimmedText } from '@/services/textFilter';
import { after } from '@/services/timing';
import { space, type } from '@/theme';
import { createLanding } from './landing';
import type { TaskTabProps } from './TaskTab';
import { chips, TaskTop } from './TaskTop';

/** A task that a notification names, and the project it belongs to. */
type Sought = { group: string; notice: string };

const soughtIn = (projects: ProjectTaskGroup[] | undefined, { group, notice }: Sought) =>
  taskNamedIn(notice, projects?.find(({ projectId }) => projectId === group)?.tasksArray ?? []);

/** Lists the tasks that concern the user, with a card for each project. */
export function ProjectView({ navigation, setToggle }: TaskTabProps) {
  const chosen = useTaskChips(chips);
  const { filters, select, arriveAt, setFilters } = chosen;
  const { flag } = chosen.chip;
  const list = useListOf(flag, getTasksOfProjects, listOf<ProjectTaskGroup>);
  const { reload } = list;
  const today = useToday();
  const [text, setText] = useState('');
  const search = useRef<SearchHandle>(null);
  const { redirectInfo, setRedirectInfo } = useContext(FeatureRedirectContext)!;
  const { screen, topTab, subTab, group, id, notice } = redirectInfo;
  const [sought, setSought] = useState<Sought>();
  /** Whether the sought task is known not to be one of the user's own. */
  const [isOthers, setOthers] = useState(false);
  // Part of the cards' keys. When it changes, all cards mount again: the one with the last position opens, the others are
  // closed.
  const [cardsVersion, setCardsVersion] = useState(0);
  const [{ holdScroll, holdContent, scrollTo, arm, cancel }] = useState(createLanding);

  usePageVisited('Task-Project-View');
  // The app can render this tab long before the user opens it. The user then sees the tasks that were loaded at that time,
  // while the app loads the latest.
  const [wasOpened, setWasOpened] = useState(useNavigation().isFocused);
  useFocusEffect(() => startTransition(() => setWasOpened(true)));
  const loadTasks = useEffectEvent(reload);
  useEffect(() => void loadTasks(), [flag, wasOpened]);
  useUncovered(navigation, () => void reload());
  useFocusedAppReturn(() => void reload());
  useFocusEffect(() => {
    search.current?.clear();
    setText('');
  });

  const target = screen === 'Task' && topTab === 'Project View' ? chips.findIndex(({ name }) => name === subTab) : -1;
  useFocusEffect(() => {
    if (target < 0) return;
    arriveAt(target);
    setCardsVersion((before) => before + 1);
    arm();
    setSought(notice ? { group, notice } : undefined);
    setOthers(false);
    after(300, () => setRedirectInfo((before) => ({ ...before, screen: '', topTab: '', subTab: '', notice: '' })));
  });

  const showChip = useEffectEvent((wanted: string) => {
    select(chips.findIndex(({ name }) => name === wanted));
    arm();
  });
  // A notification doesn't say in whose list its task is. If it is one of the user's own, select "My Task".
  useEffect(() => {
    if (!sought) return;
    let isAwaited = true;
    void getTasksOfProjects(0).then(({ data }) => {
      if (!isAwaited) return;
      if (soughtIn(listOf(data), sought)) showChip('My Task');
      else setOthers(true);
    });
    return () => void (isAwaited = false);
  }, [sought]);
  const named = sought && soughtIn(list.data, sought)?._id;
  // Managers are also notified about tasks that others gave each other. "Assigned By Me" lacks such a task, or its whole project.
  const isLoaded = !list.loading && list.data !== undefined;
  const lacksProject = !list.data?.some(({ projectId }) => projectId === sought?.group);
  // Only a notice with a name between “ and ” says which task it is about.
  const lacksTask = !named && sought?.notice.includes('“');
  const isOnlyInTeam = isOthers && flag === 1 && isLoaded && sought !== undefined && (lacksProject || lacksTask);
  useEffect(() => {
    if (isOnlyInTeam) showChip('Team Task');
  }, [isOnlyInTeam]);
  const goTo = useEffectEvent((id: string) => {
    setRedirectInfo((before) => ({ ...before, id }));
    arm();
  });
  useEffect(() => {
    if (sought && named) goTo(named);
  }, [sought, named]);

  const choose = (at: number) => {
    setSought(undefined);
    select(at);
  };

  const setLastPosition = (position: LastPosition) => {
    setSought(undefined);
    cancel();
    setRedirectInfo((before) => ({ ...before, ...position }));
  };
  const onSearch = (typed: string) => {
    setText(typed);
    if (typed === '') setLastPosition({ group: '', id: '' });
  };
  const onFilter = (next: TaskFilters) => {
    setFilters(next);
    setLastPosition({ group: '', id });
    setCardsVersion((before) => before + 1);
  };
  const [refresh, refreshing] = useAction(async () => {
    setToggle?.((toggle) => !toggle);
    await reload();
  });

  const found = list.data?.filter(({ projectName }) => containsTrimmedText(projectName, text));
  const cards = found
    ?.map((project) => ({ project, tasks: filterTasks(project.tasksArray, filters, filterRules.projectCards, today) }))
    .filter(({ tasks }) => tasks.length > 0);
  const drawCard = ({ project, tasks }: { project: ProjectTaskGroup; tasks: TaskRecord[] }) => (
    <ProjectCollapsibleCard
      key={`${project.projectId} ${cardsVersion}`}
      data={project}
      tasks={tasks}
      flag={flag}
      filter={(all) => filterTasks(all, filters, filterRules.projectRows, today)}
      lastPosition={{ group, id }}
      setLastPosition={setLastPosition}
      landing={scrollTo}
    />
  );
  return (
    <>
      <TaskTop
        tasks={list.data?.flatMap(({ tasksArray }) => tasksArray)}
        chosen={{ ...chosen, select: choose }}
        placeholder="Search Project"
        searchRef={search}
        onSearch={onSearch}
        onFilter={onFilter}
      />
      {!cards && <NotLoaded of={list} />}
      {cards && (
        <>
          {cards.length > 0 && <TaskHeadings inCards />}
          <ScrollView
            // The new key makes each chip's list start at its top.
            key={flag}
            ref={holdScroll}
            contentContainerStyle={styles.fill}
            keyboardShouldPersistTaps="handled"
            refreshControl={<RefreshControl refreshing={refreshing} onRefresh={() => void refresh()} />}
          >
            <View ref={holdContent} style={styles.cards}>
              {found?.length === 0 && (list.data?.length ? <NoneFound by="search" /> : <NoProject />)}
              {found !== undefined && found.length > 0 && cards.length === 0 && <Text style={styles.none}>No Task</Text>}
              <CardRows rows={cards} drawRow={drawCard} />
            </View>
          </ScrollView>
        </>
      )}
    </>
  );
}

/** Runs `run` each time the screen is focused again after another one has covered it. */
function useUncovered(navigation: StaffNavigation, run: () => void) {
  const away = useRef(false);
  useEffect(() => {
    const ends = [
      navigation.addListener('blur', () => void (away.current = true)),
      navigation.addListener('focus', () => {
        if (away.current) run();
        away.current = false;
      }),
    ];
    return () => ends.forEach((end) => end());
  }, [navigation, run]);
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1 },
  cards: { flexGrow: 1, gap: space.s, padding: space.m, paddingTop: space.xs },
  none: { ...type.body, padding: space.xl, textAlign: 'center' },
});
