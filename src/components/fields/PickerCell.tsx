import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { colors, radius, type } from '@/theme';

type Props = {
  text: string;
  label?: string;
  /** Of cells that are picked, not of those that lead on. */
  selected?: boolean;
  today?: boolean;
  disabled?: boolean;
  onPress: () => void;
  /** Its size. */
  style: StyleProp<ViewStyle>;
};

/** A day, month, year, hour or minute to pick. */
export function PickerCell({ text, label = text, selected, today = false, disabled = false, onPress, style }: Props) {
  return (
    <Pressable
      accessibilityRole={selected === undefined ? 'button' : 'radio'}
      accessibilityLabel={label}
      aria-checked={selected}
      disabled={disabled}
      style={({ pressed }) => [
        styles.cell,
        style,
        pressed && styles.pressed,
        today && styles.today,
        selected && styles.selected,
        disabled && styles.disabled,
      ]}
      onPress={onPress}
    >
      <Text style={[type.body, today && styles.todayText, selected && styles.selectedText]}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  pressed: { backgroundColor: colors.selected },
  today: { borderWidth: 1, borderColor: colors.primary },
  todayText: { color: colors.primary },
  selected: { backgroundColor: colors.primary },
  selectedText: { color: colors.white },
  disabled: { opacity: 0.3 },
});
