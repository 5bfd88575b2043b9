import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater } from '@/components/feedback/snackbar';
import { TaskField } from '@/components/fields/TaskField';
import { Dialog } from '@/components/overlay/Dialog';
import { useAction } from '@/services/loading';
import { space } from '@/theme';
import { typedWithin } from './typedWithin';

const longest = { Folder: 24, File: 40 };

type Props = {
  type: 'Folder' | 'File';
  oldName: string;
  onClose: () => void;
  /** The dialog stays until it has answered. */
  renameFunction: (name: string) => Promise<void>;
};

/** Asks for the new name of a folder or file. */
export function RenameModal({ type, oldName, onClose, renameFunction }: Props) {
  const [name, setName] = useState(oldName);
  const [rename, renaming] = useAction(async () => {
    if (name === '') alertLater(300, 'Please Enter Name !', 'error');
    else if (name === oldName) alertLater(300, 'Please Provide New Name !', 'error');
    else await renameFunction(name);
  });
  return (
    <Dialog visible title={`Rename ${type}`} onDismiss={onClose}>
      <TaskField
        label="Name"
        autoFocus
        value={name}
        // A limit of the field's own would cut a longer name that it begins with.
        onChangeText={(next) => setName(typedWithin(name, next, longest[type]))}
        returnKeyType="done"
        onSubmitEditing={() => void rename()}
      />
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={onClose} />
        <Button label="Rename" busy={renaming} onPress={() => void rename()} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
