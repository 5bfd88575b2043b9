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
  /** The name of the field, shown on the button's border. Needed if `label` shows the selected value. */
  meaning?: string;
  /** The form needs a choice here, and the user has made none yet. */
  missing?: boolean;
  busy?: boolean;
  disabled?: boolean;
  /** If the row is too narrow for all its labels, this button's label is cut. */
  shrinksFirst?: boolean;
  onPress: () => void;
};

/** A small button in a task form. Several of them share a row. */
export function FormButton({ label, icon, meaning, missing, busy = false, disabled = false, shrinksFirst = false, onPress, ...look }: Props) {
  const { place, marked } = useMissingMark(meaning ?? label, missing);
  const color = marked ? colors.error : (look.iconColor ?? colors.text);
  return (
    <Pressable
      ref={place}
      accessibilityRole="button"
      accessibilityLabel={meaning ? `${meaning}: ${label}` : label}
      aria-busy={busy}
      disabled={disabled}
      style={({ pressed }) => [
        styles.button,
        Boolean(meaning) && styles.captioned,
        shrinksFirst && styles.shrinksFirst,
        pressed && styles.pressed,
        disabled && styles.disabled,
        marked && styles.marked,
      ]}
      onPress={busy ? undefined : onPress}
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
    gap: isLargeText() ? space.s : space.xs,
    paddingHorizontal: space.xs,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    backgroundColor: colors.white,
  },
  // With large text the caption on the border would otherwise overlap the label.
  captioned: { paddingTop: isLargeText() ? space.m : 0 },
  // Shrinks so much more than the other buttons that their labels are never cut.
  shrinksFirst: { flexShrink: 1_000_000 },
  pressed: { backgroundColor: colors.selected },
  disabled: { backgroundColor: colors.quiet },
  marked: { borderColor: colors.error },
  label: { ...type.body, flexShrink: 1 },
  markedLabel: { color: colors.error },
  meaning: { left: space.s, fontFamily: fonts.regular, backgroundColor: colors.white },
});
