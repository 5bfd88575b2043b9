import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored, SweetAlert } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { EmptyState, FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { askBefore, systemDialog } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { AddEntryForm } from '@/components/tasks/tree/AddEntryForm';
import { type AddTarget, timelineTaskTarget } from '@/components/tasks/tree/addTargets';
import { useOpenCard } from '@/components/tasks/tree/useOpenCard';
import { isLargeText } from '@/components/textScale';
import { notifyTasksReplanned } from '@/domain/tasks/notices';
import { fieldOf } from '@/domain/tasks/tree';
import type { TaskRecord, TeamMemberOption } from '@/domain/tasks/types';
import { useTeamMembers } from '@/domain/tasks/useMembers';
import { readTimelineEditKey, replaceEdits } from '@/domain/timelines/edits';
import { editedItem, editedTasks, publishEdits } from '@/domain/timelines/publishing';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useOwnBack } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useReloadAfterLostAnswer } from '@/navigation/useReloadOnFocus';
import { type Loaded, useAction } from '@/services/loading';
import { isConflict } from '@/services/requests';
import { useRight } from '@/services/signedInUser';
import { fetchSingleTimelineDetails, fetchTasks } from '@/services/storeLoaders';
import { getState, useAppDispatch, useAppSelector } from '@/store';
import { initializeSingleTimelineTasksArr } from '@/store/timeline/actions';
import type { TimelineEdits } from '@/store/timeline/types';
import { colors, space } from '@/theme';
import { columns } from './columns';
import { TaskCard } from './TaskCard';

/** Edits the tasks of a timeline. "Submit" publishes all changes together. */
export function EditSingleTimeline() {
  const { timeline } = useRoute<RouteProp<StaffRoutes, 'Edit_Single_Timeline'>>().params;
  const { _id, timelineName, projectId } = timeline;
  const navigation = useNavigation<NativeStackNavigationProp<StaffRoutes>>();
  const moveOn = useMoveOn();
  const { state, reload } = useTimelineTasks(_id);
  useReloadAfterLostAnswer(reload);
  const members = useTeamMembers(projectId);
  const mayAdd = useRight('timelines', 'edit');
  const [target, setTarget] = useState<AddTarget>();
  const [isUploading, onUploading] = useUploading();

  const refresh = () => {
    void fetchTasks();
    void fetchSingleTimelineDetails(_id);
    moveOn(() => navigation.goBack());
  };
  const [publish, publishing] = useAction(async () => {
    const edited = editedTasks();
    const error = await publishEdits();
    const pending = error ? editedTasks() : new Map();
    void notifyTasksReplanned(Array.from(edited).flatMap(([id, task]) => (pending.has(id) ? [] : task)));
    if (!error) return refresh();
    if (isConflict(error)) SweetAlert('Others have moved its days: a task would end before it starts', 'info');
    else notStored('Timeline not published : ', error, 'Server Error! please try later.');
    await reload();
  });
  const submit = () => {
    Keyboard.dismiss();
    if (!askForEmptyEdit(submit)) void publish();
  };

  const back = () => {
    if (!isUploading && Object.keys(getState().timelineReducer.editTimelineObj).length === 0) return navigation.goBack();
    askBefore(
      { title: 'Your changes are not published', text: 'Are you sure you want to go back without them?' },
      'YES',
      () => moveOn(() => navigation.goBack()),
    );
  };
  useOwnBack(back);

  return (
    <Screen
      // Large text leaves room only for the name.
      title={isLargeText() ? timelineName : `Timeline: ${timelineName}`}
      onBack={back}
      right={mayAdd && <Button kind="text" label="+ Add Task" onPress={() => setTarget(timelineTaskTarget(timeline))} />}
    >
      {state === 'loading' && <LoadingSpinner />}
      {state === 'failed' && <FailedState onRetry={() => void reload()} />}
      {state === 'loaded' && (
        <>
          <Table timelineId={_id} members={members} onAdd={setTarget} onUploading={onUploading} />
          <FormFoot label="Submit" uploading={isUploading} onPress={submit} />
        </>
      )}
      <AddEntryForm target={target} projectId={projectId} fetchData={() => void reload()} onClose={() => setTarget(undefined)} />
      <Loader2 loading={publishing} />
    </Screen>
  );
}

