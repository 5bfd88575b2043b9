import { type DimensionValue, StyleSheet, Text, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { isLargeText, scaledLines, textScale } from '@/components/textScale';
import type { TaskStatus } from '@/domain/dashboard/requests';
import { identifyTaskDetailsFunction } from '@/domain/dashboard/taskDetails';
import type { DashboardTask, TaskCounts } from '@/domain/dashboard/types';
import type { useStaffNavigation } from '@/navigation/navigationRef';
import { formatDate } from '@/services/dates';
import { colors, space, type } from '@/theme';
import { NoRows, Section } from './Section';

/** The tasks of the last successful request, and the chip that they belong to. */
export type TaskList = { status: TaskStatus; rows: DashboardTask[]; /** Whether the latest request failed. */ failed: boolean };

type Props = {
  navigation: ReturnType<typeof useStaffNavigation>;
  taskCounts: Partial<TaskCounts>;
  tasks: TaskList;
  selectedTaskStatus: TaskStatus;
  setSelectedTaskStatus: (status: TaskStatus) => void;
  getTasks: (status: TaskStatus) => Promise<void>;
  isLoading: boolean;
};

const SHOWN = 3;
const chips: { name: string; status: TaskStatus; empty: string }[] = [
  { name: 'Today', status: 1, empty: 'No task for today' },
  { name: 'Upcoming', status: 2, empty: 'No Upcoming tasks' },
];

export function TaskSection(props: Props) {
  const { navigation, taskCounts, tasks, selectedTaskStatus, setSelectedTaskStatus, getTasks, isLoading } = props;
  const { status, rows } = tasks;
  const selected = chips.findIndex(({ status }) => status === selectedTaskStatus);
  return (
    <Section
      title="Tasks"
      note={`Total Tasks: ${taskCounts.allTasksCount ?? ''}`}
      onViewAll={() => navigation.navigate('Admin_PMHome', { screen: 'Task' })}
    >
      <Chips
        chipsArr={chips}
        selectedIndex={selected}
        setSelectedIndex={(at) => {
          setSelectedTaskStatus(chips[at].status);
          void getTasks(chips[at].status);
        }}
      />
      <View style={[styles.list, rows.length === 0 && styles.middle, status !== selectedTaskStatus && styles.old]}>
        {rows.slice(0, SHOWN).map((task, at) => (
          <Row key={at} task={task} />
        ))}
        {rows.length === 0 && (
          <NoRows
            text={chips[selected].empty}
            loading={isLoading}
            failed={tasks.failed}
            onRetry={() => void getTasks(status)}
          />
        )}
      </View>
    </Section>
  );
}

const Row = ({ task }: { task: DashboardTask }) => (
  <View style={[styles.row, isLargeText() && styles.wrapping]}>
    <View style={[styles.name, isLargeText() && styles.whole]}>
      <Text numberOfLines={scaledLines(1)} style={type.body}>
        {identifyTaskDetailsFunction(task).taskName}
      </Text>
      <Text numberOfLines={scaledLines(1)} style={type.small}>
        {task.projectName.name}
      </Text>
    </View>
    <Fact label="Task Type" value={task.taskType} width={isLargeText() ? undefined : '24%'} />
    <Fact label="Due Date" value={formatDate(task.endDate, 'D/MM/YYYY')} width={64 * textScale()} />
  </View>
);

const Fact = ({ label, value, width }: { label: string; value: string; width?: DimensionValue }) => (
  <View style={{ width }}>
    <Text style={styles.label}>{label}</Text>
    <Text numberOfLines={scaledLines(1)} style={styles.value}>
      {value}
    </Text>
  </View>
);

const ROW = 60;

const styles = StyleSheet.create({
  // The list always has the height of a full one, so that nothing below it moves.
  list: { minHeight: SHOWN * ROW * textScale() },
  middle: { justifyContent: 'center' },
  // The previous chip's rows, until those of the selected chip are loaded.
  old: { opacity: 0.4 },
  row: { minHeight: ROW * textScale(), flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1 },
  wrapping: { flexWrap: 'wrap', justifyContent: 'space-between', paddingVertical: space.s },
  whole: { flexBasis: '100%' },
  label: { ...type.small, lineHeight: 20, color: colors.textFaint },
  value: { ...type.small, color: colors.text },
});
