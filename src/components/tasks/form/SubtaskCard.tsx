import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AttachmentPicker } from '@/components/attachments/AttachmentPicker';
import { AttachmentTiles } from '@/components/attachments/AttachmentTiles';
import { FileViewer } from '@/components/attachments/FileViewer';
import { IconButton } from '@/components/buttons/IconButton';
import { TaskField } from '@/components/fields/TaskField';
import { pictureRules } from '@/domain/files/pictures';
import { editorCategories, newTaskCategories } from '@/domain/tasks/categories';
import { type DraftSubtask, addItem, endSubtask, startSubtask } from '@/domain/tasks/draft';
import type { ChecklistEntry, FileEntry, TeamMemberOption } from '@/domain/tasks/types';
import { convertDateToDayMonthYear } from '@/services/dates';
import type { Loaded } from '@/services/loading';
import { card, colors, space, type } from '@/theme';
import { AssigneeButton } from './AssigneeButton';
import { Checklist } from './Checklist';
import { DayButton } from './DayButton';
import { FormButton, FormRow } from './FormButton';
import { NoteField } from './NoteField';
import { PriorityButton } from './PriorityButton';

type Props = {
  subtask: DraftSubtask;
  /** The subtask's position in the task, starting at 0. */
  index: number;
  /** The first and last day of the task. The subtask must stay within them. */
  startingDate: Date | string;
  endingDate: Date | string;
  members: Loaded<TeamMemberOption[]>;
  /** Receives a function that changes the current subtask. */
  onChange: (change: (subtask: DraftSubtask) => DraftSubtask) => void;
  deleteSubtask: () => void;
  onUploading: (running: boolean) => void;
  /** Whether the task already exists, so that the user is editing it. */
  edited?: boolean;
};

const looks = {
  new: { files: 'ATTACHED FILES', note: 'NOTE', isPicture: pictureRules.newSubtask, categories: newTaskCategories },
  edited: { files: 'Attached Files', note: 'Note', isPicture: pictureRules.editedSubtask, categories: editorCategories },
};

/**
 * Edits one subtask in a task's form. Pass `subtask.key` as its React key, so that an open note stays with its subtask when
 * the user removes another one.
 */
export function SubtaskCard({ subtask, index, startingDate, endingDate, members, edited = false, ...props }: Props) {
  const { subTaskStartData: start, subTaskEndDate: end, subTaskFileLink: files = [], checkList = [] } = subtask;
  const { onChange, deleteSubtask, onUploading } = props;
  const look = looks[edited ? 'edited' : 'new'];
  const assignee = members.data?.find(({ memberId }) => memberId === subtask.subTaskAssignedTo)?.memberName;
  const note = subtask.subTaskNotes[0]?.text ?? '';
  const [noteShown, setNoteShown] = useState(!edited && note !== '');
  const [opened, setOpened] = useState<string>();

  const change = (changes: Partial<DraftSubtask>) => onChange((latest) => ({ ...latest, ...changes }));
  const saveSubtaskNotes = (text: string) => change({ subTaskNotes: [{ text }] });
  const changeFiles = (step: (links: FileEntry[]) => FileEntry[]) =>
    onChange((latest) => ({ ...latest, subTaskFileLink: step(latest.subTaskFileLink ?? []) }));
  const changeChecklist = (step: (items: ChecklistEntry[]) => ChecklistEntry[]) =>
    onChange((latest) => ({ ...latest, checkList: step(latest.checkList ?? []) }));

  const addNote = <FormButton label="Add Note" icon="note-plus-outline" onPress={() => setNoteShown(true)} />;
  const attach = (
    <AttachmentPicker onUploading={onUploading} onAdd={(link) => changeFiles((links) => [...links, { link }])}>
      {(open, uploading) => <FormButton label="Attach Files" icon="paperclip" busy={uploading} onPress={open} />}
    </AttachmentPicker>
  );
  const priority = <PriorityButton priority={subtask.priority} onSelect={(chosen) => change({ priority: chosen })} />;
  const days = (
    <>
      <DayButton
        name="Start Date"
        text={convertDateToDayMonthYear(start)}
        value={start}
        min={startingDate}
        max={endingDate}
        onConfirm={(day) => onChange((latest) => startSubtask(latest, day))}
      />
      <DayButton
        name="End Date"
        text={convertDateToDayMonthYear(end)}
        value={end}
        min={start}
        max={endingDate}
        onConfirm={(day) => onChange((latest) => endSubtask(latest, day))}
      />
    </>
  );
  const person = (
    <AssigneeButton
      label={assignee ?? (edited ? (subtask.assignedToName ?? '') : 'Assign to')}
      missing={subtask.subTaskAssignedTo === ''}
      members={members}
      onSelect={({ memberId }) => change({ subTaskAssignedTo: memberId })}
    />
  );
  const addChecklist = (
    <FormButton
      label="Add Checklist"
      icon="format-list-checks"
      onPress={() => changeChecklist((items) => (items.length === 0 ? addItem(items) : items))}
    />
  );

  const title = `Subtask 1.${index + 1}`;
  return (
    <View role="group" accessibilityLabel={title} style={styles.card}>
      <View style={styles.head}>
        <View style={styles.mark} />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <IconButton icon="trash-can-outline" label={`Remove subtask ${index + 1}`} color={colors.error} onPress={deleteSubtask} />
      </View>
      <TaskField
        // Focus a new subtask, so that the form scrolls to it and the user can type at once.
        autoFocus={subtask._id === undefined && subtask.subTaskName === ''}
        label="TASK NAME"
        value={subtask.subTaskName}
        missing={subtask.subTaskName === ''}
        onChangeText={(subTaskName) => change({ subTaskName })}
        maxLength={50}
      />
      {edited ? (
        <>
          <FormRow>
            {days}
            {person}
          </FormRow>
          <FormRow>
            {priority}
            {attach}
            {addNote}
          </FormRow>
          <FormRow>{addChecklist}</FormRow>
        </>
      ) : (
        <>
          <FormRow>
            {addNote}
            {attach}
            {priority}
          </FormRow>
          <FormRow>{days}</FormRow>
          <FormRow>
            {person}
            {addChecklist}
          </FormRow>
        </>
      )}
      {files.length > 0 && (
        <>
          <Text accessibilityRole="header" style={type.label}>
            {look.files}
          </Text>
          <AttachmentTiles
            links={files.map(({ link }) => link)}
            isPicture={look.isPicture}
            onOpen={setOpened}
            onRemove={(at) => changeFiles((links) => links.toSpliced(at, 1))}
          />
        </>
      )}
      {noteShown && (
        <NoteField
          label={look.note}
          text={note}
          onChangeText={saveSubtaskNotes}
          onRemove={() => {
            setNoteShown(false);
            saveSubtaskNotes('');
          }}
        />
      )}
      <Checklist nested checkList={checkList} categories={look.categories} onChange={changeChecklist} />
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.m, ...card },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, marginVertical: -space.s },
  mark: { width: 12, height: 12, borderRadius: 2, backgroundColor: colors.medium },
  title: { ...type.label, flex: 1 },
});
