/*
 * Collects the details of an issue in a form on an overlay and stores it on a task or subtask. The
 * outer component owns the draft, while the form edits it through sheets for people, notes,
 * priority and files, each writing back a part of it. Submitting checks the required fields, sends
 * the request, and on success empties the draft, closes the overlay, reloads the task and reports
 * success, in that order. A failed check or request leaves the form open with everything the user
 * entered.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { AllAttachmentsSheet } from '@/components/attachments/AllAttachmentsSheet';
import { AttachmentPicker } from '@/components/attachments/AttachmentPicker';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { IconButton } from '@/components/buttons/IconButton';
import { alertLater } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { Icon } from '@/components/Icon';
import { Overlay } from '@/components/overlay/Overlay';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { isPdf } from '@/domain/files/pictures';
import { screenOf } from '@/domain/tasks/kinds';
import { notifyIssueRaised } from '@/domain/tasks/notices';
import { addSubTaskIssue, addTaskIssue } from '@/domain/tasks/requests';
import { projectIdOf } from '@/domain/tasks/standing';
import type { IssueRequest, TaskRecord, TeamMemberOption } from '@/domain/tasks/types';
import { useProjectMembers } from '@/domain/tasks/useProjectMembers';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { signedInUserId } from '@/services/signedInUser';
import { wait } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';
import { PeopleSheet } from './AssigneeButton';
import { DayButton } from './DayButton';
import { FormButton, FormRow } from './FormButton';
import { PriorityButton } from './PriorityButton';
import { TaskField } from './TaskField';

type Props = {
  isOpen: boolean;
  setIsOpen: (open: boolean) => void;
  /** What the issue is raised on: a subtask, or any other task. */
  task: TaskRecord;
  /** The issue is stored: loads the task again. */
  updateFunction: () => void;
  /** Follows when this has closed. */
  successMessage: () => void;
};

/**
 * The optional fields are those that have no value until the user picks one. `links` holds the
 * addresses of files that are already uploaded.
 */
type Draft = { name: string; assignee?: TeamMemberOption; priority: number; dueDate?: Date; note: string; links: string[] };

/**
 * Serves as the first draft and again after each successful submit. It is shared, so changes must
 * copy it, as `change` does.
 */
const blank: Draft = { name: '', priority: 0, note: '', links: [] };

/**
 * Picks the request by the kind of task. For a subtask, `task_id` names the task it belongs to and
 * `_id` the subtask itself; for any other task, `_id` is the task's own id.
 */
function raise(task: TaskRecord, issue: IssueRequest) {
  const projectId = projectIdOf(task);
  return screenOf(task) === 'subtask'
    ? addSubTaskIssue({ projectId, taskId: task.task_id ?? '', subTasksId: task._id }, issue)
    : addTaskIssue({ projectId, taskId: task._id }, issue);
}

/** Raises an issue on a task. The draft stays until it is sent, also while this is closed. */
export function AddIssueModal({ isOpen, setIsOpen, ...props }: Props) {
  // Held here rather than in `Form`, so the draft doesn't depend on whether the overlay keeps its
  // content while closed.
  const [draft, setDraft] = useState(blank);
  const close = () => setIsOpen(false);
  return (
    <Overlay visible={isOpen} onDismiss={close}>
      <Screen title="Raise Issue" onBack={close}>
        <Form {...props} draft={draft} setDraft={setDraft} onClose={close} />
      </Screen>
    </Overlay>
  );
}

type FormProps = Pick<Props, 'task' | 'updateFunction' | 'successMessage'> & {
  draft: Draft;
  /**
   * Takes a function as well as a value, because uploads finish later and must build on the draft
   * as it is then.
   */
  setDraft: (change: Draft | ((draft: Draft) => Draft)) => void;
  onClose: () => void;
};

