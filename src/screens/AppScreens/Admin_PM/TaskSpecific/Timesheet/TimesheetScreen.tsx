import { StyleSheet, View } from 'react-native';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { TopTabs } from '@/components/TopTabs';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useLeaving } from '@/navigation/useLeaving';
import { AddIssueModal } from '../components/AddIssueModal';
import { CommentsModal } from '../components/CommentsModal';
import { IssueList } from '../components/IssueList';
import { LogList } from '../components/LogList';
import { TaskFoot } from '../components/TaskFoot';
import { TaskHeader } from '../components/TaskHeader';
import { GoneTask } from '../components/taskStates';
import { UpdateButton } from '../components/UpdateButton';
import { useModals } from '../useModals';
import { useTask } from '../useTask';
import { TaskDetailsPage } from './TaskDetailsPage';
import { blankHours, TimesheetUpdateModal } from './TimesheetUpdateModal';

/** Shows a timesheet task, on which its assignee books hours. */
export function TimesheetScreen(props: TaskScreenProps) {
  const state = useTask(props);
  const { task, isAssignee, getData } = state;
  const { open, modal } = useModals<'update' | 'issue' | 'comments'>();
  const success = useSheet();
  // Keeps unsent hours while the sheet or the app is closed.
  const [draft, setDraft] = useKept(useKeptForm(`hours ${props.id}`), 'draft', blankHours);
  const leave = useLeaving();
  if (state.isGone) return <GoneTask name={nameOf(props.initialData)} />;
  return (
    <View style={styles.page}>
      <TaskHeader taskName={nameOf(task)} task={task} onBack={leave} setRaiseIssueModal={() => open('issue')} />
      <TopTabs
        tabs={[
          {
            name: 'DetailsPage',
            label: 'Details',
            draw: () => (
              <TaskDetailsPage
                task={task}
                isListed={state.isListed}
                onRetry={state.failed ? getData : undefined}
                onEnterHours={isAssignee ? () => open('update') : undefined}
              />
            ),
          },
          { name: 'LogsPage', label: 'Logs', draw: () => <LogList logs={state.logs} /> },
          ...(state.openIssue
            ? [{ name: 'DependencyPage', label: 'Issues', dot: true, draw: () => <IssueList issues={task.dependencies ?? []} /> }]
            : []),
        ]}
      />
      <TaskFoot comments={state.commentCount} onComments={() => open('comments')}>
        <UpdateButton {...state} checkList={task.checkList} onUpdate={() => open('update')} />
      </TaskFoot>
      <TimesheetUpdateModal
        {...modal('update')}
        draft={draft}
        setDraft={setDraft}
        data={task}
        onStored={state.showChanges}
        updateFunction={getData}
        successMsg={success.open}
      />
      <AddIssueModal {...modal('issue')} task={task} updateFunction={getData} successMessage={success.open} />
      <CommentsModal {...modal('comments')} task={task} updateFunction={state.reloadLogAndComments} />
      <SuccessSheet sheetRef={success} lines={['Task Successfully Updated']} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
});
