import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { colors, radius, space, type } from '@/theme';

type Props = Pick<TextInputProps, 'placeholder' | 'maxLength'> & {
  /** For those who don't see the field. */
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  /** Its height; further lines scroll. */
  style?: StyleProp<TextStyle>;
};

/** A few lines of text in a field that keeps its height, beside a picture. */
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
