import { StyleSheet } from 'react-native';
import { LoadedList } from '@/components/lists/LoadedList';
import { useFileList } from '@/domain/drawings/list';
import { hasContent } from '@/domain/drawings/shared';
import type { FileContainer } from '@/domain/drawings/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useAppReturn } from '@/navigation/useArrival';
import { FileCard } from './FileCard';
import { FolderCard } from './FolderCard';
import { useFileMenu } from './menu';
import { NoFiles } from './NoFiles';
import { useFileActions } from './useFileActions';
import { useFolderActions } from './useFolderActions';

type Props = {
  /** The address that the list is loaded from. */
  url: string;
  projectId: string;
  clientId?: string;
  /** Filters and sorts the entries. */
  listed: (entries: readonly FileContainer[]) => FileContainer[];
  /** Shows the first file of a folder instead of the folder. */
  flat?: boolean;
};

/** The files and folders of a project. */
export function AllFiles({ url, projectId, clientId, listed, flat = false }: Props) {
  const navigation = useStaffNavigation();
  const list = useFileList(url);
  useAppReturn(() => void list.reload());
  const files = useFileActions({ projectId, clientId, url, menu: useFileMenu() });
  const folders = useFolderActions(projectId);
  const rows = list.data && listed(list.data.filter(hasContent));

  const draw = (entry: FileContainer) =>
    entry.folderName && !flat ? (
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
        refreshes={isFilled && !flat}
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
  // Lets the user scroll the last rows up to where a thumb reaches them.
  rows: { paddingBottom: 350 },
});
