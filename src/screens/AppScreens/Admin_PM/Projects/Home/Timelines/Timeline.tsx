import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { TaskHeadings } from '@/components/tasks/TaskLine';
import { getProjectTimelines } from '@/domain/projects/requests';
import type { ProjectTimelineGroup } from '@/domain/projects/types';
import type { ProjectTabProps } from '@/domain/projects/types';
import { listOf, useLoaded } from '@/services/loading';
import { space } from '@/theme';
import type { View as Tab } from './grouping';
import { NoTimeline } from './NoTimeline';
import { TimelineCollapsibleCard } from './TimelineCollapsibleCard';

const views: { name: string; view: Tab }[] = [
  { name: 'My Task', view: 'myTask' },
  { name: 'Project Timeline', view: 'projectTimeline' },
];

/** The tasks of a project's timelines, by where they stand today. */
export function Timeline({ projectId, projectName }: ProjectTabProps) {
  const [selected, setSelected] = useState(0);
  const timelines = useLoaded(
    projectId,
    () => getProjectTimelines(projectId),
    listOf<ProjectTimelineGroup>,
    { atOnce: false },
  );
  const { reload } = timelines;
  useFocusEffect(() => void reload());

  if (timelines.loading) {
    return <LoadingSpinner />;
  }
  if (!timelines.data) return timelines.failed ? <FailedState onRetry={() => void reload()} /> : null;
  if (timelines.data.length === 0) return <NoTimeline />;
  return (
    <>
      <View style={styles.top}>
        <Chips chipsArr={views} selectedIndex={selected} setSelectedIndex={setSelected} />
      </View>
      <TaskHeadings inCards />
      <ScrollView contentContainerStyle={styles.cards}>
        {timelines.data.map((group) => (
          <TimelineCollapsibleCard
            key={group.timelineDetails._id}
            data={group}
            selectedTab={views[selected].view}
            projectName={projectName}
          />
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  top: { paddingHorizontal: space.m, paddingVertical: space.xs },
  cards: { padding: space.m, paddingTop: space.xs, gap: space.s },
});
