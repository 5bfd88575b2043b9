import { StyleSheet, View } from 'react-native';
import { ReportShareSheet } from '@/components/issues/ReportShareSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { TopTabs } from '@/components/TopTabs';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { type ListKind, listKinds } from '@/domain/issues/kinds';
import { pointsOf } from '@/domain/issues/points';
import { generatePDF } from '@/domain/issues/report';
import { nameOf, plannedDays } from '@/domain/tasks/standing';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useLeaving } from '@/navigation/useLeaving';
import { colors } from '@/theme';
import { CommentsModal } from '../components/CommentsModal';
import { LogList } from '../components/LogList';
import { TaskFoot } from '../components/TaskFoot';
import { TaskHeader } from '../components/TaskHeader';
import { GoneTask } from '../components/taskStates';
import { UpdateButton } from '../components/UpdateButton';
import { useModals } from '../useModals';
import { useTask } from '../useTask';
import { TaskDetailsPage } from './ListDetailsPage';
import { type Results, UpdateOutsideIssueModal } from './UpdateOutsideIssueModal';

/** Shows a list of photographed points. Its assignee resolves them, and everybody can share the list as a PDF. */
function IssueListScreen({ kind, ...props }: TaskScreenProps & { kind: ListKind }) {
  const state = useTask(props);
  const { task, getData } = state;
  const { companyLogo } = useCompanyDetails();
  const { open, modal } = useModals<'update' | 'comments'>();
  const share = useSheet();
  const [results, setResults] = useKept<Results>(useKeptForm(`results ${props.id}`), 'results', {});
  const leave = useLeaving();
  const makeReport = () =>
    generatePDF(
      {
        companyLogo,
        projectName: task.projectName,
        taskName: nameOf(task),
        assignedTo: task.assignedToName,
        dueDate: plannedDays(task).end,
        issuedBy: task.assignedByName,
        list: pointsOf(task),
      },
      { title: kind.title, showsResolutions: true },
    );

  if (state.isGone) return <GoneTask name={nameOf(props.initialData)} />;
  return (
    <View style={styles.page}>
      <TaskHeader taskName={nameOf(task)} task={task} onBack={leave} />
      <TopTabs
        tabs={[
          {
            name: 'DetailsPage',
            label: 'Details',
            draw: () => (
              <TaskDetailsPage
                task={task}
                isListed={state.isListed}
                kind={kind}
                onRetry={state.failed ? getData : undefined}
                onShare={share.open}
              />
            ),
          },
          { name: 'LogsPage', label: 'Logs', draw: () => <LogList logs={state.logs} /> },
        ]}
      />
      <TaskFoot comments={state.commentCount} onComments={() => open('comments')}>
        <UpdateButton {...state} onUpdate={() => open('update')} />
      </TaskFoot>
      <UpdateOutsideIssueModal
        {...modal('update')}
        data={task}
        kind={kind}
        results={results}
        setResults={setResults}
        showChanges={state.showChanges}
        updateFunction={getData}
      />
      <CommentsModal {...modal('comments')} task={task} updateFunction={state.reloadLogAndComments} />
      <ReportShareSheet control={share} makeReport={makeReport} fileName={() => `${nameOf(task)}_File.pdf`} />
    </View>
  );
}

export const OutsideSnaglistScreen = (props: TaskScreenProps) => <IssueListScreen {...props} kind={listKinds.snaglist} />;
export const OutsideQAQCScreen = (props: TaskScreenProps) => <IssueListScreen {...props} kind={listKinds.qaqc} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
});
