import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { GoodIconButton } from '@/components/buttons/pressableButtonKit';
import { Icon } from '@/components/Icon';
import { EmptyState, NotLoaded } from '@/components/lists/ListStates';
import { Overlay } from '@/components/overlay/Overlay';
import { getAllRootFolders } from '@/domain/files/requests';
import type { FileRecord, FolderRecord } from '@/domain/files/types';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { card, colors, radius, space, type } from '@/theme';
import { SelectFolderCard } from './rows';
import type { Choice, OwnChoice } from './selection';

type OtherProject = { addFromOtherProject: true; multiple: true } & (
  | {
      /** The button passes the files to `setSelectedFiles` instead of uploading them. */
      fromOtherFeatures: true;
      selectedFiles?: readonly FileRecord[];
      setSelectedFiles: (files: FileRecord[]) => void;
    }
  | {
      fromOtherFeatures?: false;
      /** Uploads one file and returns whether that worked. Files that failed stay selected. */
      upload: (file: FileRecord) => Promise<boolean>;
    }
);

type Props = (OwnChoice | OtherProject) & {
  showSelectFilesModal: boolean;
  setShowSelectFilesModal: (show: boolean) => void;
  projectId: string;
};

/** A full-screen dialog in which the user selects files from a project's folders. */
export function SelectFiles(props: Props) {
  const { showSelectFilesModal, setShowSelectFilesModal, projectId } = props;
  const focused = useIsFocused();
  const root = useLoaded(projectId, () => getAllRootFolders(projectId), listOf<FolderRecord>, { atOnce: false });
  // Kept while the dialog is closed and when `projectId` changes, so that the user can select files of several projects.
  const [otherProjectFiles, setOtherProjectFiles] = useState<FileRecord[]>([]);

  const loadFolders = useEffectEvent(root.reload);
  useEffect(() => {
    if (focused && projectId) void loadFolders();
  }, [focused, projectId]);

  const close = () => setShowSelectFilesModal(false);
  const choice: Choice = props.addFromOtherProject
    ? { addFromOtherProject: true, otherProjectFiles, setOtherProjectFiles }
    : props;
  const [add, adding] = useAction(async () => {
    if (!props.addFromOtherProject) return close();
    if (props.fromOtherFeatures) {
      props.setSelectedFiles(otherProjectFiles);
      return close();
    }
    let failed = 0;
    for (const file of otherProjectFiles) {
      if (await props.upload(file)) setOtherProjectFiles((ticked) => ticked.filter((other) => other !== file));
      else failed += 1;
    }
    if (failed === 0) close();
  });
  const buttonText = !props.addFromOtherProject ? 'Add Files' : props.fromOtherFeatures ? 'Add' : 'Upload';

  return (
    <Overlay visible={showSelectFilesModal} onDismiss={close}>
      <View style={styles.page}>
        <View style={styles.header}>
          <Text accessibilityRole="header" style={styles.title}>
            Select files
          </Text>
          <GoodIconButton accessibilityLabel="Close" style={styles.close} onPress={close}>
            <Icon name="close" />
          </GoodIconButton>
        </View>
        <ScrollView style={styles.tree}>
          {root.data ? (
            root.data.map((folder) => (
              <SelectFolderCard key={folder._id} {...choice} data={folder} projectId={projectId} />
            ))
          ) : (
            <NotLoaded of={root} />
          )}
          {root.data?.length === 0 && <EmptyState icon="folder-open-outline" title="This project has no files" />}
        </ScrollView>
        <Button label={buttonText} busy={adding} disabled={buttonText === 'Upload' && otherProjectFiles.length === 0} onPress={() => void add()} />
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: space.l, padding: space.l, backgroundColor: colors.white },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: type.title,
  close: { padding: space.xs, borderRadius: radius.pill, backgroundColor: colors.white },
  tree: { flex: 1, ...card },
});
