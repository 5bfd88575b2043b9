import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { colors, space, type } from '@/theme';

type Props = {
  icon: IconName;
  label: string;
  danger?: boolean;
  /** The option's request is running: a spinner replaces the icon, and presses are ignored. */
  busy?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** One action in a sheet that lists what the user can do. */
export const SheetOption = ({ icon, label, danger = false, busy = false, disabled = false, onPress }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-busy={busy}
    disabled={disabled}
    onPress={busy ? undefined : onPress}
    style={({ pressed }) => [styles.option, pressed && styles.pressed, disabled && styles.disabled]}
  >
    {busy ? (
      <ActivityIndicator size={24} color={colors.primary} />
    ) : (
      <Icon name={icon} color={danger ? colors.error : colors.textSoft} />
    )}
    <Text style={[type.body, danger && styles.danger]}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  option: { flexDirection: 'row', alignItems: 'center', gap: space.l, minHeight: 48, paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
  disabled: { opacity: 0.4 },
  danger: { color: colors.error },
});
