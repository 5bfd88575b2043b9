import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AttachmentPicker } from '@/components/attachments/AttachmentPicker';
import { AttachmentTiles } from '@/components/attachments/AttachmentTiles';
import { FileViewer } from '@/components/attachments/FileViewer';
import { AddIcon } from '@/components/buttons/AddIcon';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Loader2 } from '@/components/feedback/Loader';
import type { Form } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { ScreenHeader } from '@/components/ScreenHeader';
import { pictureRules } from '@/domain/files/pictures';
import type { TaskDraft } from '@/domain/tasks/draft';
import type { FileEntry } from '@/domain/tasks/types';
import { GlobalStyles } from '@/globalStyles';
import { useKeyboardOpen } from '@/platform/keyboard';
import { colors, space, type } from '@/theme';
import { Checklist } from './Checklist';
import { FormButton, FormRow } from './FormButton';
import { NoteField } from './NoteField';
import { PriorityButton } from './PriorityButton';

type Props<Draft extends TaskDraft> = {
  form: Form;
  title: string;
  onBack?: () => void;
  projectName: string;
  createTaskObj: Draft;
  /** Receives a function that changes the current draft: an upload that ends late must not overwrite newer input. */
  setCreateTaskObj: (change: (draft: Draft) => Draft) => void;
  captions: { files: string; note: string };
  categories: readonly string[];
  /** Returns the entry that stores a newly uploaded file. */
  attached: (link: string) => FileEntry;
  onUploading: (running: boolean) => void;
  /** The buttons for the days and the assignee. */
  row: ReactNode;
  /** The options of the floating add button. */
  actions: Parameters<typeof AddIcon>[0]['actions'];
  submit: { label: string; disabled: boolean; uploading: boolean; onPress: () => void };
  sending: boolean;
  /** Whether a line separates the task from its checklist and subtasks. */
  divided: boolean;
  /** The subtasks. */
  children?: ReactNode;
};

/** The form that the screens for creating and editing a task share. */
export function TaskForm<Draft extends TaskDraft>({ createTaskObj, setCreateTaskObj, ...props }: Props<Draft>) {
  const { taskName, notes, priority, fileLink, checkList } = createTaskObj;
  const note = notes[0].text;
  const [noteShown, setNoteShown] = useState(note !== '');
  const [opened, setOpened] = useState<string>();
  const typing = useKeyboardOpen();
  const change = (changes: Partial<TaskDraft>) => setCreateTaskObj((draft) => ({ ...draft, ...changes }));
  const writeNote = (text: string) => change({ notes: [{ text }] });
  const changeFiles = (step: (files: FileEntry[]) => FileEntry[]) =>
    setCreateTaskObj((draft) => ({ ...draft, fileLink: step(draft.fileLink) }));

  return (
    <View style={styles.page}>
      <View style={[styles.header, GlobalStyles.iosElevation]}>
        <ScreenHeader title={props.title} onBack={props.onBack} />
      </View>
      <View style={styles.form}>
        <FormScroll form={props.form} contentStyle={styles.content}>
          <TaskField label="PROJECT NAME" value={props.projectName} editable={false} multiline />
          <TaskField
            label="TASK NAME"
            value={taskName}
            missing={taskName === ''}
            onChangeText={(text) => change({ taskName: text })}
            maxLength={50}
          />
          <FormRow>
            <FormButton label="Add Note" icon="note-plus-outline" onPress={() => setNoteShown(true)} />
            <AttachmentPicker
              onUploading={props.onUploading}
              onAdd={(link) => changeFiles((files) => [...files, props.attached(link)])}
            >
              {(open, uploading) => <FormButton label="Attach Files" icon="paperclip" busy={uploading} onPress={open} />}
            </AttachmentPicker>
            <PriorityButton priority={priority} onSelect={(chosen) => change({ priority: chosen })} />
          </FormRow>
          {props.row}
          {fileLink.length > 0 && (
            <>
              <Text accessibilityRole="header" style={type.label}>
                {props.captions.files}
              </Text>
              <AttachmentTiles
                links={fileLink.map(({ link }) => link)}
                isPicture={pictureRules.task}
                showsFileIcon
                onOpen={setOpened}
                onRemove={(at) => changeFiles((files) => files.toSpliced(at, 1))}
              />
            </>
          )}
          {noteShown && (
            <NoteField
              label={props.captions.note}
              text={note}
              onChangeText={writeNote}
              onRemove={() => {
                setNoteShown(false);
                writeNote('');
              }}
            />
          )}
          {props.divided && <View style={styles.divider} />}
          <Checklist
            checkList={checkList}
            categories={props.categories}
            onChange={(step) => setCreateTaskObj((draft) => ({ ...draft, checkList: step(draft.checkList) }))}
          />
          {props.children}
        </FormScroll>
        {!typing && <AddIcon label="Add to the task" actions={props.actions} />}
      </View>
      <FormFoot form={props.form} {...props.submit} />
      <Loader2 loading={props.sending} />
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  // Above the form, so that the header's shadow falls on it.
  header: { zIndex: 1 },
  form: { flex: 1 },
  // Leaves room at the end of the form, so that the floating button covers no field.
  content: { paddingBottom: 56 + 2 * space.l },
  divider: { height: 1, backgroundColor: colors.line },
});
