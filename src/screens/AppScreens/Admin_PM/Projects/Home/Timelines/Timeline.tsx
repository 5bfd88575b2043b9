import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { EmptyState, NotLoaded } from '@/components/lists/ListStates';
import { TaskHeadings } from '@/components/tasks/list/TaskLine';
import { NoTimeline } from '@/components/timelines/NoTimeline';
import type { ProjectTabProps } from '@/domain/projects/types';
import { getProjectTimelines } from '@/domain/timelines/requests';
import type { ProjectTimelineGroup } from '@/domain/timelines/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useToday } from '@/services/clock';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { space } from '@/theme';
import { groupTasks, type View as Tab } from './grouping';
import { TimelineCollapsibleCard } from './TimelineCollapsibleCard';

const views: { name: string; view: Tab; none: string }[] = [
  { name: 'My Task', view: 'myTask', none: 'You have no open tasks here' },
  { name: 'Project Timeline', view: 'projectTimeline', none: 'No open tasks' },
];

/** The tasks of a project's timelines, grouped by whether they are overdue, in progress or upcoming. */
export function Timeline({ projectId, projectName }: ProjectTabProps) {
  const userId = useSignedInUserId();
  const today = useToday();
  const [selected, setSelected] = useState(0);
  const timelines = useLoaded(
    projectId,
    () => getProjectTimelines(projectId),
    listOf<ProjectTimelineGroup>,
    { atOnce: false },
  );
  useReloadOnFocus(timelines);

  if (timelines.loading || !timelines.data) return <NotLoaded of={timelines} />;
  if (timelines.data.length === 0) return <NoTimeline />;

  const { view, none } = views[selected];
  const groups = timelines.data
    .map((group) => ({ group, tasks: groupTasks(group, view, userId, today) }))
    .filter(({ tasks }) => Object.values(tasks).some(({ length }) => length > 0));
  return (
    <>
      <View style={styles.top}>
        <Chips inset={space.m} chipsArr={views} selectedIndex={selected} setSelectedIndex={setSelected} />
      </View>
      {groups.length > 0 && <TaskHeadings inCards />}
      <ScrollView contentContainerStyle={styles.cards}>
        {groups.length === 0 && <EmptyState title={none} />}
        {groups.map(({ group, tasks }) => (
          <TimelineCollapsibleCard
            key={group.timelineDetails._id}
            data={group}
            tasks={tasks}
            selectedTab={view}
            projectName={projectName}
          />
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  top: { paddingVertical: space.xs },
  cards: { flexGrow: 1, padding: space.m, paddingTop: space.xs, gap: space.s },
});
