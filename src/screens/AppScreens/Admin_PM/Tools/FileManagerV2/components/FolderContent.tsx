import { type NavigationProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AddIcon } from '@/components/buttons/AddIcon';
import { SweetAlert } from '@/components/feedback/snackbar';
import { EmptyState, NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useSheet } from '@/components/overlay/Sheet';
import { askBefore } from '@/components/overlay/systemDialog';
import { nameInLink } from '@/domain/files/pictures';
import { archiveEntries, createFolder, renameFile, renameFolder } from '@/domain/files/requests';
import { type FileRecord, type FolderEntry, type FolderLevel, type FolderRecord, isFolder } from '@/domain/files/types';
import type { FilesRoutes, StaffRoutes } from '@/navigation/routes';
import { downloadFile } from '@/platform/download';
import type { Loaded } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { containsTrimmedText } from '@/services/textFilter';
import { colors, space } from '@/theme';
import { addFile, listenToUploads } from '../addFile';
import { CreateFolders } from './CreateFolders';
import type { Actions } from './EntryRow';
import { FileCard } from './FileCard';
import { FolderCard } from './FolderCard';
import { MoveSheet } from './MoveSheet';
import { OtherProjects } from './OtherProjects';
import { RenameModal } from './RenameModal';
import { useChange } from './useChange';
import { useSuccess } from './useSuccess';

/** The route that opens a folder of each level, root folders first. */
const routeOfLevel = ['Inside Folder', 'Inside Folder 2', 'Inside Folder 3'] as const;
const DEEPEST = 3;

type Props = {
  projectId: string;
  /** The folder whose content is shown. `undefined` for the project's root. */
  folder?: FolderRecord;
  list: Pick<Loaded<FolderEntry[]>, 'data' | 'failed' | 'loading' | 'reload'>;
  searchTerm: string;
};

const nameOf = (entry: FolderEntry) => (isFolder(entry) ? entry.folderName : entry.fileName);

async function download({ fileLink }: FileRecord) {
  try {
    await downloadFile({ address: fileLink, name: nameInLink(fileLink) });
  } catch (error) {
    logFailure('File not downloaded : ', error);
    SweetAlert('The file could not be downloaded', 'error');
  }
}

