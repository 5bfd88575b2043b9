import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { TouchArea } from '@/components/buttons/TouchArea';
import { FittedText } from '@/components/FittedText';
import { ThreeDotMenu } from '@/components/menus/dropDownMenuKit';
import { isLargeText, textScale } from '@/components/textScale';
import { statusOf } from '@/domain/tasks/labels';
import { isCompleted, percentOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { doneText, percentage, type Work } from '@/domain/tasks/work';
import { colors, radius, space, tag, tagColors, type } from '@/theme';

export type TaskOption = { name: 'Edit' | 'Hold' | 'Delete' | 'Resume' };

type Props = {
  taskName: string;
  task: TaskRecord;
  /** Comes from `useLeaving`, which also asks about unsent comments and issues. */
  onBack: () => void;
  /** If the work has another unit than percent, the status shows the amount done. */
  work?: Work;
  /** If missing, no issue can be raised here. */
  setRaiseIssueModal?: (open: true) => void;
  /** If missing, the task has no menu and can't be on hold. */
  threeDotHandler?: (option: TaskOption) => void;
  /** Whether the user gets the menu. */
  isAdmin?: boolean;
  /** For approvals: shows "Approved" or "Pending" instead of a progress. */
  statusException?: boolean;
  /** For tasks that are either done or not: hides the percentage. */
  withoutProgress?: boolean;
};

/** Shows a task's name, status and progress, and the buttons for what the user can do with it. */
export function TaskHeader({ taskName, task, work, isAdmin = false, statusException = false, withoutProgress = false, ...actions }: Props) {
  const { onBack, setRaiseIssueModal, threeDotHandler } = actions;
  const isOnHold = threeDotHandler !== undefined && task.holdTask === true;
  const canRaise = setRaiseIssueModal && !isOnHold && !isCompleted(task);
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <IconButton icon="arrow-left" label="Go back" color={colors.text} onPress={onBack} />
        <View style={styles.name}>
          <FittedText numberOfLines={isLargeText() ? 3 : 2} accessibilityRole="header" style={type.heading}>
            {taskName}
          </FittedText>
        </View>
        {canRaise && (
          <IconButton icon="alert-outline" label="Raise issue" color={colors.late} onPress={() => setRaiseIssueModal(true)} />
        )}
        {isAdmin && threeDotHandler && !isOnHold && <ThreeDotMenu options={optionsOf(task)} onSelect={threeDotHandler} />}
        {isOnHold && (
          <Pressable
            accessibilityRole="button"
            style={({ pressed }) => [styles.resume, pressed && styles.pressed]}
            onPress={() => threeDotHandler({ name: 'Resume' })}
          >
            <TouchArea />
            <Text style={styles.resumeText}>Resume</Text>
          </Pressable>
        )}
      </View>
      <View style={styles.standing}>
        {!statusException && (
          <Text numberOfLines={1} style={styles.status}>
            {isOnHold ? 'Hold' : statusText(task, work)}
          </Text>
        )}
        {!isOnHold && !withoutProgress && <Text style={styles.badge}>{statusException ? approval(task) : `${percentOf(task)}%`}</Text>}
      </View>
    </View>
  );
}

const optionsOf = (task: TaskRecord): TaskOption[] => [
  ...(task.status === 0 && !isCompleted(task) ? [{ name: 'Edit' } as const] : []),
  { name: 'Hold' },
  { name: 'Delete' },
];

function statusText({ status }: TaskRecord, work?: Work) {
  const { label } = statusOf(status);
  const hasBegun = status === 1 || status === 2;
  return work && work.unit !== percentage && hasBegun ? `${label}: ${doneText(work)}` : label;
}

const approval = ({ status }: TaskRecord) => (status === 2 ? 'Approved' : 'Pending');

const styles = StyleSheet.create({
  header: { paddingHorizontal: space.xs, paddingTop: textScale() > 1 ? space.s : 0, paddingBottom: space.s, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  // `minWidth` keeps a word longer than the line from pushing the buttons off the screen.
  name: { flex: 1, minWidth: 0, paddingHorizontal: space.xs },
  resume: {
    minHeight: 32,
    justifyContent: 'center',
    marginHorizontal: space.s,
    paddingHorizontal: space.l,
    borderRadius: radius.pill,
    backgroundColor: colors.success,
  },
  pressed: { opacity: 0.8 },
  resumeText: { ...type.label, color: colors.white },
  // `paddingLeft` aligns the status with the name above it.
  standing: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingLeft: 48, paddingRight: space.m },
  status: { ...type.body, flexShrink: 1, color: colors.textSoft },
  badge: { ...tag, ...tagColors.green, flexShrink: 0, paddingVertical: 2 },
});
