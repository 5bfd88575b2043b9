import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { BorderLabel } from '@/components/fields/BorderLabel';
import { useMissingMark } from '@/components/fields/form';
import { Icon, type IconName } from '@/components/Icon';
import { isLargeText, scaledLabelLines, wrapIfLargeText } from '@/components/textScale';
import { colors, fonts, radius, space, touch, type } from '@/theme';

type Props = {
  label: string;
  icon: IconName;
  iconColor?: string;
  /** Needed where the label shows a value: what the value is. It lies on the border. */
  meaning?: string;
  /** Nothing is chosen yet though the form needs it. */
  missing?: boolean;
  busy?: boolean;
  disabled?: boolean;
  /** Where the row has no room for all labels, this one is cut. */
  yields?: boolean;
  onPress: () => void;
};

/** A small button of the task forms, several in a row. */
export function FormButton({ label, icon, meaning, missing, busy = false, disabled = false, yields = false, onPress, ...look }: Props) {
  const { place, marked } = useMissingMark(meaning ?? label, missing);
  const color = marked ? colors.error : (look.iconColor ?? colors.text);
  return (
    <Pressable
      ref={place}
      accessibilityRole="button"
      accessibilityLabel={meaning ? `${meaning}: ${label}` : label}
      aria-busy={busy}
      disabled={busy || disabled}
      style={({ pressed }) => [
        styles.button,
        Boolean(meaning) && styles.captioned,
        yields && styles.yields,
        pressed && styles.pressed,
        disabled && styles.disabled,
        marked && styles.marked,
      ]}
      onPress={onPress}
    >
      {busy ? <ActivityIndicator size={18} color={colors.primary} /> : <Icon name={icon} size={18} color={color} />}
      <Text numberOfLines={scaledLabelLines(label)} style={[styles.label, marked && styles.markedLabel]}>
        {label}
      </Text>
      {Boolean(meaning) && <BorderLabel text={meaning!} style={styles.meaning} />}
    </Pressable>
  );
}

export const FormRow = ({ children }: { children: ReactNode }) => <View style={[styles.row, wrapIfLargeText()]}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  button: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    paddingHorizontal: space.xs,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    backgroundColor: colors.white,
  },
  // In large writing the caption reaches down to the label.
  captioned: { paddingTop: isLargeText() ? space.m : 0 },
  // So much more than the others that not a hair of their labels goes.
  yields: { flexShrink: 1_000_000 },
  pressed: { backgroundColor: colors.selected },
  disabled: { backgroundColor: colors.quiet },
  marked: { borderColor: colors.error },
  label: { ...type.body, flexShrink: 1 },
  markedLabel: { color: colors.error },
  meaning: { left: space.s, fontFamily: fonts.regular, backgroundColor: colors.white },
});
