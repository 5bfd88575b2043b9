import { StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater } from '@/components/feedback/snackbar';
import { asksForAnswer, isAnswered } from '@/domain/tasks/answers';
import { isCompleted, whyOpen } from '@/domain/tasks/standing';
import type { ChecklistEntry, TaskRecord } from '@/domain/tasks/types';
import { colors, space } from '@/theme';

type Props = {
  task: TaskRecord;
  isLoading: boolean;
  isAssignee: boolean;
  isOnHold?: boolean;
  /** The update's checklist. A completed task stays open for its missing answers. */
  checkList?: ChecklistEntry[];
  onUpdate: () => void;
};

/** Lets the assignee update a task, or says why they can't. Used in a `TaskFoot`. */
export function UpdateButton({ task, isLoading, isAssignee, isOnHold = false, checkList = [], onUpdate }: Props) {
  const lacksAnswer = checkList.some((item) => asksForAnswer(item) && !isAnswered(item));
  const isDone = isCompleted(task) && !whyOpen(task) && !lacksAnswer;
  const refusal =
    (isOnHold && 'Task on hold, resume the task to update the progress') || (isDone && 'This Task Has Been Completed!');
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