/** Loads a timeline's tasks into the store. The store's edits are replaced by those kept for this timeline. */
function useTimelineTasks(timelineId: string) {
  const dispatch = useAppDispatch();
  const edits = useAppSelector(({ timelineReducer }) => timelineReducer.editTimelineObj);
  const [kept, keep] = useKept<TimelineEdits>(useKeptForm(`timeline ${timelineId}`), 'edits', {});
  const [state, setState] = useState<'loading' | 'failed' | 'loaded'>('loading');
  const reload = async () => {
    if (state === 'failed') setState('loading');
    const loaded = await fetchSingleTimelineDetails(timelineId);
    // If a reload fails, the tasks that were loaded before stay on the screen.
    setState((before) => (loaded || before === 'loaded' ? 'loaded' : 'failed'));
  };
  const openTimeline = useEffectEvent(() => {
    dispatch(initializeSingleTimelineTasksArr([]));
    replaceEdits(kept);
    void reload();
  });
  useEffect(() => openTimeline(), [timelineId]);
  useEffect(() => keep(edits), [keep, edits]);
  return { state, reload };
}

const names = { TN: 'name', N: 'note' } as const;

/** Returns whether an edit left a name or note empty, and tells the user. An empty note can be left out: then `goOn` runs. */
function askForEmptyEdit(goOn: () => void): boolean {
  const edits = getState().timelineReducer.editTimelineObj;
  // Ignore edits of tasks that a colleague has deleted meanwhile: they aren't published.
  const key = Object.keys(edits).find((edited) => edits[edited] === '' && editedItem(edited));
  const item = key && editedItem(key);
  if (!item) return false;
  const field = readTimelineEditKey(key).field as keyof typeof names;
  const title = `The ${names[field]} of "${fieldOf(item, 'name')}" is empty`;
  const leaveOut = () => {
    const { [key]: _empty, ...others } = edits;
    replaceEdits(others);
    goOn();
  };
  systemDialog(
    field === 'N'
      ? { title, buttons: [{ label: 'Cancel', kind: 'cancel' }, { label: 'Submit without it', onPress: leaveOut }] }
      : { title, text: 'Give it a name first.' },
  );
  return true;
}

const AT_ONCE = 20;

type TableProps = {
  timelineId: string;
  members: Loaded<TeamMemberOption[]>;
  onAdd: (target: AddTarget) => void;
  onUploading: (running: boolean) => void;
};

function Table({ timelineId, members, onAdd, ...props }: TableProps) {
  const tasks = useAppSelector(({ timelineReducer }) => timelineReducer.singleTimelineTasksArr);
  const { openId, openCard, onUploading } = useOpenCard(props.onUploading);
  // Render the first tasks at once and the others afterwards: a timeline can have hundreds.
  const shown = useDeferredValue(tasks, tasks.slice(0, AT_ONCE));
  const isOpen = ({ _id, subTasks = [] }: TaskRecord) => [_id, ...subTasks.map((part) => part._id)].includes(openId);
  return (
    <>
      <View style={styles.head}>
        {(['Task Name', 'Assigned To', 'Start date', 'End date'] as const).map((title, at) => (
          <ColumnHeading key={title} style={{ width: columns[at] }}>
            {title}
          </ColumnHeading>
        ))}
      </View>
      <FormScroll contentStyle={styles.rows}>
        {shown.length === 0 && <EmptyState title="No tasks yet" />}
        {shown.map((task) => (
          <TaskCard
            key={task._id}
            task={task}
            timelineId={timelineId}
            selectedTaskId={isOpen(task) ? openId : ''}
            setSelectedTaskId={openCard}
            members={members}
            onAdd={onAdd}
            onUploading={onUploading}
          />
        ))}
      </FormScroll>
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m, paddingVertical: space.s, borderBottomWidth: 1, borderColor: colors.line },
  rows: { paddingHorizontal: space.m, paddingVertical: space.s, gap: 0 },
});
