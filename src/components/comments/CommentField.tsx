import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { colors, radius, space, touch, type } from '@/theme';

/** The text field for a comment. It grows with the text. */
export const CommentField = ({ style, ...props }: TextInputProps & { ref?: Ref<TextInputInstance> }) => (
  <TextInput multiline placeholderTextColor={colors.textFaint} style={[styles.field, style]} {...props} />
);

const styles = StyleSheet.create({
  field: {
    ...type.body,
    flex: 1,
    minWidth: 0,
    minHeight: touch,
    maxHeight: 120,
    paddingHorizontal: space.m,
    paddingVertical: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
});
