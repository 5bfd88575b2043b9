import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Path, Rect } from 'react-native-svg';
import { accent } from '@/components/accent';
import { Chips } from '@/components/Chips';
import { IllustrationCanvas } from '@/components/EmptyPicture';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { FittedText } from '@/components/FittedText';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import { getClientTasks } from '@/domain/portal/requests';
import type { ClientTask } from '@/domain/portal/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { dayOf } from '@/services/days';
import { listOf, useLoaded } from '@/services/loading';
import { colors, space, tag, tagColors, type } from '@/theme';
import { type CurrentProject, OfProject } from '@/components/portal/OfProject';
import { overdueDays } from '@/domain/portal/overdue';
import { useNow } from '@/services/clock';

const lists = [{ name: 'My Task' }];

/** Lists the tasks of the timelines that the client may see. */
export const Tasks = ({ project }: { project: CurrentProject }) => (
  <Screen title="Tasks">
    <OfProject project={project}>{(projectId) => <TaskTable projectId={projectId} />}</OfProject>
  </Screen>
);

function TaskTable({ projectId }: { projectId: string }) {
  const [at, setAt] = useState(0);
  const tasks = useLoaded(projectId, () => getClientTasks(projectId), listOf<ClientTask>, { atOnce: false });
  useReloadOnFocus(tasks);
  return (
    <>
      <Chips inset={space.m} chipsArr={lists} selectedIndex={at} setSelectedIndex={setAt} />
      <View style={[styles.row, styles.titles]}>
        <ColumnHeading style={styles.day}>STARTS</ColumnHeading>
        <ColumnHeading style={styles.name}>TASK NAME</ColumnHeading>
        <ColumnHeading style={styles.day}>ENDS</ColumnHeading>
        <ColumnHeading style={styles.progress}>PROGRESS</ColumnHeading>
      </View>
      <LoadedList list={tasks} empty={<NoTasks />} drawRow={(task) => <TaskView task={task} />} />
    </>
  );
}

function TaskView({ task }: { task: ClientTask }) {
  const { taskName, startDate, endDate, progress } = task;
  const late = useNow((now) => overdueDays(task, dayOf(now)));
  return (
    <View style={styles.task}>
      <View style={styles.row}>
        <Text style={styles.day}>{formatDate(startDate, 'DD MMM')}</Text>
        <FittedText numberOfLines={scaledLines(2)} style={[type.label, styles.name]}>
          {taskName}
        </FittedText>
        <Text style={styles.day}>{formatDate(endDate, 'DD MMM')}</Text>
        <View style={styles.progress}>
          <Text style={styles.pill}>{progress}</Text>
        </View>
      </View>
      {late > 0 && (
        <Text accessibilityLabel={`${late} days overdue`} style={styles.late}>
          {`${late} d`}
        </Text>
      )}
    </View>
  );
}

/** The picture for an empty list: a checklist. */
const NoTasks = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="No tasks" style={styles.picture}>
    <IllustrationCanvas>
      <Rect x={66} y={24} width={108} height={140} rx={8} fill={accent().soft} />
      <Rect x={96} y={14} width={48} height={20} rx={6} fill={accent().light} />
      <Path d="m82 66 6 6 12-12M82 98l6 6 12-12M82 130l6 6 12-12" stroke={accent().light} strokeWidth={5} strokeLinecap="round" />
      <Path d="M112 68h44M112 100h44M112 132h28" stroke={colors.white} strokeWidth={6} strokeLinecap="round" />
    </IllustrationCanvas>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  titles: { paddingHorizontal: space.m, paddingVertical: space.s, borderBottomWidth: 1, borderColor: colors.line },
  task: { minHeight: 56, justifyContent: 'center', paddingHorizontal: space.m, paddingVertical: space.xs, borderBottomWidth: 1, borderColor: colors.line },
  day: { ...type.small, width: 50 },
  name: { flex: 1, minWidth: 0 },
  progress: { width: 66, alignItems: 'flex-end' },
  pill: { ...tag, ...tagColors.green, paddingVertical: 2 },
  late: { ...type.small, color: colors.late, textAlign: 'right' },
  picture: { width: '60%', aspectRatio: 4 / 3, margin: 'auto' },
});
