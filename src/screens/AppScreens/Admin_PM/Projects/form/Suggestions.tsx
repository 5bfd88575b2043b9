import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import { colors, radius, shadow, space, touch, type } from '@/theme';

type Props<Row> = { rows: readonly Row[]; text: (row: Row) => string; onPick: (row: Row) => void };

/** Hangs under the field in the same view, which must lie over what follows it. */
export function Suggestions<Row>({ rows, text, onPick }: Props<Row>) {
  if (rows.length === 0) return null;
  return (
    <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.list}>
      {rows.map((row) => (
        <Pressable
          key={text(row)}
          accessibilityRole="button"
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          onPress={() => onPick(row)}
        >
          <Text numberOfLines={1} style={type.body}>
            {text(row)}
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    maxHeight: 150,
    marginTop: space.xs,
    borderRadius: radius.field,
    backgroundColor: colors.white,
    boxShadow: shadow,
  },
  row: { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
});
