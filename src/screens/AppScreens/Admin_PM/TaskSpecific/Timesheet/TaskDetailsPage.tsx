import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { TaskField } from '@/components/fields/TaskField';
import { allottedHours, hoursLeft } from '@/domain/tasks/hours';
import { priorityOf, statusOf } from '@/domain/tasks/labels';
import { plannedDays } from '@/domain/tasks/standing';
import type { HoursRequest, TaskRecord } from '@/domain/tasks/types';
import { colors, radius, space, type } from '@/theme';
import { ChecklistDetailRow } from '../components/AnswerMark';
import { AssignedTo, FactGrid } from '../components/FactGrid';
import { day, Fact } from '../components/facts';
import { Section } from '../components/ItemCards';
import { NotLatest } from '../components/taskStates';
import { PredecessorCard } from './PredecessorCard';

type Props = {
  task: TaskRecord;
  /** Whether the task comes from a list: its start and end are then the planned days. */
  isListed: boolean;
  /** Given only if the latest task could not be loaded. */
  onRetry?: () => void;
  /** Given only if the user may book hours. */
  onEnterHours?: () => void;
};

export function TaskDetailsPage({ task, isListed, onRetry, onEnterHours }: Props) {
  const { checkList = [], additionalHours = [], predecessorTaskDetails, status, spentHours } = task;
  const note = task.notes?.[0]?.text;
  const planned = plannedDays(task);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {onRetry && <NotLatest onRetry={onRetry} />}
      <AssignedTo assignedToName={task.assignedToName} />
      <View style={styles.hours}>
        <Text style={type.label}>How many hours did you work on this task today?</Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Enter Hours"
          disabled={!onEnterHours}
          style={!onEnterHours && styles.disabled}
          onPress={onEnterHours}
        >
          <TaskField inButton label="Enter Hours" value="" />
        </Pressable>
      </View>
      {checkList.length > 0 && (
        <Section title="Checklist">
          {checkList.map((item, at) => (
            <ChecklistDetailRow key={item._id ?? at} item={item} />
          ))}
        </Section>
      )}
      <Section title="Task Info">
        <FactGrid
          facts={[
            ['PROJECT', task.projectName],
            ['STATUS', statusOf(status).label],
            ['TYPE', 'Timesheet'],
            ['PRIORITY', priorityOf(task.priority).label],
            ['ASSIGNED BY', task.assignedByName],
            ['ASSIGNED TO', task.assignedToName],
            ['PHASE', task.phaseName],
            ['ALLOCATED', `${allottedHours(task)} Hours`],
            ['SPENT', spentHours && spentHours !== 'undefined' ? spentHours : 0],
            ['REMAINING', `${hoursLeft(task)} Hours`],
            ['STARTED ON', status > 0 && !isListed ? day(task.startDate) : '-'],
            ['ENDED ON', status === 2 && !isListed ? day(task.endDate) : '-'],
            ['PLANNED START DATE', day(planned.start)],
            ['PLANNED END DATE', day(planned.end)],
          ]}
        />
        {note && <Fact caption="NOTE" text={note} lines={0} />}
      </Section>
      {predecessorTaskDetails?._id && (
        <Section title="Predecessor">
          <PredecessorCard preData={predecessorTaskDetails} />
        </Section>
      )}
      {additionalHours.length > 0 && (
        <Section title="Additional Hours">
          {additionalHours.map((item, at) => (
            <AdditionalHoursCard key={at} item={item} />
          ))}
        </Section>
      )}
    </ScrollView>
  );
}

const AdditionalHoursCard = ({ item: { createdAt, hours, note } }: { item: HoursRequest }) => (
  <View style={styles.card}>
    <FactGrid
      facts={[
        ['Requested Date', day(createdAt)],
        ['Requested Hours', hours],
      ]}
    />
    <Fact caption="Reason" text={note} lines={0} />
    <Fact caption="Status" text="-" />
  </View>
);

const styles = StyleSheet.create({
  page: { gap: space.l, padding: space.l, paddingBottom: space.xxl },
  hours: { gap: space.s },
  disabled: { opacity: 0.5 },
  card: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
});
