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
import { isCompleted, nameOf } from '@/domain/tasks/standing';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { colors } from '@/theme';
import { GoneTask } from '../taskStates';
import { useTask } from '../useTask';
import { TaskDetailsPage } from './TaskDetailsPage';
import { TimesheetUpdateModal } from './TimesheetUpdateModal';

/** A task on which its assignee books hours. */
export function TimesheetScreen(props: TaskScreenProps) {
  const state = useTask(props);
  const { task, isAssignee, getData } = state;
  const [opened, setOpened] = useState<'update' | 'issue' | 'comments'>();
  const success = useSheet();
  const modal = (name: typeof opened) => ({ isOpen: opened === name, setIsOpen: (open: boolean) => setOpened(open ? name : undefined) });

  const completed = isCompleted(task);
  const update = () => {
    if (completed) alertLater(300, 'This Task Has Been Completed!', 'not allowed');
    else setOpened('update');
  };
  if (state.isGone) return <GoneTask name={nameOf(props.initialData)} />;
  return (
    <View style={styles.page}>
      <TaskHeader taskName={nameOf(task)} task={task} setRaiseIssueModal={() => setOpened('issue')} />
      <TopTabs
        tabs={[
          {
            name: 'DetailsPage',
            label: 'Details',
            draw: () => (
              <TaskDetailsPage task={task} onRetry={state.failed ? getData : undefined} onEnterHours={isAssignee ? () => setOpened('update') : undefined} />
            ),
          },
          { name: 'LogsPage', label: 'Logs', draw: () => <LogList logs={state.logs} /> },
          ...(state.openIssue
            ? [{ name: 'DependencyPage', label: 'Issues', dot: true, draw: () => <IssueList issues={task.dependencies ?? []} /> }]
            : []),
        ]}
      />
      <TaskFoot comments={state.commentCount} onComments={() => setOpened('comments')}>
        <Button
          icon="refresh"
          label="Update Progress"
          busy={state.isLoading}
          disabled={!isAssignee && !state.isLoading}
          style={[styles.button, (!isAssignee || completed) && styles.grey]}
          onPress={update}
        />
      </TaskFoot>
      <TimesheetUpdateModal {...modal('update')} data={task} onStored={state.renew} updateFunction={getData} successMsg={success.open} />
      <AddIssueModal {...modal('issue')} task={task} updateFunction={getData} successMessage={success.open} />
      <CommentsModal {...modal('comments')} task={task} updateFunction={state.reloadTalk} />
      <SuccessSheet sheetRef={success} lines={['Task Successfully Updated']} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  button: { flex: 1, paddingHorizontal: 4 },
  grey: { backgroundColor: colors.textFaint },
});
