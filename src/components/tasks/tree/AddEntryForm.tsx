import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormScroll } from '@/components/fields/FormScroll';
import Dropdown from '@/components/menus/Dropdown';
import { Dialog } from '@/components/overlay/Dialog';
import { logText } from '@/domain/tasks/logText';
import type { TeamMemberOption } from '@/domain/tasks/types';
import { useProjectMembers } from '@/domain/tasks/useProjectMembers';
import { calculateNumberOfDays, convertDateToDayMonthYear } from '@/services/dates';
import { useAction } from '@/services/loading';
import { createLog } from '@/services/logs';
import { logFailure } from '@/services/requests';
import { fetchTasks } from '@/services/storeLoaders';
import { useAppDispatch, useAppSelector } from '@/store';
import { initializeTeamMembersArr } from '@/store/pmApp/actions';
import { colors, radius, space, touch, type } from '@/theme';
import { DayButton } from '../DayButton';
import { FormRow } from '../FormButton';
import { TaskField } from '../TaskField';
import type { AddTarget, NewEntry } from './addTargets';
import { NoteAndFiles } from './NoteAndFiles';

type Props = {
  projectId: string;
  /** Of the task list that is loaded anew after an addition. */
  selectedTab?: number;
  /** Loads again what the entry was added to. */
  fetchData?: () => void;
  onClose: () => void;
};

/** Adds an entry to a task's tree. It is open while it has a target, and begins anew at each opening. */
export const AddEntryForm = ({ target, ...props }: Props & { target: AddTarget | undefined }) => (
  <Dialog visible={target !== undefined} onDismiss={props.onClose} style={styles.card}>
    {target && <Form target={target} {...props} />}
  </Dialog>
);

const today = () => new Date(new Date().setHours(0, 0, 0, 0));
const blank = () => ({ name: '', assignedTo: '', assignee: '', note: '', files: [], startDate: today(), endDate: today() });

function Form({ target, projectId, selectedTab, fetchData, onClose }: Props & { target: AddTarget }) {
  const [entry, setEntry] = useState<NewEntry & { assignee: string }>(blank);
  const [uploading, setUploading] = useState(false);
  const { name, assignedTo, note, files, startDate, endDate } = entry;
  const change = (changes: Partial<typeof entry>) => setEntry((latest) => ({ ...latest, ...changes }));

  const [submit, sending] = useAction(async () => {
    const { error } = await target.add(entry);
    if (error) return logFailure('Error while adding to a task : ', error);
    onClose();
    fetchData?.();
    void fetchTasks(selectedTab);
    await createLog(target.loggedOn, logText.created(name), true);
  });

  return (
    <FormScroll contentStyle={styles.form}>
      <TaskField label={target.placeholder} value={name} onChangeText={(text) => change({ name: text })} />
      <Assignee
        projectId={projectId}
        name={entry.assignee}
        onPick={(member) => change({ assignedTo: member.memberId, assignee: member.memberName })}
      />
      <FormRow>
        <DayButton
          name="Start Date"
          text={convertDateToDayMonthYear(startDate)}
          value={startDate}
          min={today()}
          onConfirm={(day) => change({ startDate: day, endDate: day > endDate ? day : endDate })}
        />
        <DayButton
          name="End Date"
          text={convertDateToDayMonthYear(endDate)}
          value={endDate}
          min={startDate}
          onConfirm={(day) => change({ endDate: day })}
        />
        <View accessible accessibilityLabel="No. of Days" style={styles.days}>
          <Text style={type.body}>{calculateNumberOfDays(startDate, endDate)}</Text>
        </View>
      </FormRow>
      <NoteAndFiles
        note={note}
        onChangeNote={(text) => change({ note: text })}
        files={files}
        changeFiles={(step) => setEntry((latest) => ({ ...latest, files: step(latest.files) }))}
        onUploading={setUploading}
      />
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={onClose} />
        <Button label={target.option} busy={sending} disabled={uploading || !name || !assignedTo} onPress={submit} />
      </View>
    </FormScroll>
  );
}

type AssigneeProps = { projectId: string; name: string; onPick: (member: TeamMemberOption) => void };

function Assignee({ projectId, name, onPick }: AssigneeProps) {
  const { data: members, loading, failed, reload } = useProjectMembers(projectId);
  const teamMembersArr = useAppSelector(({ PMAppReducer }) => PMAppReducer.teamMembersArr);
  const dispatch = useAppDispatch();
  const [open, setOpen] = useState(false);
  useEffect(() => {
    dispatch(initializeTeamMembersArr(members ?? []));
  }, [members]);
  if (failed) {
    return (
      <View>
        <Text style={type.small}>The project’s people could not be loaded</Text>
        <Button kind="outlined" icon="refresh" label="Try again" onPress={reload} />
      </View>
    );
  }
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Assign To: ${name}`}
        aria-busy={loading}
        disabled={loading}
        onPress={() => setOpen(true)}
      >
        <TaskField label="Assign To: " value={name} icon={loading ? 'dots-horizontal' : 'chevron-down'} inButton />
      </Pressable>
      <Dropdown show={open} setShow={setOpen} arr={teamMembersArr} label="memberName" handleSelect={onPick} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, overflow: 'hidden' },
  form: { gap: space.l },
  days: {
    minWidth: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: colors.surface,
  },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s },
});
