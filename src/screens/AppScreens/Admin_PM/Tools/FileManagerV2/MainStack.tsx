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

type Props = { projectId: string; isTab: boolean; /** The tab that is shown first. */ initial?: string };

/** The project's root folders, with all that was done with its files beside them. */
export function MainStack({ projectId, isTab, initial }: Props) {
  const folders = useLoaded(projectId, () => getAllRootFolders(projectId), listOf<FolderRecord>, { atOnce: false });
  const [searchTerm, setSearchTerm] = useState('');
  useReloadOnFocus(folders);

  // Who comes back to a project sees its folders at once, whatever the connection.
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
        // What was done in another tab, such as the archive, can bring folders back.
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
