import { StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater } from '@/components/feedback/snackbar';
import { isCompleted } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { colors, space } from '@/theme';

type Props = { task: TaskRecord; isLoading: boolean; isAssignee: boolean; isOnHold?: boolean; onUpdate: () => void };

/** Lets the assignee update a task, or says why they can't. Used in a `TaskFoot`. */
export function UpdateButton({ task, isLoading, isAssignee, isOnHold = false, onUpdate }: Props) {
  const refusal =
    (isOnHold && 'Task on hold, resume the task to update the progress') || (isCompleted(task) && 'This Task Has Been Completed!');
  return (
    <Button
      icon="refresh"
      label="Update Progress"
      busy={isLoading}
      disabled={!isAssignee}
      style={[styles.button, isAssignee && refusal && styles.grey]}
      onPress={() => (refusal ? alertLater(300, refusal, 'not allowed') : onUpdate())}
    />
  );
}

const styles = StyleSheet.create({
  button: { flex: 1, paddingHorizontal: space.s },
  grey: { backgroundColor: colors.textFaint },
});
