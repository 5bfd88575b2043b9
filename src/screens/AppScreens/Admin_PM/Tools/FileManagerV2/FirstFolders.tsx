import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { EmptyState } from '@/components/lists/ListStates';
import { useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { createRootFolders, createUsualFolders } from '@/domain/files/requests';
import { useAction } from '@/services/loading';
import { space } from '@/theme';
import { CreateFolders } from './components/CreateFolders';

type Props = { projectId: string; onCreated: () => void };

/** Shown while a project has no folders: creates the usual ones or those that the user names. */
export function FirstFolders({ projectId, onCreated }: Props) {
  const sheet = useSheet();
  const [createUsual, creating] = useAction(async () => {
    const { error } = await createUsualFolders(projectId);
    if (error) notStored('Folders not created : ', error);
    else onCreated();
  });
  const ask = () =>
    systemDialog({
      title: 'Confirm',
      text: 'Are you sure want to auto create folders?',
      buttons: [
        { label: 'No', kind: 'cancel' },
        { label: 'Yes', onPress: () => void createUsual() },
      ],
    });
  return (
    <>
      <EmptyState
        icon="folder-plus-outline"
        title="Create Folder"
        text="No folders or files exist yet. Create your first folder, or use the default structure. You can add more folders later."
      >
        <View style={styles.buttons}>
          <Button kind="outlined" label="Auto Create Folders" busy={creating} onPress={ask} />
          <Button label="Create New Folder" disabled={creating} onPress={sheet.open} />
        </View>
      </EmptyState>
      <CreateFolders
        control={sheet}
        several
        create={(drafts, saveId) => createRootFolders(projectId, drafts, saveId)}
        onCreated={onCreated}
      />
    </>
  );
}

const styles = StyleSheet.create({ buttons: { alignSelf: 'stretch', gap: space.m, paddingTop: space.l } });
