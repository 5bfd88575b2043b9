import { type ComponentProps, type Ref, useEffect, useState } from 'react';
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
import { announceOnIphone } from '@/platform/announce';
import { plainDigits } from '@/services/inputChecks';
import { colors, fonts, radius, space, touch, type } from '@/theme';
import { useMissingMark } from './form';

type Props = {
  label: string;
  /** What screen readers say instead of the label, where several fields of a screen have the same one. */
  spoken?: string;
  value: string;
  onChangeText?: (text: string) => void;
  /** Draws the field red. */
  error?: boolean;
  /** Adds a red star to the label. */
  required?: boolean;
  /** The field is required and empty. The form marks it red when the user tries to go on. */
  missing?: boolean;
  /**
   * Shown under the field while it is red. At other times the line is empty but keeps its height, so that nothing below
   * moves.
   */
  message?: string;
  placeholder?: string;
  maxLength?: number;
  multiline?: boolean;
  /** The height of a field with several lines; further lines scroll. Without it the field grows with its text. */
  height?: number;
  /** Hides the text until the user presses the eye icon. */
  secret?: boolean;
  keyboardType?: KeyboardTypeOptions;
  editable?: boolean;
  /** `prefix` stands in the field before the text, `unit` after it. */
  prefix?: string;
  unit?: string;
  /** Makes the field part of the button around it, which opens a picker: the field only shows its value. */
  inButton?: boolean;
  /** Drawn at the right end. While the field is red, an alert icon replaces it. */
  icon?: IconName;
  /**
   * Whether the alert icon for an error replaces the eye icon of a `secret` field. By default it stands before the message.
   */
  alertHidesEye?: boolean;
  /** The colour of outline and text while the field isn't red. */
  color?: string;
  /** The outline's own colours, where they differ from `color`. */
  outline?: { color: string; focused: string };
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TextInputInstance>;
} & Pick<
  TextInputProps,
  'autoCapitalize' | 'autoComplete' | 'autoFocus' | 'onBlur' | 'onFocus' | 'onSubmitEditing' | 'returnKeyType' | 'testID'
>;

// An inline style, because in browsers the field's own style overrides one from the style sheet below.
const besideIcon = { paddingRight: 48 };

const shownOnly = { editable: false, tabIndex: -1 } as const;
// `aria-hidden` alone isn't enough: browsers would still treat the field as a second control within the button.
const partOfButton = { 'aria-hidden': true, inert: true, pointerEvents: 'none' } as const;

// Draws the app's own icons instead of those of React Native Paper, which screen readers read as pictures without a name.
const drawn = (name: IconName) => (look: { size: number; color: string }) => <Icon name={name} {...look} />;

const NUMBER_KEYS: readonly (KeyboardTypeOptions | undefined)[] = ['number-pad', 'numeric', 'decimal-pad', 'phone-pad'];

/** The `height` of a field with three lines. */
export const THREE_LINES = 92;

/** The app's outlined text field for forms. */
export function TextField(props: Props) {
  const { label, value, message, secret = false, alertHidesEye = false, color = colors.field, style, ref } = props;
  const { icon, outline, inButton = false, missing, required, prefix, unit, height, spoken, onChangeText, ...input } = props;
  const [hidden, setHidden] = useState(true);
  // What the user has typed, in the digits of their keyboard. Other digits in their place would move the cursor in browsers.
  const [typed, setTyped] = useState('');
  const hasNumberKeys = NUMBER_KEYS.includes(input.keyboardType);
  const { place, marked } = useMissingMark(label, missing);
  const error = props.error || marked;
  const ink = error ? colors.error : color;
  const alertInField = error && (!secret || alertHidesEye);
  const sign = alertInField ? 'alert-circle-outline' : icon;
  const right = sign ? undefined : secret ? (
    <TextInput.Icon
      icon={drawn(hidden ? 'eye-off' : 'eye')}
      accessibilityLabel={hidden ? `Show ${label.trim()}` : `Hide ${label.trim()}`}
      color={ink}
      style={styles.eye}
      onPress={() => setHidden(!hidden)}
    />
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
        // In larger text the label would be cut off where it lies on the border.
        maxFontSizeMultiplier={1.3}
        accessibilityLabel={spoken ?? label}
        value={hasNumberKeys && plainDigits(typed) === value ? typed : value}
        onChangeText={(text) => {
          if (hasNumberKeys) setTyped(text);
          onChangeText?.(hasNumberKeys ? plainDigits(text) : text);
        }}
        error={error}
        secureTextEntry={secret && hidden}
        textColor={ink}
        outlineColor={outline?.color ?? color}
        activeOutlineColor={outline?.focused}
        outlineStyle={styles.outline}
        contentStyle={[styles.text, sign && besideIcon, height !== undefined && { height, textAlignVertical: 'top' }]}
        style={[styles.field, props.editable === false && styles.readOnly]}
        left={prefix && <TextInput.Affix text={prefix} />}
        right={right}
      />
      {sign && (
        <View style={styles.icon}>
          <Icon name={sign} color={ink} />
        </View>
      )}
      {message !== undefined && <Message text={error ? message : ''} icon={!alertInField} />}
    </View>
  );
}

function Message({ text, icon }: { text: string; icon: boolean }) {
  useEffect(() => {
    if (text) announceOnIphone(text);
  }, [text]);
  return (
    <View style={styles.message} accessibilityLiveRegion="polite">
      {text !== '' && icon && <Icon name="alert-circle-outline" size={16} color={colors.error} />}
      <Text style={styles.messageText}>{text || ' '}</Text>
    </View>
  );
}

/**
 * React Native Paper draws this label twice. Screen readers already read the field's own label, and would say it three
 * times.
 */
const Label = ({ text, required }: { text: string; required?: boolean }) => (
  <Text aria-hidden>
    {text}
    {required && <Text style={styles.star}> *</Text>}
  </Text>
);

const styles = StyleSheet.create({
  outline: { borderRadius: radius.field },
  text: { fontFamily: fonts.regular },
  icon: { pointerEvents: 'none', position: 'absolute', top: 6, right: space.m, height: 50, justifyContent: 'center' },
  field: { backgroundColor: colors.white },
  eye: { width: touch, height: touch, margin: 0 },
  readOnly: { backgroundColor: colors.surface },
  message: { flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingTop: space.xs, paddingHorizontal: space.l },
  star: { color: colors.error },
  messageText: { ...type.small, flexShrink: 1, color: colors.error },
});
