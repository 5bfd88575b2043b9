import { StyleSheet } from 'react-native';
import { FileCard } from '@/components/files/FileCard';
import { FolderCard } from '@/components/files/FolderCard';
import { NoFiles } from '@/components/files/NoFiles';
import { useFileActions } from '@/components/files/useFileActions';
import { useFolderActions } from '@/components/files/useFolderActions';
import { LoadedList } from '@/components/lists/LoadedList';
import { useFileList } from '@/domain/drawings/list';
import { sharedWithClient } from '@/domain/drawings/shared';
import type { FileContainer } from '@/domain/drawings/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useFileMenu } from './useFileMenu';

type Props = {
  /** The address of the list. */
  url: string;
  /** 0 is the view of the staff, 1 that of the client. */
  selectedItemIndex: number;
  clientId?: string;
  projectId: string;
};

/** The files and folders of a project. */
export function AllFiles({ url, selectedItemIndex, clientId, projectId }: Props) {
  const navigation = useStaffNavigation();
  const list = useFileList(url);
  const files = useFileActions({ projectId, clientId, url, menu: useFileMenu() });
  const folders = useFolderActions(projectId);
  const isClients = selectedItemIndex === 1;
  const rows = list.data && (isClients ? sharedWithClient(list.data) : list.data.filter((entry) => entry.folderName || entry.fileDetails.length > 0));

  const draw = (entry: FileContainer) =>
    entry.folderName && !isClients ? (
      <FolderCard
        folderObj={entry}
        onOpen={() =>
          navigation.navigate('Admin_PMStack', { screen: 'Inside_Folder', params: { folderObj: entry, projectId, clientId, url } })
        }
        onMenu={() => folders.openMenu(entry)}
      />
    ) : (
      <FileCard file={entry.fileDetails[0]} id={entry._id} actions={files.actions} />
    );
  const isFilled = rows !== undefined && rows.length > 0;
  return (
    <>
      <LoadedList
        list={list}
        rows={rows}
        refreshes={isFilled && !isClients}
        drawRow={draw}
        empty={<NoFiles />}
        style={isFilled && styles.rows}
      />
      {files.sheets}
      {folders.sheet}
    </>
  );
}

const styles = StyleSheet.create({
  // The last rows can be scrolled up to where a thumb reaches them.
  rows: { paddingBottom: 350 },
});
