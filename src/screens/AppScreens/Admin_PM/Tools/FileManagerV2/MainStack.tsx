import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NotLoaded } from '@/components/lists/ListStates';
import { TopTabs } from '@/components/TopTabs';
import { getAllRootFolders } from '@/domain/files/requests';
import type { FolderRecord } from '@/domain/files/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { listOf, useLoaded } from '@/services/loading';
import { useAppDispatch, useAppSelector } from '@/store';
import { initializeNewFilesArr } from '@/store/newFileManager/actions';
import { colors } from '@/theme';
import { ApprovalStatus } from './ApprovalStatus';
import { Archive } from './Archive';
import { FilesHeader } from './components/FilesHeader';
import { FolderContent } from './components/FolderContent';
import { FirstFolders } from './FirstFolders';
import { SiteIssues } from './SiteIssues';
import { Transmittals } from './Transmittals';

type Props = { projectId: string; isTab: boolean; /** Name of the tab that opens first. */ initial?: string };

/** Shows the project's root folders, and in further tabs its approvals, transmittals, site issues and archive. */
export function MainStack({ projectId, isTab, initial }: Props) {
  const folders = useLoaded(projectId, () => getAllRootFolders(projectId), listOf<FolderRecord>, { atOnce: false });
  const [searchTerm, setSearchTerm] = useState('');
  useReloadOnFocus(folders);

  // Keep the folders in the store: when the user comes back to this project, they show before the request is answered.
  const dispatch = useAppDispatch();
  const seenLast = useAppSelector(({ newFileManagerReducer }) => newFileManagerReducer.newFilesArr);
  useEffect(() => {
    if (folders.data) dispatch(initializeNewFilesArr(folders.data));
  }, [dispatch, folders.data]);
  const data = folders.data ?? (seenLast[0]?.projectId._id === projectId ? seenLast : undefined);

  const hasFolders = data !== undefined && data.length > 0;
  const given = { projectId, searchTerm };
  const tabs = [
    { name: 'All Files', draw: () => <FolderContent list={{ ...folders, data }} {...given} /> },
    { name: 'Approval Status', draw: () => <ApprovalStatus {...given} /> },
    { name: 'Transmittals', draw: () => <Transmittals {...given} isReceiver={initial === 'Transmittals'} /> },
    { name: 'Site Issues', draw: () => <SiteIssues {...given} /> },
    { name: 'Archive', draw: () => <Archive {...given} /> },
  ];
  return (
    <View style={styles.page}>
      {!isTab && <FilesHeader title="Files" onSearch={hasFolders ? setSearchTerm : undefined} />}
      {hasFolders ? (
        // The user may have restored a folder in the archive tab.
        <TopTabs lazy scrollable tabs={tabs} initial={initial} onChange={(at) => at === 0 && void folders.reload()} />
      ) : data ? (
        <FirstFolders projectId={projectId} onCreated={() => void folders.reload()} />
      ) : (
        <NotLoaded of={folders} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