function Form({ task, updateFunction, successMessage, draft, setDraft, onClose }: FormProps) {
  const { name, assignee, priority, dueDate, note, links } = draft;
  const members = useProjectMembers(projectIdOf(task));
  const people = useSheet();
  const notes = useSheet();
  // Blocks Submit while a file is on its way; otherwise the issue could be sent without its link.
  const [uploading, setUploading] = useState(false);
  // Merges into the latest draft instead of the one from this render, so two changes made before
  // the next render are both kept.
  const change = (changes: Partial<Draft>) => setDraft((latest) => ({ ...latest, ...changes }));

  // `sending` shows the Submit button as busy while this runs, including the two waits after a
  // successful request.
  const [SubmitHandler, sending] = useAction(async () => {
    // Priority, note and files are optional. The check also tells the compiler that `assignee` and
    // `dueDate` are set below.
    if (name === '' || !assignee || !dueDate) {
      alertLater(100, 'Please Enter Task Name / Assigned To / Due Date !!!', 'error');
      return;
    }
    // The start is the moment of submitting, not of opening the form. Each link is marked as
    // attached during creation.
    const issue: IssueRequest = {
      dependencyName: name,
      startDate: new Date(),
      endDate: dueDate,
      assignedTo: assignee.memberId,
      assignedBy: signedInUserId() ?? '',
      notes: [{ text: note }],
      fileLink: links.map((link) => ({ link, isAttachedWhileCreating: true })),
      priority,
    };
    const { error } = await raise(task, issue);
    // Returning here skips the reset below, so the user can submit the same draft again.
    if (error) {
      alertLater(100, 'Server Error! please try later.', 'error');
      return;
    }
    // Not awaited: the issue is stored by now, and the form needn't stay open until the notice has
    // gone out.
    void notifyIssueRaised(task, issue);
    // Only reached once the issue is stored. The next issue then starts with empty fields.
    setDraft(blank);
    // The overlay closes 300 ms after the reset, and the success message follows another 300 ms
    // later, when the overlay has had time to go. Showing it sooner could leave it hidden behind
    // the overlay.
    await wait(300);
    onClose();
    updateFunction();
    await wait(300);
    successMessage();
  });

  return (
    <>
      <FormScroll>
        <TaskField label="Issue Name" placeholder="Issue Name" maxLength={50} value={name} onChangeText={(text) => change({ name: text })} />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Assigned To: ${assignee?.memberName ?? 'nobody yet'}`}
          onPress={people.open}
        >
          <TaskField inButton label="Assigned To" value={assignee?.memberName ?? 'Select Assigned To'} icon="chevron-down" />
        </Pressable>
        <FormRow>
          <FormButton label="Add Notes" icon="note-plus-outline" onPress={notes.open} />
          <AttachmentPicker
            onUploading={setUploading}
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
          onConfirm={(day) => change({ dueDate: day })}
        />
        <AttachedFiles links={links} onRemove={(gone) => change({ links: links.filter((link) => link !== gone) })} />
        {note !== '' && (
          <View style={styles.note}>
            <Text style={type.small}>Note</Text>
            <Text style={type.body}>{note}</Text>
          </View>
        )}
      </FormScroll>
      <FormFoot label="Submit" busy={sending} disabled={uploading} onPress={SubmitHandler} />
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

/**
 * How many files appear as chips. With five links, two chips and a "+3 More" button show; with two
 * or fewer there is no button.
 */
const SHOWN = 2;

/** The first files by name, and a way to all of them. */
function AttachedFiles({ links, onRemove }: { links: string[]; onRemove: (link: string) => void }) {
  const all = useSheet();
  // The link in the viewer, set from a chip or from the sheet with all files, and undefined while
  // none is open. A chip shows the last eight characters of its link as the name. Its key includes
  // the position, so a link that occurs twice still gives two distinct chips.
  const [opened, setOpened] = useState<string>();
  return (
    <>
      {links.length > 0 && (
        <View style={styles.files}>
          <Text accessibilityRole="header" style={styles.caption}>
            ATTACHED FILES
          </Text>
          {links.slice(0, SHOWN).map((link, at) => (
            <View key={`${at} ${link}`} style={styles.chip}>
              <Pressable accessibilityRole="button" accessibilityLabel={`Open file ${at + 1}`} style={styles.file} onPress={() => setOpened(link)}>
                <Icon name={isPdf(link) ? 'file-pdf-box' : 'image-outline'} size={20} color={colors.primary} />
                <Text style={type.body}>{link.slice(-8)}</Text>
              </Pressable>
              <IconButton icon="close" size={18} label={`Remove file ${at + 1}`} onPress={() => onRemove(link)} />
            </View>
          ))}
          {links.length > SHOWN && <Button kind="text" label={`+${links.length - SHOWN} More`} onPress={all.open} />}
        </View>
      )}
      <AllAttachmentsSheet control={all} links={links} onOpen={setOpened} onRemove={onRemove} />
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </>
  );
}

type NoteProps = { control: SheetControl; note: string; onSave: (text: string) => void };

/**
 * The text state sits in `NoteForm`, inside the sheet, so that it can start over from the saved
 * note.
 */
const NoteSheet = ({ control, ...note }: NoteProps) => (
  <Sheet control={control}>
    <NoteForm {...note} onClose={() => control.close()} />
  </Sheet>
);

/** Begins with the saved note at each opening. */
function NoteForm({ note, onSave, onClose }: Omit<NoteProps, 'control'> & { onClose: () => void }) {
  // Reads `note` only when the form mounts. What the user types stays here until Save, so the
  // close button discards it.
  const [text, setText] = useState(note);
  return (
    <FormScroll>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.heading}>
          Add Note
        </Text>
        <IconButton icon="close" label="Close note" onPress={onClose} />
      </View>
      <TaskField autoFocus multiline label="Note" placeholder="Type Here" value={text} onChangeText={setText} />
      <Button
        label="Save"
        onPress={() => {
          // Puts the text into the draft. Saving an empty text removes the note box from the form,
          // since that box shows only for a note that isn't empty.
          onSave(text);
          onClose();
        }}
      />
    </FormScroll>
  );
}

/**
 * The caption takes the full width of a wrapping row, which pushes the chips onto the line below
 * it.
 */
const styles = StyleSheet.create({
  note: { gap: space.xs, padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field },
  files: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s },
  caption: { ...type.small, width: '100%' },
  chip: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderColor: colors.line, borderRadius: radius.pill },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.xs, minHeight: 44, paddingLeft: space.m },
  head: { flexDirection: 'row', alignItems: 'center' },
  heading: { ...type.heading, flex: 1 },
});
