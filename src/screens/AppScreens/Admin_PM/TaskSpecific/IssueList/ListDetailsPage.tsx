import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import type { ListKind } from '@/domain/issues/kinds';
import { pointsOf } from '@/domain/issues/points';
import { priorityOf, statusOf } from '@/domain/tasks/labels';
import { plannedDays } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { capitalised } from '@/services/names';
import { space, type } from '@/theme';
import { AssignedTo, FactGrid } from '../components/FactGrid';
import { day } from '../components/facts';
import { Section } from '../components/ItemCards';
import { NotLatest } from '../components/taskStates';
import { ViewIssueItemCard } from './ViewIssueItemCard';

type Props = {
  task: TaskRecord;
  /** Whether the task comes from a list: its start and end are then the planned days. */
  isListed: boolean;
  kind: ListKind;
  /** Given only if the latest state could not be loaded. */
  onRetry?: () => void;
  onShare: () => void;
};

export function TaskDetailsPage({ task, isListed, kind, onRetry, onShare }: Props) {
  const { status, startDate, endDate } = task;
  const planned = plannedDays(task);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {onRetry && <NotLatest onRetry={onRetry} />}
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.heading}>
          {kind.title}
        </Text>
        <Button kind="text" icon="share-variant-outline" label="Share" onPress={onShare} />
      </View>
      <AssignedTo assignedToName={task.assignedToName} />
      {pointsOf(task).map((point, at) => (
        <ViewIssueItemCard key={point._id ?? at} data={point} />
      ))}
      <Section title="Task Info">
        <FactGrid
          facts={[
            ['PROJECT', capitalised(task.projectName ?? '')],
            ['STATUS', statusOf(status).label],
            ['TYPE', kind.type],
            ['PRIORITY', priorityOf(task.priority).label],
            ['ASSIGNED BY', capitalised(task.assignedByName ?? '')],
            ['ASSIGNED TO', capitalised(task.assignedToName ?? '')],
            ['STARTED ON', status > 0 && !isListed ? day(startDate) : '-'],
            ['ENDED ON', status === 2 && !isListed ? day(endDate) : '-'],
            ['Planned Start Date', day(planned.start)],
            ['Planned End Date', day(planned.end)],
          ]}
        />
      </Section>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: space.m, padding: space.l, paddingBottom: space.xxl },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
