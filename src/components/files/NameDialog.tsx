import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { FormContext, useForm } from '@/components/fields/form';
import { TaskField } from '@/components/fields/TaskField';
import { Dialog } from '@/components/overlay/Dialog';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { space } from '@/theme';

type Props = {
  title: string;
  field: string;
  /** The field begins with it. */
  name?: string;
  maxLength?: number;
  placeholder?: string;
  /** A cross in the corner closes it, too. */
  hasCross?: boolean;
  /** The button that sends the name. */
  label: string;
  /** Tells whether the name is stored: until then it stays. */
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

function Content({ field, name = '', maxLength, placeholder, hasCross = false, label, save, onDone, onClose }: Props) {
  const [typed, setTyped] = useState(name);
  const form = useForm();
  const saveId = useSaveId();
  const moveOn = useMoveOn();
  const [send, sending] = useAction(async () => {
    if (form.check() && (await save(typed, saveId))) moveOn(onDone);
  });
  return (
    <FormContext value={form}>
      {hasCross && <IconButton icon="close" label="Close" style={styles.cross} onPress={onClose} />}
      <TaskField
        label={field}
        autoFocus
        missing={typed.trim() === ''}
        placeholder={placeholder}
        maxLength={maxLength}
        value={typed}
        onChangeText={setTyped}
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
