import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { accent } from '@/components/accent';
import { Icon, type IconName } from '@/components/Icon';
import { isLargeText, scaledLabelLines } from '@/components/textScale';
import { colors, radius, space, type } from '@/theme';

type Kind = 'filled' | 'outlined' | 'text' | 'danger';

type Props = {
  label: string;
  /** What screen readers say, where several buttons of a screen have the same label: the label, and what the button is for. */
  spoken?: string;
  onPress: () => void;
  /** The button's request is running: a spinner replaces the icon, or covers the label, and presses are ignored. */
  busy?: boolean;
  disabled?: boolean;
  kind?: Kind;
  icon?: IconName;
  style?: StyleProp<ViewStyle>;
};

const isFull = (kind: Kind) => kind === 'filled' || kind === 'danger';

export function Button({ label, spoken, onPress, busy = false, disabled = false, kind = 'filled', icon, style }: Props) {
  const off = disabled && isFull(kind);
  const ink = off ? colors.textFaint : isFull(kind) ? colors.white : accent().label;
  const bare = icon === undefined;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={spoken ?? label}
      aria-busy={busy}
      disabled={disabled}
      onPress={busy ? undefined : onPress}
      style={({ pressed }) => [styles.button, styles[kind], kind === 'filled' && { backgroundColor: accent().ink }, pressed && styles.pressed, disabled && (off ? styles.off : styles.disabled), style]}
    >
      {busy && <ActivityIndicator size={20} color={ink} style={bare && styles.over} />}
      {!busy && !bare && <Icon name={icon} size={20} color={ink} />}
      <Text numberOfLines={scaledLabelLines(label)} maxFontSizeMultiplier={1.7} style={[styles.label, { color: ink }, busy && bare && styles.hidden]}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    paddingHorizontal: isLargeText() ? space.s : space.l,
    paddingVertical: isLargeText() ? space.xs : 0,
    borderRadius: radius.field,
  },
  filled: {},
  outlined: { borderWidth: 1, borderColor: colors.outline },
  text: {},
  danger: { backgroundColor: colors.error },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.4 },
  // A disabled button with a background turns grey instead of faint: its label stays readable in the sun.
  off: { backgroundColor: colors.line },
  label: { ...type.label, flexShrink: 1, textAlign: 'center' },
  // The spinner lies over the hidden label, so that the button keeps its width.
  over: { position: 'absolute' },
  hidden: { opacity: 0 },
});
