import { randomUUID } from 'expo-crypto';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AttachmentPicker } from '@/components/attachments/AttachmentPicker';
import { useUploading } from '@/components/attachments/useUploading';
import { FormFoot } from '@/components/buttons/FormFoot';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { ChoiceField } from '@/components/fields/ChoiceField';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { Overlay } from '@/components/overlay/Overlay';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { PeopleSheet } from '@/components/tasks/form/AssigneeButton';
import { AttachedFiles } from '@/components/tasks/form/AttachedFiles';
import { DayButton } from '@/components/tasks/form/DayButton';
import { FormButton, FormRow } from '@/components/tasks/form/FormButton';
import { NoteSheet } from '@/components/tasks/form/NoteSheet';
import { PriorityButton } from '@/components/tasks/form/PriorityButton';
import { screenOf } from '@/domain/tasks/kinds';
import { notifyIssueRaised } from '@/domain/tasks/notices';
import { addSubTaskIssue, addTaskIssue } from '@/domain/tasks/requests';
import { projectIdOf } from '@/domain/tasks/standing';
import type { IssueRequest, TaskRecord, TeamMemberOption } from '@/domain/tasks/types';
import { useProjectMembers } from '@/domain/tasks/useMembers';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useUnsent } from '@/navigation/useLeaving';
import { formatDate } from '@/services/dates';
import { today } from '@/services/days';
import { useAction } from '@/services/loading';
import { reopened } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { wait } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';

type Props = {
  isOpen: boolean;
  setIsOpen: (open: boolean) => void;
  /** The task or subtask on which the user raises the issue. */
  task: TaskRecord;
  /** Reloads the task once the issue is stored. */
  updateFunction: () => void;
  /** Called after the modal has closed. */
  successMessage: () => void;
};

type Draft = { saveId: string; name: string; assignee?: TeamMemberOption; priority: number; dueDate?: Date; note: string; links: string[] };

const blank = (): Draft => ({ saveId: randomUUID(), name: '', priority: 0, note: '', links: [] });

const isBegun = ({ name, assignee, priority, dueDate, note, links }: Draft) =>
  [name, assignee, priority, dueDate, note].some(Boolean) || links.length > 0;

function raise(task: TaskRecord, issue: IssueRequest, saveId: string) {
  const projectId = projectIdOf(task);
  return screenOf(task) === 'subtask'
    ? addSubTaskIssue({ projectId, taskId: task.task_id ?? '', subTasksId: task._id }, issue, saveId)
    : addTaskIssue({ projectId, taskId: task._id }, issue, saveId);
}

/** Raises an issue on a task. The draft stays until it is sent, even while the modal is closed. */
export function AddIssueModal({ isOpen, setIsOpen, task, updateFunction, successMessage }: Props) {
  const [draft, setDraft] = useKept(useKeptForm(`issue on ${task._id}`), 'draft', blank());
  const close = () => setIsOpen(false);
  const form = useForm();
  const [isUploading, onUploading] = useUploading();
  const [submit, sending] = useAction(async () => {
    const { name, assignee, priority, dueDate, note, links } = draft;
    if (name === '' || !assignee || !dueDate) {
      form.check();
      alertLater(100, 'Please Enter Task Name / Assigned To / Due Date !!!', 'error');
      return;
    }
    const issue: IssueRequest = {
      dependencyName: name,
      startDate: today(),
      endDate: dueDate,
      assignedTo: assignee.memberId,
      assignedBy: signedInUserId() ?? '',
      notes: [{ text: note }],
      fileLink: links.map((link) => ({ link, isAttachedWhileCreating: true })),
      priority,
    };
    const { error } = await raise(task, issue, draft.saveId);
    // If the user has changed the draft meanwhile, it is a new issue with an id of its own.
    setDraft((latest) => (latest !== draft ? { ...latest, saveId: randomUUID() } : error ? latest : blank()));
    if (error) return notStored('Error while raising an issue on a task : ', error, 'Server Error! please try later.');
    void notifyIssueRaised(task, issue);
    await wait(300);
    close();
    updateFunction();
    await wait(300);
    successMessage();
  });
  useUnsent(isBegun(draft) || isUploading, sending);
  // Whoever opens the form again may write the next issue over one whose answer was lost.
  const reopen = useEffectEvent(() => {
    if (isBegun(draft) && !sending) setDraft((latest) => ({ ...latest, saveId: reopened(latest.saveId) }));
  });
  useEffect(() => (isOpen ? reopen() : undefined), [isOpen]);

  return (
    <Overlay visible={isOpen} onDismiss={close}>
      <Screen title="Raise Issue" onBack={close}>
        <Form
          form={form}
          projectId={projectIdOf(task)}
          draft={draft}
          setDraft={setDraft}
          isUploading={isUploading}
          onUploading={onUploading}
          sending={sending}
          onSubmit={() => void submit()}
        />
      </Screen>
    </Overlay>
  );
}

