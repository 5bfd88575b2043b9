import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { FileCard } from '@/components/drawings/FileCard';
import { useFileMenu } from '@/components/drawings/menu';
import { NoFiles } from '@/components/drawings/NoFiles';
import { useFileActions } from '@/components/drawings/useFileActions';
import { RunningUploads } from '@/components/files/RunningUploads';
import { Screen } from '@/components/Screen';
import { reloadFiles, useFilesArr } from '@/domain/drawings/list';
import { filesAddress } from '@/domain/drawings/requests';
import { visibleFiles } from '@/domain/drawings/shared';
import type { StaffRoutes } from '@/navigation/routes';
import { useArrival } from '@/navigation/useArrival';
import { shortened } from '@/services/names';
import { colors, space, type } from '@/theme';

/** Shows the files of one folder. They come from the list in the store, which is reloaded after each change. */
export function InsideFolder() {
  const { params } = useRoute<RouteProp<StaffRoutes, 'Inside_Folder'>>();
  const { folderObj, projectId = '', clientId } = params;
  const { _id: id } = folderObj;
  // Colleagues or the client may have approved or shared a file meanwhile.
  useArrival(useNavigation(), () => void reloadFiles());
  const listed = useFilesArr().find((entry) => entry._id === id);
  // A filtered list, such as that of approved files, drops a folder with its last file. Then the folder shows as empty.
  const [wasListed] = useState(listed !== undefined);
  const files = visibleFiles(listed?.fileDetails ?? (wasListed ? [] : folderObj.fileDetails));
  const { actions, sheets } = useFileActions({
    projectId,
    clientId,
    url: params.url ?? filesAddress(projectId),
    menu: useFileMenu(),
  });
  return (
    <Screen title={shortened((listed ?? folderObj).folderName ?? '', 15)}>
      <Text style={styles.head}>Name</Text>
      {files.length === 0 ? (
        <NoFiles />
      ) : (
        <ScrollView style={styles.list}>
          {files.map((file) => (
            <FileCard key={file._id} file={file} id={id} actions={actions} />
          ))}
        </ScrollView>
      )}
      <RunningUploads />
      {sheets}
    </Screen>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  head: { ...type.label, paddingHorizontal: space.l, paddingVertical: space.m, borderBottomWidth: 1, borderColor: colors.line },
});
