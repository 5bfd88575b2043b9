import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { alertLater } from '@/components/feedback/snackbar';
import { FormContext, useForm } from '@/components/fields/form';
import { TaskField } from '@/components/fields/TaskField';
import { Dialog } from '@/components/overlay/Dialog';
import { useCloseStored } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { space } from '@/theme';
import { typedWithin } from './typedWithin';

type Props = {
  title: string;
  field: string;
  /** The text that the field starts with. It may exceed `longest`. */
  name?: string;
  longest?: number;
  placeholder?: string;
  /** Adds a close button in the corner. */
  hasCross?: boolean;
  /** The label of the button that sends the name. */
  label: string;
  /** Returns why a name can't be sent. By default the dialog only refuses an empty name, and marks the field. */
  refusalOf?: (name: string) => string | undefined;
  /** Stores the name and returns whether that succeeded. If it didn't, the dialog stays open. */
  save: (name: string, saveId: string) => Promise<boolean>;
  onDone: () => void;
  onClose: () => void;
};

/** Asks for the name of a file or folder, over whatever is open. */
export const NameDialog = (props: Props) => (
  <Dialog visible title={props.title} onDismiss={props.onClose}>
    <Content {...props} />
  </Dialog>
);

function Content({ field, name = '', longest = Infinity, placeholder, hasCross = false, label, refusalOf, save, onDone, onClose }: Props) {
  const [typed, setTyped] = useState(name);
  const form = useForm();
  const saveId = useSaveId();
  const closeStored = useCloseStored();
  const [send, sending] = useAction(async () => {
    const refusal = refusalOf?.(typed);
    if (refusal) return alertLater(300, refusal, 'error');
    if (form.check() && (await save(typed, saveId))) closeStored(onDone);
  });
  return (
    <FormContext value={form}>
      {hasCross && <IconButton icon="close" label="Close" style={styles.cross} onPress={onClose} />}
      <TaskField
        label={field}
        autoFocus
        missing={!refusalOf && typed.trim() === ''}
        placeholder={placeholder}
        value={typed}
        // `maxLength` would cut off the initial name where it is longer.
        onChangeText={(next) => setTyped(typedWithin(typed, next, longest))}
        returnKeyType="done"
        onSubmitEditing={() => void send()}
      />
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={onClose} />
        <Button label={label} busy={sending} onPress={() => void send()} />
      </View>
    </FormContext>
  );
}

const styles = StyleSheet.create({
  cross: { position: 'absolute', top: space.s, right: space.s },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
