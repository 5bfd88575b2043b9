import { StyleSheet, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { WaitsFor } from '@/components/buttons/WaitsFor';
import { notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { Dialog } from '@/components/overlay/Dialog';
import { logText } from '@/domain/tasks/logText';
import { notifyTaskCreated } from '@/domain/tasks/notices';
import { projectOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { useTeamMembers } from '@/domain/tasks/useMembers';
import { forgetForm, useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { askToLeave } from '@/navigation/useLeaving';
import { useCloseStored } from '@/navigation/useMoveOn';
import { useToday } from '@/services/clock';
import { useAction } from '@/services/loading';
import { createLog } from '@/services/logs';
import { fetchTasks } from '@/services/storeLoaders';
import { space } from '@/theme';
import type { AddTarget, NewEntry } from './addTargets';
import { AssigneeField } from './AssigneeField';
import { NoteAndFiles } from './NoteAndFiles';
import { PlannedDays } from './PlannedDays';

type Props = {
  projectId: string;
  /** The tab of the task list that the app reloads after an addition. */
  selectedTab?: number;
  /** Reloads the task or timeline to which the entry was added. */
  fetchData?: () => void;
  onClose: () => void;
};

/** A dialog that adds an entry to a task's tree. It is open while `target` is set. Closing it discards the entry. */
export const AddEntryForm = ({ target, ...props }: Props & { target: AddTarget | undefined }) =>
  target && <Form target={target} {...props} />;

type Typed = Omit<NewEntry, 'saveId' | 'startDate' | 'endDate'> & { assignee: string } & Partial<Pick<NewEntry, 'startDate' | 'endDate'>>;

const blank: Typed = { name: '', assignedTo: '', assignee: '', note: '', files: [] };

function Form({ target, projectId, selectedTab, fetchData, ...props }: Props & { target: AddTarget }) {
  const kept = useKeptForm(`${target.option} to ${target.parentId}`);
  const saveId = useKeptSaveId(kept);
  const [typed, setTyped] = useKept(kept, 'entry', blank);
  // The user may finish a kept entry on a later day: days that they haven't chosen are then that day.
  const day = useToday();
  const entry = { saveId, startDate: day, endDate: day, ...typed };
  const onClose = () => {
    forgetForm(kept);
    props.onClose();
  };
  const members = useTeamMembers(projectId);
  const form = useForm();
  const [isUploading, onUploading] = useUploading();
  const { name, assignedTo, note, files, startDate, endDate } = entry;
  const change = (changes: Partial<Typed>) => setTyped((latest) => ({ ...latest, ...changes }));

  const isTyped = [name, assignedTo, note].some(Boolean) || files.length > 0 || isUploading;
  const closeStored = useCloseStored();
  const [submit, sending] = useAction(async () => {
    const { data, error } = await target.add(entry);
    if (error) return notStored('Error while adding to a task : ', error);
    closeStored(onClose);
    fetchData?.();
    void fetchTasks(selectedTab);
    // A firm's own services only confirm that the entry is stored.
    const added = { projectId, ...(data as Partial<TaskRecord> | undefined) };
    void notifyTaskCreated({ taskName: name, projectId, assignedTo, startDate, endDate }, projectOf(added).name);
    const loggedOn = target.loggedOn ?? added._id;
    if (loggedOn) await createLog(loggedOn, logText.created(name), true);
  });

  return (
    // A tap beside the card does nothing, and the back key asks first, so that the user doesn't lose the entry by accident.
    <Dialog visible closesOutside={false} onDismiss={() => (isTyped ? askToLeave(onClose) : onClose())} style={styles.card}>
      <FormScroll form={form} contentStyle={styles.form}>
        <TaskField label={target.placeholder} value={name} missing={!name} onChangeText={(text) => change({ name: text })} />
        <AssigneeField
          members={members}
          name={entry.assignee}
          missing={!assignedTo}
          onPick={(member) => change({ assignedTo: member.memberId, assignee: member.memberName })}
        />
        <PlannedDays
          start={startDate}
          end={endDate}
          firstEnd={startDate}
          onStart={(start) => change({ startDate: start, endDate: start > endDate ? start : endDate })}
          onEnd={(end) => change({ startDate, endDate: end })}
        />
        <NoteAndFiles
          note={note}
          onChangeNote={(text) => change({ note: text })}
          files={files}
          changeFiles={(step) => setTyped((latest) => ({ ...latest, files: step(latest.files) }))}
          onUploading={onUploading}
        />
        <WaitsFor form={form} uploading={isUploading} />
        <View style={styles.buttons}>
          <Button kind="text" label="Cancel" onPress={onClose} />
          <Button label={target.option} busy={sending} disabled={isUploading || !name || !assignedTo} onPress={submit} />
        </View>
      </FormScroll>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, overflow: 'hidden' },
  form: { gap: space.l },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s },
});
