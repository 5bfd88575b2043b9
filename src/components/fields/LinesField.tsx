import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { colors, radius, space, type } from '@/theme';

type Props = Pick<TextInputProps, 'placeholder' | 'maxLength'> & {
  /** The field's name, for screen readers. */
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  /** Sets the field's height. Further lines scroll. */
  style?: StyleProp<TextStyle>;
};

/** A field of fixed height for a few lines of text, beside a picture. */
export const LinesField = ({ label, style, ...input }: Props) => (
  <TextInput {...input} multiline accessibilityLabel={label} placeholderTextColor={colors.textFaint} style={[styles.field, style]} />
);

const styles = StyleSheet.create({
  field: {
    ...type.body,
    minWidth: 0,
    height: 90,
    padding: space.s,
    textAlignVertical: 'top',
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    backgroundColor: colors.white,
  },
});