type FormProps = {
  form: ReturnType<typeof useForm>;
  projectId: string;
  draft: Draft;
  setDraft: (change: (draft: Draft) => Draft) => void;
  isUploading: boolean;
  onUploading: (running: boolean) => void;
  sending: boolean;
  onSubmit: () => void;
};

function Form({ form, projectId, draft, setDraft, isUploading, onUploading, sending, onSubmit }: FormProps) {
  const { name, assignee, priority, dueDate, note, links } = draft;
  const members = useProjectMembers(projectId);
  const people = useSheet();
  const notes = useSheet();
  const change = (changes: Partial<Draft>) => setDraft((latest) => ({ ...latest, ...changes }));

  return (
    <>
      <FormScroll form={form}>
        <TaskField
          label="Issue Name"
          placeholder="Issue Name"
          maxLength={50}
          value={name}
          missing={name === ''}
          onChangeText={(text) => change({ name: text })}
        />
        <ChoiceField
          label="Assigned To"
          value={assignee?.memberName ?? 'Select Assigned To'}
          spoken={`Assigned To: ${assignee?.memberName ?? 'nobody yet'}`}
          missing={!assignee}
          onPress={people.open}
        />
        <FormRow>
          <FormButton label="Add Notes" icon="note-plus-outline" onPress={notes.open} />
          <AttachmentPicker
            onUploading={onUploading}
            onAdd={(link) => setDraft((latest) => ({ ...latest, links: [...latest.links, link] }))}
          >
            {(open, running) => <FormButton label="Attach Files" icon="paperclip" busy={running} onPress={open} />}
          </AttachmentPicker>
          <PriorityButton title="Select Priority" priority={priority} onSelect={(chosen) => change({ priority: chosen })} />
        </FormRow>
        <DayButton
          fromToday
          name="Due Date"
          text={dueDate && formatDate(dueDate, 'DD, MMM')}
          value={dueDate}
          missing={!dueDate}
          onConfirm={(day) => change({ dueDate: day })}
        />
        <AttachedFiles caption="ATTACHED FILES" nameOf={(link) => link.slice(-8)} links={links} onRemove={(gone) => change({ links: links.filter((link) => link !== gone) })} />
        {note !== '' && (
          <View style={styles.note}>
            <Text style={type.small}>Note</Text>
            <Text style={type.body}>{note}</Text>
          </View>
        )}
      </FormScroll>
      <FormFoot form={form} label="Submit" busy={sending} uploading={isUploading} onPress={onSubmit} />
      <PeopleSheet
        control={people}
        members={members}
        title="Select Assigned To"
        placeholder="Search Here"
        emptyText="No Members"
        onSelect={(member) => change({ assignee: member })}
      />
      <NoteSheet control={notes} note={note} onSave={(text) => change({ note: text })} />
    </>
  );
}

const styles = StyleSheet.create({
  note: { gap: space.xs, padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field },
});
