import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlay/Dialog';
import { useCloseStored } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { space, type } from '@/theme';

type Props = {
  title?: string;
  lines: string[];
  /** The label of the button that confirms. */
  label: string;
  danger?: boolean;
  /** Runs the confirmed action and returns whether it succeeded. If it didn't, the dialog stays open. */
  act: () => Promise<boolean>;
  onDone: () => void;
  onClose: () => void;
};

/** Asks the user to confirm an action, over whatever is open. */
export const Question = (props: Props) => (
  <Dialog visible title={props.title} onDismiss={props.onClose}>
    <Content {...props} />
  </Dialog>
);

function Content({ lines, label, danger = false, act, onDone, onClose }: Props) {
  const closeStored = useCloseStored();
  const [confirm, running] = useAction(async () => {
    if (await act()) closeStored(onDone);
  });
  return (
    <>
      {lines.map((line) => (
        <Text key={line} style={type.body}>
          {line}
        </Text>
      ))}
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={onClose} />
        <Button kind={danger ? 'danger' : 'filled'} label={label} busy={running} onPress={() => void confirm()} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
