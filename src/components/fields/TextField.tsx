import { type ComponentProps, type Ref, useState } from 'react';
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { TextInput } from 'react-native-paper';
import { Icon, type IconName } from '@/components/Icon';
import { colors, fonts, radius, space, touch, type } from '@/theme';
import { useMissingMark } from './form';

type Props = {
  label: string;
  value: string;
  onChangeText?: (text: string) => void;
  /** Turns the field red. */
  error?: boolean;
  /** Its label ends in a red star. */
  required?: boolean;
  /** Empty though it is needed: its form marks it when somebody wants to go on. */
  missing?: boolean;
  /** Shows under the field while it is red; its line keeps its place. */
  message?: string;
  placeholder?: string;
  maxLength?: number;
  multiline?: boolean;
  /** Of several lines; further ones scroll. Without it the field grows. */
  height?: number;
  /** Hides what is typed until its eye is pressed. */
  secret?: boolean;
  keyboardType?: KeyboardTypeOptions;
  editable?: boolean;
  /** Stands in the field before the text, or after it. */
  prefix?: string;
  unit?: string;
  /** Only shows its value: the button around it opens a picker. */
  inButton?: boolean;
  /** At the right end; a red field shows an alert there. */
  icon?: IconName;
  iconLabel?: string;
  onIconPress?: () => void;
  /** In a red secret field: the alert takes the eye's place, not the message line's start. */
  alertHidesEye?: boolean;
  /** Outline and text while the field isn't red. */
  color?: string;
  /** Where the outline has colours of its own. */
  outline?: { color: string; focused: string };
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TextInputInstance>;
} & Pick<
  TextInputProps,
  'autoCapitalize' | 'autoComplete' | 'autoFocus' | 'onBlur' | 'onFocus' | 'onSubmitEditing' | 'returnKeyType' | 'testID'
>;

// In browsers a style of the sheet below would lose against the field’s own.
const besideIcon = { paddingRight: 48 };

const shownOnly = { editable: false, tabIndex: -1 } as const;
// Browsers would take a field that is only hidden for a second control.
const partOfButton = { 'aria-hidden': true, inert: true, pointerEvents: 'none' } as const;

/** A `height`. */
export const THREE_LINES = 92;

/** The outlined field of forms. */
export function TextField(props: Props) {
  const { label, value, message, secret = false, alertHidesEye = false, color = colors.field, style, ref } = props;
  const { icon, iconLabel, onIconPress, outline, inButton = false, missing, required, prefix, unit, height, ...input } = props;
  const [hidden, setHidden] = useState(true);
  const { place, marked } = useMissingMark(label, missing);
  const error = props.error || marked;
  const ink = error ? colors.error : color;
  const alertInField = error && (!secret || alertHidesEye);
  const shownIcon = alertInField ? 'alert-circle-outline' : icon;
  const right = inButton ? undefined : alertInField ? (
    <TextInput.Icon icon="alert-circle-outline" color={ink} accessible={false} />
  ) : secret ? (
    <TextInput.Icon
      icon={hidden ? 'eye-off' : 'eye'}
      accessibilityLabel={hidden ? `Show ${label.trim()}` : `Hide ${label.trim()}`}
      color={ink}
      style={styles.eye}
      onPress={() => setHidden(!hidden)}
    />
  ) : icon ? (
    <TextInput.Icon icon={icon} accessibilityLabel={iconLabel} color={ink} onPress={onIconPress} />
  ) : unit ? (
    <TextInput.Affix text={unit} />
  ) : undefined;
  return (
    <View ref={place} style={style} {...(inButton && partOfButton)}>
      <TextInput
        {...input}
        {...(inButton && shownOnly)}
        label={<Label text={label} required={required} />}
        aria-invalid={error}
        ref={ref as ComponentProps<typeof TextInput>['ref']}
        mode="outlined"
        // Its label would be cut where it lies on the border.
        maxFontSizeMultiplier={1.3}
        accessibilityLabel={label}
        value={value}
        error={error}
        secureTextEntry={secret && hidden}
        textColor={ink}
        outlineColor={outline?.color ?? color}
        activeOutlineColor={outline?.focused}
        outlineStyle={styles.outline}
        contentStyle={[styles.text, inButton && shownIcon && besideIcon, height !== undefined && { height, textAlignVertical: 'top' }]}
        style={[styles.field, props.editable === false && styles.readOnly]}
        left={prefix && <TextInput.Affix text={prefix} />}
        right={right}
      />
      {inButton && shownIcon && (
        <View style={styles.icon}>
          <Icon name={shownIcon} color={ink} />
        </View>
      )}
      {message !== undefined && (
        <View style={styles.message} accessibilityLiveRegion="polite">
          {error && !alertInField && <Icon name="alert-circle-outline" size={16} color={colors.error} />}
          <Text style={styles.messageText}>{error ? message : ' '}</Text>
        </View>
      )}
    </View>
  );
}

/** The package draws it twice beside the field. Screen readers take it from the field itself, and would say it three times. */
const Label = ({ text, required }: { text: string; required?: boolean }) => (
  <Text aria-hidden>
    {text}
    {required && <Text style={styles.star}> *</Text>}
  </Text>
);

const styles = StyleSheet.create({
  outline: { borderRadius: radius.field },
  text: { fontFamily: fonts.regular },
  icon: { position: 'absolute', top: 6, right: space.m, height: 50, justifyContent: 'center' },
  field: { backgroundColor: colors.white },
  eye: { width: touch, height: touch, margin: 0 },
  readOnly: { backgroundColor: colors.surface },
  message: { flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingTop: space.xs, paddingHorizontal: space.l },
  star: { color: colors.error },
  messageText: { ...type.small, flexShrink: 1, color: colors.error },
});
