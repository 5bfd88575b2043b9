/*
 * Renders a labelled text input and, for a secret one, a button that shows or hides what was
 * typed. The text itself stays with the caller, who passes `value` and `onChangeText` through to
 * the input; only the hiding is state here.
 */
import { useState } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { colors, fonts, radius, space, type } from '@/theme';

/**
 * The other props go to the `TextInput` after the defaults and override them. A caller that passes
 * `secureTextEntry` without `secret` therefore gets a field that stays masked and has no eye
 * button.
 */
type Props = TextInputProps & { label: string; wrong?: boolean; secret?: boolean };

/** A text field below its label. It has a border only while the input is wrong. */
export function PlainField({ label, wrong = false, secret = false, style, ...input }: Props) {
  // `secret` sets only the first value. If it changes later, the button appears or disappears, but
  // the masking stays as it was.
  const [hidden, setHidden] = useState(secret);
  return (
    <View style={styles.field}>
      <Text style={type.label}>{label}</Text>
      <View style={[styles.box, wrong && styles.wrong]}>
        <TextInput
          accessibilityLabel={label}
          placeholderTextColor={colors.textSoft}
          maxFontSizeMultiplier={1.3}
          secureTextEntry={hidden}
          style={[styles.text, style]}
          {...input}
        />
        {secret && (
          <IconButton
            icon={hidden ? 'eye-off-outline' : 'eye-outline'}
            label={hidden ? 'Show password' : 'Hide password'}
            onPress={() => setHidden(!hidden)}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The border is there from the start, only transparent, so marking the input as wrong moves
 * nothing. The text's height of 46 and the two borders of 1 add up to the 48 of the box.
 */
const styles = StyleSheet.create({
  field: { gap: space.s },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.field,
    backgroundColor: colors.line,
  },
  wrong: { borderColor: colors.error },
  text: {
    flex: 1,
    minWidth: 0,
    height: 46,
    paddingHorizontal: space.l,
    fontFamily: fonts.regular,
    fontSize: 16,
    color: colors.text,
    outlineWidth: 0,
  },
});
