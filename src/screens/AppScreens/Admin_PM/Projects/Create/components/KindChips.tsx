import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors, radius, space, touch, type } from '@/theme';

type Props = { kind: 0 | 1; onPick: (kind: 0 | 1) => void };

/** Lets the user choose whether the client is a person or a company. */
export const KindChips = ({ kind, onPick }: Props) => (
  <View accessibilityRole="radiogroup" style={styles.row}>
    {(['Individual', 'Corporate'] as const).map((label, at) => {
      const selected = at === kind;
      return (
        <Pressable
          key={label}
          accessibilityRole="radio"
          accessibilityLabel={label}
          aria-checked={selected}
          style={[styles.chip, selected && styles.selected]}
          onPress={() => onPick(at as 0 | 1)}
        >
          <Text style={[styles.text, selected && styles.selectedText]}>{label}</Text>
        </Pressable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  chip: {
    minHeight: touch,
    justifyContent: 'center',
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  selected: { borderColor: colors.primaryLight },
  text: { ...type.label, color: colors.text },
  selectedText: { color: colors.primaryLight },
});
