import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { colors, radius, space, touch, type } from '@/theme';

type Props = {
  label: string;
  icon: IconName;
  iconColor?: string;
  /** Needed where the label shows a value: what the value is. */
  meaning?: string;
  busy?: boolean;
  disabled?: boolean;
  /** Where the row has no room for all labels, this one is cut. */
  yields?: boolean;
  onPress: () => void;
};

/** A small button of the task forms, several in a row. */
export const FormButton = ({ label, icon, iconColor = colors.text, meaning, busy = false, disabled = false, yields = false, onPress }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={meaning ? `${meaning}: ${label}` : label}
    aria-busy={busy}
    disabled={busy || disabled}
    style={({ pressed }) => [styles.button, yields && styles.yields, pressed && styles.pressed, disabled && styles.disabled]}
    onPress={onPress}
  >
    {busy ? <ActivityIndicator size={18} color={colors.primary} /> : <Icon name={icon} size={18} color={iconColor} />}
    <Text numberOfLines={1} style={styles.label}>
      {label}
    </Text>
  </Pressable>
);

export const FormRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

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
  yields: { flexShrink: 1000 },
  pressed: { backgroundColor: colors.selected },
  disabled: { backgroundColor: colors.quiet },
  label: { ...type.body, flexShrink: 1 },
});
