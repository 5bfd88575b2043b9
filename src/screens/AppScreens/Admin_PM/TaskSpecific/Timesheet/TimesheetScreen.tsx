import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { AddIssueModal } from '@/components/tasks/AddIssueModal';
import { CommentsModal } from '@/components/tasks/comments/CommentsModal';
import { IssueList } from '@/components/tasks/IssueList';
import { LogList } from '@/components/tasks/LogList';
import { TaskFoot } from '@/components/tasks/TaskFoot';
import { TaskHeader } from '@/components/tasks/TaskHeader';
import { TopTabs } from '@/components/TopTabs';
import { hasOpenIssue, isCompleted, nameOf } from '@/domain/tasks/standing';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { signedInUserId } from '@/services/signedInUser';
import { colors } from '@/theme';
import { GoneTask } from '../GoneTask';
import { useTask } from '../useTask';
import { TaskDetailsPage } from './TaskDetailsPage';
import { TimesheetUpdateModal } from './TimesheetUpdateModal';

/** Once something was so, it stays so while the screen is open. */
function useRaised(flag: boolean) {
  const [raised, setRaised] = useState(flag);
  if (flag && !raised) setRaised(true);
  return raised;
}

/** A task on which its assignee books hours. */
export function TimesheetScreen(props: TaskScreenProps) {
  const { task, loaded, isGone, logs, commentCount, getData, reloadTalk } = useTask(props);
  const isAssignee = useRaised(loaded?.assignedTo === signedInUserId());
  const hasIssues = useRaised(loaded !== undefined && hasOpenIssue(loaded));
  const [opened, setOpened] = useState<'update' | 'issue' | 'comments'>();
  const success = useSheet();
  const modal = (name: typeof opened) => ({ isOpen: opened === name, setIsOpen: (open: boolean) => setOpened(open ? name : undefined) });

  const completed = isCompleted(task);
  const update = () => {
    if (completed) alertLater(300, 'This Task Has Been Completed!', 'not allowed');
    else setOpened('update');
  };
  if (isGone) return <GoneTask />;
  return (
    <View style={styles.page}>
      <TaskHeader taskName={nameOf(task)} task={task} setRaiseIssueModal={() => setOpened('issue')} />
      <TopTabs
        tabs={[
          {
            name: 'DetailsPage',
            label: 'Details',
            draw: () => <TaskDetailsPage task={task} onEnterHours={isAssignee ? () => setOpened('update') : undefined} />,
          },
          { name: 'LogsPage', label: 'Logs', draw: () => <LogList logs={logs} /> },
          ...(hasIssues
            ? [{ name: 'DependencyPage', label: 'Issues', dot: true, draw: () => <IssueList issues={task.dependencies ?? []} /> }]
            : []),
        ]}
      />
      <TaskFoot comments={commentCount} onComments={() => setOpened('comments')}>
        <Button
          icon="refresh"
          label="Update Progress"
          disabled={!isAssignee}
          style={[styles.button, completed && styles.completed]}
          onPress={update}
        />
      </TaskFoot>
      <TimesheetUpdateModal {...modal('update')} data={task} updateFunction={getData} successMsg={success.open} />
      <AddIssueModal {...modal('issue')} task={task} updateFunction={getData} successMessage={success.open} />
      <CommentsModal {...modal('comments')} task={task} updateFunction={reloadTalk} />
      <SuccessSheet sheetRef={success} lines={['Task Successfully Updated']} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  button: { flex: 1, paddingHorizontal: 4 },
  completed: { backgroundColor: colors.grey },
});
