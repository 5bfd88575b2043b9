import { StyleSheet, View } from 'react-native';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { askBefore } from '@/components/overlay/systemDialog';
import { TopTabs } from '@/components/TopTabs';
import { notifyTaskDeleted, notifyTaskHeld } from '@/domain/tasks/notices';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLeaving } from '@/navigation/useLeaving';
import { useLater } from '@/services/timing';
import { colors } from '@/theme';
import { AddIssueModal } from '../components/AddIssueModal';
import { CommentsModal } from '../components/CommentsModal';
import { IssueList } from '../components/IssueList';
import { LogList } from '../components/LogList';
import { TaskFoot } from '../components/TaskFoot';
import { TaskHeader, type TaskOption } from '../components/TaskHeader';
import { GoneTask } from '../components/taskStates';
import { UpdateButton } from '../components/UpdateButton';
import { useModals } from '../useModals';
import { TaskDetailsPage } from './DetailsTab';
import { type HoldChanges, HoldTaskSheet, ResumeTaskSheet } from './HoldSheets';
import { blankWork, TaskUpdateModal } from './TaskUpdateModal';
import { UnitSheets } from './UnitOfWork';
import { type Update, useWorkItem } from './useWorkItem';
import { type WorkItem, workItems } from './workItems';

type Props = TaskScreenProps & { item: WorkItem };

/** Shows a work item with its details, log and issues. Its assignee updates it here. */
function WorkItemScreen({ item, ...props }: Props) {
  const state = useWorkItem(item, props);
  const { task, work, isAssigner, getData } = state;
  const { open, modal } = useModals<'update' | 'comments' | 'issue'>();
  const update = modal('update');
  const unit = useSheet();
  const updated = useSheet();
  const later = useLater();
  // Keeps the unsent update while the modal or the app is closed.
  const [draft, setDraft] = useKept(useKeptForm(`work ${props.id}`), 'draft', blankWork);
  const leave = useLeaving();
  const close = () => update.setIsOpen(false);
  const successMessage = () => later(300, updated.open);

  if (state.isGone) return <GoneTask name={nameOf(props.initialData)} />;

  const isOnHold = item.hasMenu && task.holdTask === true;
  const checkList = (item.checklist && task.checkList) || [];
  const submit = async (sent: Update) => {
    const stored = await state.updateTaskFunction(sent);
    if (stored === 'progress') {
      close();
      successMessage();
    }
    return stored;
  };

  const issues = [...(task.dependencies ?? []), ...(task.subTaskDependencies ?? [])];
  const showsIssues = item.takesIssues && issues.length > 0 && state.openIssue;
  const header = {
    taskName: nameOf(task),
    task,
    work,
    onBack: leave,
    setRaiseIssueModal: item.takesIssues ? () => open('issue') : undefined,
  };
  return (
    <View style={styles.page}>
      {item.hasMenu ? (
        <HeaderWithMenu {...header} isAdmin={isAssigner} item={item} store={state.store} showChanges={state.showChanges} getData={getData} />
      ) : (
        <TaskHeader {...header} />
      )}
      <TopTabs
        tabs={[
          {
            name: 'DetailsPage',
            label: 'Details',
            draw: () => <TaskDetailsPage item={item} state={state} onChooseUnit={unit.open} />,
          },
          { name: 'LogsPage', label: 'Logs', draw: () => <LogList logs={state.logs} filesIn={item.logFilesIn} /> },
          ...(showsIssues
            ? [{ name: 'DependencyPage', label: 'Issues', dot: true, draw: () => <IssueList issues={issues} /> }]
            : []),
        ]}
      />
      <TaskFoot comments={state.commentCount} onComments={() => open('comments')}>
        <UpdateButton {...state} isOnHold={isOnHold} checkList={checkList} onUpdate={() => open('update')} />
      </TaskFoot>

      <TaskUpdateModal
        isOpen={update.isOpen}
        onClose={close}
        draft={draft}
        setDraft={setDraft}
        title={item.updateTitle}
        task={task}
        work={work}
        checkList={checkList}
        onChooseUnit={unit.open}
        onSubmit={submit}
      />
      <UnitSheets
        control={unit}
        work={work}
        emptyText={item.noUnitFound}
        onSave={async (chosen, total) => {
          const saved = await state.updateUnitFunction(chosen, total);
          if (saved && item.savedUnitClosesUpdate) close();
          return saved;
        }}
      />
      <CommentsModal {...modal('comments')} task={task} updateFunction={state.reloadLogAndComments} />
      {item.takesIssues && (
        <AddIssueModal {...modal('issue')} task={task} updateFunction={getData} successMessage={successMessage} />
      )}
      <SuccessSheet sheetRef={updated} lines={['Task Successfully Updated']} />
    </View>
  );
}

type HeaderProps = Parameters<typeof TaskHeader>[0] & Pick<ReturnType<typeof useWorkItem>, 'store' | 'showChanges' | 'getData'> & { item: WorkItem };

/** Header with the menu with which the assigner edits, holds or deletes the task. */
function HeaderWithMenu({ item, store, showChanges, getData, ...header }: HeaderProps) {
  const { task } = header;
  const navigation = useStaffNavigation();
  const later = useLater();
  const hold = useSheet();
  const resume = useSheet();
  const deleted = useSheet();

  const deleteTaskFunction = async () => {
    if (!(await store('task delete', () => item.save(task, { isDeleted: true }, 'unit')))) return;
    void notifyTaskDeleted(task);
    deleted.open();
  };
  const steps: Record<TaskOption['name'], () => void> = {
    Edit: () => navigation.navigate('editTask', { data: task }),
    Hold: hold.open,
    Resume: () => later(300, resume.open),
    Delete: () =>
      askBefore(
        { title: 'Delete task', text: 'Are you sure you want to delete this task? This action cannot be undone.' },
        'Confirm',
        deleteTaskFunction,
      ),
  };
  const save = async (changes: HoldChanges) => {
    const isStored = await store('task update', () => item.save(task, changes, 'unit'));
    if (isStored) {
      showChanges(changes);
      void notifyTaskHeld(task, changes);
    }
    return isStored;
  };
  const sheet = { data: task, next: getData, save };
  return (
    <>
      <TaskHeader {...header} threeDotHandler={({ name }) => steps[name]()} />
      <HoldTaskSheet {...sheet} sheetRef={hold} />
      <ResumeTaskSheet {...sheet} sheetRef={resume} />
      <SuccessSheet sheetRef={deleted} lines={['Task Successfully Deleted']} isFunction delay={0} next={() => navigation.goBack()} />
    </>
  );
}

export const TodoScreen = (props: TaskScreenProps) => <WorkItemScreen {...props} item={workItems.todo} />;
export const TimelineScreen = (props: TaskScreenProps) => <WorkItemScreen {...props} item={workItems.timeline} />;
export const SubtaskScreen = (props: TaskScreenProps) => <WorkItemScreen {...props} item={workItems.subtask} />;
export const DependencyScreen = (props: TaskScreenProps) => <WorkItemScreen {...props} item={workItems.issue} />;
export const OutsideIssueScreen = (props: TaskScreenProps) => <WorkItemScreen {...props} item={workItems.outsideIssue} />;
export const SubtaskDependencyScreen = (props: TaskScreenProps) => <WorkItemScreen {...props} item={workItems.subtaskIssue} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
});
