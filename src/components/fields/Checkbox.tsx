import { Pressable, StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors, space, touch, type } from '@/theme';

type Props = {
  label: string;
  checked: boolean;
  onPress: () => void;
  /** The label is cut off after this many lines. */
  lines?: number;
};

export const Checkbox = ({ label, checked, onPress, lines }: Props) => (
  <Pressable
    accessibilityRole="checkbox"
    accessibilityLabel={label}
    aria-checked={checked}
    style={styles.row}
    onPress={onPress}
  >
    <Icon name={checked ? 'checkbox-marked' : 'checkbox-blank-outline'} color={checked ? colors.primary : colors.textSoft} />
    <Text numberOfLines={lines} style={styles.label}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  label: { ...type.body, flexShrink: 1 },
});
