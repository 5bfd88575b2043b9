import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyState } from '@/components/lists/ListStates';
import { getAllFileFolders } from '@/domain/files/requests';
import type { FolderEntry } from '@/domain/files/types';
import type { FilesRoutes } from '@/navigation/routes';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { listOf, useLoaded } from '@/services/loading';
import { nullIfDeleted } from '@/services/requests';
import { colors } from '@/theme';
import { FilesHeader } from './components/FilesHeader';
import { FolderContent } from './components/FolderContent';

/** Shows the content of one folder. The route says how deep the folder lies. */
export function InsideFolderScreen() {
  const { projectId, item } = useRoute<RouteProp<FilesRoutes, 'Inside Folder'>>().params;
  const content = useLoaded(
    item._id,
    async () => nullIfDeleted(await getAllFileFolders(item._id, projectId)),
    (body: FolderEntry[] | null) => body && listOf(body),
    { atOnce: false },
  );
  const { data } = content;
  const [searchTerm, setSearchTerm] = useState('');
  useReloadOnFocus(content);
  return (
    <View style={styles.page}>
      <FilesHeader title={item.folderName} onSearch={data === null ? undefined : setSearchTerm} />
      {data === null ? (
        <EmptyState icon="archive-outline" title="This folder is gone" text="Somebody has archived it." />
      ) : (
        <FolderContent projectId={projectId} folder={item} list={{ ...content, data }} searchTerm={searchTerm} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
