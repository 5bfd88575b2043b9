import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { space } from '@/theme';

type Props = { action: string; busy: boolean; onCancel: () => void; onSave: () => void };

/** The buttons below a form in a sheet. Only sheets that no screen opens have them: others have a `FormFoot`. */
export const SheetFoot = ({ action, busy, onCancel, onSave }: Props) => (
  <View style={styles.foot}>
    <Button kind="outlined" label="Cancel" style={styles.button} onPress={onCancel} />
    <Button label={action} busy={busy} style={styles.button} onPress={onSave} />
  </View>
);

const styles = StyleSheet.create({
  foot: { flexDirection: 'row', gap: space.m, padding: space.l },
  button: { flex: 1 },
});
