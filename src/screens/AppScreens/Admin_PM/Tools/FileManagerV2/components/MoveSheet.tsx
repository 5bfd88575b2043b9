import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { PickList } from '@/components/create/PickList';
import { SweetAlert } from '@/components/feedback/snackbar';
import { changeAndReload } from '@/components/files/changeAndReload';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { scaledLines } from '@/components/textScale';
import { getAllFileFolders, getAllRootFolders, moveFile } from '@/domain/files/requests';
import { type FileRecord, type FolderEntry, type FolderRecord, isFolder } from '@/domain/files/types';
import { useCloseStored } from '@/navigation/useMoveOn';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { space, type } from '@/theme';

type Props = { control: SheetControl; projectId: string; file: FileRecord; /** Reloads the folder that holds the file now. */ reload: () => Promise<unknown> };

/** Asks for the folder into which the user moves a file. */
export const MoveSheet = (props: Props) => (
  <Sheet control={props.control} height={500}>
    <Folders {...props} />
  </Sheet>
);

const foldersIn = (body: FolderEntry[]) => listOf(body)?.filter(isFolder);

function Folders({ control, projectId, file, reload }: Props) {
  const [path, setPath] = useState<FolderRecord[]>([]);
  const here = path.at(-1);
  const folders = useLoaded<FolderEntry[], FolderRecord[]>(
    here?._id ?? projectId,
    () => (here ? getAllFileFolders(here._id, projectId) : getAllRootFolders(projectId)),
    foldersIn,
  );
  const closeStored = useCloseStored();
  const [move, moving] = useAction(async (target: FolderRecord) => {
    if (!(await changeAndReload(reload, moveFile(file._id, target._id)))) return;
    closeStored(() => control.close());
    SweetAlert(`Moved to ${target.folderName}`, 'success');
  });
  return (
    <>
      <View style={styles.head}>
        {here && <IconButton icon="arrow-left" label="Folder above" onPress={() => setPath(path.slice(0, -1))} />}
        <Text numberOfLines={scaledLines(1)} accessibilityRole="header" style={styles.title}>
          {here ? here.folderName : `Move ${file.fileName}`}
        </Text>
      </View>
      <View style={styles.list}>
        <PickList
          list={folders}
          shows={() => true}
          text={({ folderName }) => folderName}
          onPick={(folder) => setPath([...path, folder])}
          emptyText="No folders in it"
        />
      </View>
      <Button
        label="Move here"
        disabled={!here || here._id === file.parentFolderId}
        busy={moving}
        style={styles.button}
        onPress={() => here && void move(here)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: space.xs },
  title: { ...type.heading, flex: 1, paddingHorizontal: space.m },
  list: { flex: 1 },
  button: { margin: space.l },
});
