import { StyleSheet, TextInput } from 'react-native';
import { colors, radius, space, type } from '@/theme';

type Props = { text: string; onChangeText: (text: string) => void; maxLength?: number };

export const NoteInput = ({ text, ...input }: Props) => (
  <TextInput
    {...input}
    accessibilityLabel="Note"
    multiline
    placeholder="Enter Text Here"
    placeholderTextColor={colors.textFaint}
    value={text}
    style={styles.input}
  />
);

const styles = StyleSheet.create({
  input: {
    ...type.body,
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 96,
    padding: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    textAlignVertical: 'top',
  },
});
