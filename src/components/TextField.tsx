import { type Ref, useState } from 'react';
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  type TextInput as NativeInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { TextInput } from 'react-native-paper';
import type { IconName } from '@/components/Icon';
import { colors, fonts, radius, space, type } from '@/theme';

type Props = {
  label: string;
  value: string;
  onChangeText?: (text: string) => void;
  /** Turns the field red. */
  error?: boolean;
  /** Shows under the field while it is red; its line keeps its place. */
  message?: string;
  placeholder?: string;
  maxLength?: number;
  multiline?: boolean;
  /** Hides what is typed behind an eye to toggle it. */
  secret?: boolean;
  keyboardType?: KeyboardTypeOptions;
  editable?: boolean;
  /** An icon at the right end, with what a press on it does. */
  icon?: IconName;
  iconLabel?: string;
  onIconPress?: () => void;
  /** Outline and text while the field isn't red. */
  color?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<NativeInput>;
} & Pick<
  TextInputProps,
  'autoCapitalize' | 'autoComplete' | 'autoFocus' | 'onBlur' | 'onFocus' | 'onSubmitEditing' | 'returnKeyType' | 'testID'
>;

export function TextField(props: Props) {
  const { label, value, error = false, message, secret = false, icon, color = colors.textSoft, style, ref, ...rest } = props;
  const { iconLabel, onIconPress, ...input } = rest;
  const [hidden, setHidden] = useState(true);
  const ink = error ? colors.error : color;
  const right = secret ? (
    <TextInput.Icon
      icon={hidden ? 'eye-off' : 'eye'}
      accessibilityLabel={hidden ? 'Show password' : 'Hide password'}
      color={ink}
      onPress={() => setHidden(!hidden)}
    />
  ) : error ? (
    <TextInput.Icon icon="alert-circle-outline" color={ink} />
  ) : icon ? (
    <TextInput.Icon icon={icon} accessibilityLabel={iconLabel} color={ink} onPress={onIconPress} />
  ) : undefined;
  return (
    <View style={style}>
      <TextInput
        {...input}
        ref={ref as never}
        mode="outlined"
        label={label}
        accessibilityLabel={label}
        value={value}
        error={error}
        secureTextEntry={secret && hidden}
        textColor={ink}
        outlineColor={color}
        outlineStyle={styles.outline}
        contentStyle={styles.text}
        right={right}
      />
      {message !== undefined && <Text style={styles.message}>{error ? message : ' '}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  outline: { borderRadius: radius.field },
  text: { fontFamily: fonts.regular },
  message: { ...type.small, color: colors.error, paddingTop: space.xs, paddingHorizontal: space.xs },
});
