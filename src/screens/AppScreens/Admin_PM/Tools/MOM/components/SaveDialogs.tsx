import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { WaitsFor } from '@/components/buttons/WaitsFor';
import { Dialog } from '@/components/overlay/Dialog';
import { onItsWay } from '@/navigation/useLeaving';
import { colors, space, type } from '@/theme';

type Shown = { visible: boolean; onClose: () => void; busy?: boolean; uploading?: boolean };

type Props = Shown & { title: string; text: string; children: ReactNode };

const SavingDialog = ({ visible, onClose, title, text, uploading, children }: Props) => (
  <Dialog visible={visible} onDismiss={onClose} title={title}>
    <Text style={styles.text}>{text}</Text>
    <View style={styles.buttons}>{children}</View>
    {uploading && <WaitsFor uploading />}
  </Dialog>
);

/** Asks a user who leaves unsaved minutes whether to save them as a draft or to discard them. */
export const SaveAsDraftDialog = (props: Shown & { onDiscard: () => void; onConfirm: () => void }) => (
  <SavingDialog {...props} title="Save As Draft" text={props.busy ? onItsWay : 'What you wrote is not stored yet.'}>
    <Button kind="outlined" label={props.busy ? 'Leave' : 'Discard'} style={styles.button} onPress={props.onDiscard} />
    <Button label="Confirm" busy={props.busy} disabled={props.uploading} style={styles.button} onPress={props.onConfirm} />
  </SavingDialog>
);

export const SaveDialog = (props: Shown & { name: string; onSave: (isDraft: boolean) => void }) => (
  <SavingDialog {...props} title={`Save ${props.name}`} text="Select option to Proceed.">
    <Button
      kind="outlined"
      label="Save as Draft"
      disabled={props.busy || props.uploading}
      style={styles.button}
      onPress={() => props.onSave(true)}
    />
    <Button label="Save" disabled={props.busy || props.uploading} style={styles.button} onPress={() => props.onSave(false)} />
  </SavingDialog>
);

const styles = StyleSheet.create({
  text: { ...type.body, color: colors.textSoft },
  buttons: { flexDirection: 'row', gap: space.s, paddingVertical: space.l },
  button: { flex: 1, paddingHorizontal: space.s },
});
