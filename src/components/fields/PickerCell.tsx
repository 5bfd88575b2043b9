import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { accent } from '@/components/accent';
import { colors, radius, type } from '@/theme';

type Props = {
  text: string;
  label?: string;
  /** Whether the cell is picked; undefined for cells that open the next list, such as a month that opens its days. */
  selected?: boolean;
  today?: boolean;
  disabled?: boolean;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
};

/** One day, month, year, hour or minute in a picker. */
export function PickerCell({ text, label = text, selected, today = false, disabled = false, onPress, style }: Props) {
  const { ink, soft } = accent();
  return (
    <Pressable
      accessibilityRole={selected === undefined ? 'button' : 'radio'}
      accessibilityLabel={label}
      aria-checked={selected}
      disabled={disabled}
      style={({ pressed }) => [
        styles.cell,
        style,
        pressed && { backgroundColor: soft },
        today && [styles.today, { borderColor: ink }],
        selected && { backgroundColor: ink },
        disabled && styles.disabled,
      ]}
      onPress={onPress}
    >
      <Text style={[type.body, today && { color: ink }, selected && styles.selectedText]}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  today: { borderWidth: 1 },
  selectedText: { color: colors.white },
  disabled: { opacity: 0.3 },
});
