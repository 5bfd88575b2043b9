import { StyleSheet, View } from 'react-native';
import { TaskField } from '@/components/fields/TaskField';
import { RemoveButton } from './RemoveButton';

type Props = { label: string; text: string; onChangeText: (text: string) => void; onRemove: () => void };

export const NoteField = ({ label, text, onChangeText, onRemove }: Props) => (
  <View style={styles.row}>
    <TaskField
      // Focus a new note, so that the form scrolls to it and the user can type at once.
      autoFocus={text === ''}
      label={label}
      value={text}
      onChangeText={onChangeText}
      maxLength={150}
      multiline
      style={styles.field}
    />
    <RemoveButton label="Remove note" onPress={onRemove} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1 },
});