/** Lists the files and folders within a folder, with the menus that change them. */
export function FolderContent({ projectId, folder, list, searchTerm }: Props) {
  const navigation = useNavigation<NavigationProp<FilesRoutes & StaffRoutes>>();
  // The route tells how deep this folder lies. A firm's own services don't return its `folderlevel`.
  const level = routeOfLevel.indexOf(useRoute().name as (typeof routeOfLevel)[number]) + 1;
  const createSheet = useSheet();
  const moveSheet = useSheet();
  const otherProjects = useSheet();
  const [renamed, setRenamed] = useState<FolderEntry>();
  const [moved, setMoved] = useState<FileRecord>();
  const { reload } = list;
  const { change, isBusy } = useChange(reload);
  const success = useSuccess();
  const folderId = folder?._id;
  useEffect(() => (folderId === undefined ? undefined : listenToUploads(folderId, () => void reload())), [folderId, reload]);

  const rename = (entry: FolderEntry) => (name: string) =>
    change({
      entry,
      send: () => (isFolder(entry) ? renameFolder(entry._id, name) : renameFile(entry._id, name)),
      onDone: () => success.tell(isFolder(entry) ? 'Folder' : 'File', 'Renamed'),
    });
  const archive = (entry: FolderEntry) => {
    const [title, text] = isFolder(entry)
      ? ['Archive Folder', `Are you sure want to archive “${entry.folderName}” with all that is in it?`]
      : ['Archive File', 'Are you sure want to archive this file?'];
    const send = () => archiveEntries([entry._id]);
    const onDone = () => success.tell('File', 'Archived');
    askBefore({ title, text }, 'Confirm', () => void change({ entry, send, onDone }));
  };
  const uploadInto = async (target: FolderRecord) => {
    if (await addFile(target._id, projectId)) success.tell('File', 'Uploaded');
  };

  const folderActions = (entry: FolderRecord): Actions => ({
    Rename: () => setRenamed(entry),
    'Upload File': () => void uploadInto(entry),
    ...(level > 0 && { Archive: () => archive(entry) }),
    'View Detail': () => navigation.navigate('Folder_Details', { projectId, item: entry }),
  });
  const fileActions = (entry: FileRecord): Actions => {
    const { _id: id, fileName, fileLink: link, status, updatedAt } = entry;
    return {
      'Create Review': () => navigation.navigate('Approval_Request', { projectId, fileDetails: { id, fileName } }),
      'Create Transmittal': () =>
        navigation.navigate('Create_Transmittal', { projectId, fileDetails: { id, fileName, status, updatedAt } }),
      'Create Issue': () => navigation.navigate('Create_Issue', { projectId, fileDetails: { id, fileName, link } }),
      Rename: () => setRenamed(entry),
      Download: () => void download(entry),
      Move: () => {
        setMoved(entry);
        moveSheet.open();
      },
      Archive: () => archive(entry),
      'View Detail': () => navigation.navigate('File_Details_2', { projectId, item: entry }),
    };
  };

  const upload = folder && {
    label: 'Upload File',
    icon: 'file-upload-outline' as const,
    color: '#2A8F5F',
    onPress: () => void addFile(folder._id, projectId),
  };
  const create = level < DEEPEST && {
    label: 'Create Folder',
    icon: 'folder-plus-outline' as const,
    color: colors.person,
    onPress: createSheet.open,
  };
  const takeOver = folder && {
    label: 'Upload From other project',
    icon: 'archive-arrow-down-outline' as const,
    color: '#B85C00',
    onPress: otherProjects.open,
  };

  // A firm's own services may allow more levels, for which the app has no screen.
  const entries = level < DEEPEST ? list.data : list.data?.filter((entry) => !isFolder(entry));
  const shown = entries?.filter((entry) => containsTrimmedText(nameOf(entry), searchTerm));
  const rows = shown && [...shown.filter(isFolder), ...shown.filter((entry) => !isFolder(entry))];
  const isSearched = rows?.length === 0 && entries !== undefined && entries.length > 0;
  return (
    <View style={styles.page}>
      <LoadedList
        list={list}
        rows={rows}
        refreshes
        drawRow={(entry) =>
          isFolder(entry) ? (
            <FolderCard
              data={entry}
              busy={isBusy(entry)}
              actions={folderActions(entry)}
              onPress={() => navigation.navigate(routeOfLevel[level], { projectId, item: entry })}
            />
          ) : (
            <FileCard data={entry} busy={isBusy(entry)} actions={fileActions(entry)} />
          )
        }
        empty={
          isSearched ? <NoneFound by="search" /> : <EmptyState icon="folder-open-outline" title="This folder is empty" />
        }
        style={styles.rows}
      />
      <AddIcon label="Add" actions={[upload, create, takeOver].filter((action) => !!action)} />
      <CreateFolders
        control={createSheet}
        create={([draft], saveId) => createFolder({ projectId, parent: folder && { ...folder, folderlevel: level as FolderLevel } }, draft, saveId)}
        onCreated={() => void reload()}
      />
      {renamed && (
        <RenameModal
          type={isFolder(renamed) ? 'Folder' : 'File'}
          oldName={nameOf(renamed)}
          onClose={() => setRenamed(undefined)}
          renameFunction={rename(renamed)}
        />
      )}
      {moved && <MoveSheet control={moveSheet} projectId={projectId} file={moved} reload={reload} />}
      {folder && <OtherProjects control={otherProjects} folder={folder} projectId={projectId} onAdded={() => void reload()} />}
      {success.sheet}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  // Lets the user scroll the last row's menu out from under the add button.
  rows: { paddingBottom: 56 + 2 * space.l },
});
