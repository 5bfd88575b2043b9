import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import { allOf, type ChosenFile, isOffered, type MediaKind, toChosenFile } from '@/domain/chat/media';
import { fileIconOf } from '@/domain/files/kinds';
import { getProjectFiles } from '@/domain/drawings/requests';
import { hasContent, visibleFiles } from '@/domain/drawings/shared';
import type { FileContainer, FileObj } from '@/domain/drawings/types';
import { isReplaced } from '@/domain/drawings/versions';
import { listOf, useLoaded } from '@/services/loading';
import { colors, space, type } from '@/theme';

type Props = {
  projectId: string;
  fileType: MediaKind;
  /** Leaves out "Select all": clients choose files one by one. */
  forClient?: boolean;
  onChosen: (files: ChosenFile[]) => void;
};

/** Leaves out replaced versions: people would take them for the current ones. */
const visibleEntries = (entries: FileContainer[] | null) =>
  listOf(entries)
    ?.map((entry) => ({ ...entry, fileDetails: visibleFiles(entry.fileDetails).filter((file) => !isReplaced(file)) }))
    .filter(hasContent);

type ChoiceProps = { fileType: MediaKind; selectedFiles: ChosenFile[]; handleSelect: (file: FileObj) => void };

/** Lets the user choose from a project's pictures, or from its other files. */
export function MediaChooser({ projectId, fileType, forClient = false, onChosen }: Props) {
  const files = useLoaded(projectId, () => getProjectFiles(projectId), visibleEntries);
  const [selectedFiles, setSelectedFiles] = useState<ChosenFile[]>([]);
  const [isAll, setIsAll] = useState(false);

  const handleSelect = (file: FileObj) => {
    const left = selectedFiles.filter(({ uuId }) => uuId !== file.uuId);
    setSelectedFiles(left.length < selectedFiles.length ? left : [...selectedFiles, toChosenFile(file)]);
  };
  const selectAll = () => {
    setSelectedFiles(isAll ? [] : allOf(files.data ?? [], fileType));
    setIsAll(!isAll);
  };
  const choice = { fileType, selectedFiles, handleSelect };
  return (
    <Screen
      title={(fileType === 'image' ? 'Image' : 'File') + (forClient ? '' : 's')}
      right={
        !forClient &&
        files.data && (
          <IconButton icon="check-all" label={isAll ? 'Select none' : 'Select all'} color={isAll ? colors.grey : undefined} onPress={selectAll} />
        )
      }
    >
      <LoadedList
        list={files}
        empty={<EmptyState icon="folder-outline" title="No files" />}
        style={styles.list}
        drawRow={(entry) => {
          if (entry.folderName) return <ChatFolderCard folderObj={entry} {...choice} />;
          return forClient && entry.fileDetails.length > 1 ? <></> : <ChatFileCard fileObj={entry.fileDetails[0]} {...choice} />;
        }}
      />
      {selectedFiles.length > 0 && <AddButton icon="check" label="Preview chosen files" onPress={() => onChosen(selectedFiles)} />}
    </Screen>
  );
}

function ChatFolderCard({ folderObj: { folderName, fileDetails }, ...choice }: ChoiceProps & { folderObj: FileContainer }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={folderName}
        aria-expanded={isOpen}
        style={[styles.row, isOpen && styles.open]}
        onPress={() => setOpen(!isOpen)}
      >
        <Icon name="folder" color={accent().light} />
        <Text numberOfLines={scaledLines(1)} style={styles.name}>
          {folderName}
        </Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
      </Pressable>
      {isOpen && (
        <View style={styles.within}>
          {fileDetails.map((file) => (
            <ChatFileCard key={file.uuId} fileObj={file} {...choice} />
          ))}
        </View>
      )}
    </View>
  );
}

function ChatFileCard({ fileObj, fileType, selectedFiles, handleSelect }: ChoiceProps & { fileObj: FileObj }) {
  if (!isOffered(fileObj, fileType)) return null;
  const isTicked = selectedFiles.some(({ uuId }) => uuId === fileObj.uuId);
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={isTicked}
      accessibilityLabel={fileObj.fileName}
      style={({ pressed }) => [styles.row, pressed && styles.open]}
      onPress={() => handleSelect(fileObj)}
    >
      <Icon name={isTicked ? 'checkbox-marked' : 'checkbox-blank-outline'} color={isTicked ? accent().ink : undefined} />
      <Icon name={fileType === 'image' ? 'image' : fileIconOf(fileObj.fileLink)} color={accent().light} />
      <Text numberOfLines={scaledLines(1)} style={styles.name}>
        {fileObj.fileName}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: ADD_BUTTON_PADDING },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 52, paddingHorizontal: space.l },
  open: { backgroundColor: colors.quiet },
  within: { paddingLeft: space.l },
  name: { ...type.body, flex: 1 },
});
