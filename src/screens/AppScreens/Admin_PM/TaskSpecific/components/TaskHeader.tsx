import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { TouchArea } from '@/components/buttons/TouchArea';
import { FittedText } from '@/components/FittedText';
import { ThreeDotMenu } from '@/components/menus/dropDownMenuKit';
import { isLargeText } from '@/components/textScale';
import { statusOf } from '@/domain/tasks/labels';
import { isCompleted, percentOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { doneText, percentage, type Work } from '@/domain/tasks/work';
import { colors, radius, space, tag, tagColors, type } from '@/theme';

export type TaskOption = { name: 'Edit' | 'Hold' | 'Delete' | 'Resume' };

type Props = {
  taskName: string;
  task: TaskRecord;
  /** Of `useLeaving`: comments and issues that were begun here are asked for, too. */
  onBack: () => void;
  /** Measured in another unit than percent, the status says how much is done. */
  work?: Work;
  /** Without it no issue can be raised here. */
  setRaiseIssueModal?: (open: true) => void;
  /** Without it the task has no menu and can't be on hold. */
  threeDotHandler?: (option: TaskOption) => void;
  /** Whether the menu is for this user. */
  isAdmin?: boolean;
  /** An approval is given or pending; it has no progress. */
  statusException?: boolean;
  /** It is done or not, and nothing between. */
  withoutProgress?: boolean;
};

/** The name of an opened task, how it stands, and what can be done with it. */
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
  header: { paddingHorizontal: space.xs, paddingBottom: space.s, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  // A word longer than the line must not push the buttons out of sight.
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
  // Under the name.
  standing: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingLeft: 48, paddingRight: space.m },
  status: { ...type.body, flexShrink: 1, color: colors.textSoft },
  badge: { ...tag, ...tagColors.green, flexShrink: 0, paddingVertical: 2 },
});
