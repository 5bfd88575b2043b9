import { FlatList, StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { EmptyState } from '@/components/lists/ListStates';
import { ProgressView } from '@/components/tasks/tree/ItemStanding';
import { scaledLines } from '@/components/textScale';
import { getStatus } from '@/domain/tasks/progress';
import type { TaskRecord } from '@/domain/tasks/types';
import { formatDate } from '@/services/dates';
import { colors, space, type } from '@/theme';

const day = (date?: string) => formatDate(date, 'D MMM');

/** Shows a timeline's tasks in a table. */
export const TaskTable = ({ tasks }: { tasks: TaskRecord[] }) => (
  <>
    <View style={[styles.row, styles.head]}>
      <ColumnHeading style={columns.starts}>Starts</ColumnHeading>
      <ColumnHeading style={columns.name}>Task Name</ColumnHeading>
      <ColumnHeading style={columns.ends}>Ends</ColumnHeading>
      <ColumnHeading style={columns.progress}>Progress</ColumnHeading>
    </View>
    <FlatList
      data={tasks}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item }) => <Row task={item} />}
      showsVerticalScrollIndicator={false}
      ListEmptyComponent={<EmptyState title="No tasks yet" />}
      contentContainerStyle={styles.content}
    />
  </>
);

const Row = ({ task }: { task: TaskRecord }) => (
  <View style={[styles.row, styles.task]}>
    <Text numberOfLines={scaledLines(1)} style={columns.starts}>
      {day(task.startDate)}
    </Text>
    <FittedText numberOfLines={scaledLines(2)} style={[type.label, columns.name]}>
      {task.taskName ?? ''}
    </FittedText>
    <Text numberOfLines={scaledLines(1)} style={columns.ends}>
      {day(task.endDate)}
    </Text>
    <View style={columns.progress}>
      <ProgressView label={getStatus('', task, {})} progress={String(task.progress)} />
    </View>
  </View>
);

const columns = StyleSheet.create({
  starts: { ...type.small, width: '21.7%' },
  name: { width: '43%', marginRight: '2%' },
  ends: { ...type.small, width: '16%' },
  progress: { width: '17.3%', alignItems: 'flex-start' },
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l },
  head: { paddingVertical: space.s },
  task: { minHeight: 52, paddingVertical: space.xs, borderTopWidth: 1, borderColor: colors.line },
  // Lets the user scroll the last rows up to where a thumb reaches.
  content: { flexGrow: 1, paddingBottom: 200 },
});
