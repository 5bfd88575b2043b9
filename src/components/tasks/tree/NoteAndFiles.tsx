import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AttachmentPicker } from '@/components/attachments/AttachmentPicker';
import { AttachmentTiles } from '@/components/attachments/AttachmentTiles';
import { FileViewer } from '@/components/attachments/FileViewer';
import { IconButton } from '@/components/buttons/IconButton';
import { TaskField } from '@/components/fields/TaskField';
import { isLogPicture } from '@/domain/files/pictures';
import type { FileEntry } from '@/domain/tasks/types';
import { space } from '@/theme';

type Props = {
  note: string;
  onChangeNote: (text: string) => void;
  files: FileEntry[];
  /** Receives a function that changes the current files, because an upload may end late. */
  changeFiles: (change: (files: FileEntry[]) => FileEntry[]) => void;
  onUploading?: (running: boolean) => void;
};

export function NoteAndFiles({ note, onChangeNote, files, changeFiles, onUploading }: Props) {
  const [opened, setOpened] = useState<string>();
  return (
    <>
      <View style={styles.row}>
        <TaskField label="Add Note" value={note} onChangeText={onChangeNote} multiline style={styles.note} />
        <AttachmentPicker onAdd={(link) => changeFiles((latest) => [...latest, { link }])} onUploading={onUploading}>
          {(open, uploading) => <IconButton icon="paperclip" label="Attach files" busy={uploading} onPress={open} />}
        </AttachmentPicker>
      </View>
      {files.length > 0 && (
        <AttachmentTiles
          links={files.map(({ link }) => link)}
          isPicture={isLogPicture}
          showsFileIcon
          onOpen={setOpened}
          onRemove={(at) => changeFiles((latest) => latest.toSpliced(at, 1))}
        />
      )}
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  note: { flex: 1 },
});
