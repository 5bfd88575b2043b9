import { Pressable, StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors, space, touch, type } from '@/theme';

type Props = {
  label: string;
  checked: boolean;
  onPress: () => void;
  /** The label is cut off after this many lines. */
  lines?: number;
  /** Draws a circle instead of a square. */
  round?: boolean;
};

const square = { on: 'checkbox-marked', off: 'checkbox-blank-outline', offColor: colors.textSoft } as const;
const circle = { on: 'check-circle', off: 'checkbox-blank-circle-outline', offColor: colors.grey } as const;

export function Checkbox({ label, checked, onPress, lines, round = false }: Props) {
  const { on, off, offColor } = round ? circle : square;
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={checked}
      style={styles.row}
      onPress={onPress}
    >
      <Icon name={checked ? on : off} color={checked ? colors.primary : offColor} />
      <Text numberOfLines={lines} style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  label: { ...type.body, flexShrink: 1, minWidth: 0 },
});
