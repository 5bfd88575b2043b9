import { Platform, Pressable, ScrollView, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { scaledLines } from '@/components/textScale';
import { colors, radius, shadow, space, touch, type } from '@/theme';

type Props<Row> = {
  rows: readonly Row[];
  text: (row: Row) => string;
  onPick: (row: Row) => void;
  /** Whether a row is drawn faintly and can't be picked. */
  isDisabled?: (row: Row) => boolean;
  /** Adds a button that closes the list. */
  onClose?: () => void;
  height?: number;
};

/** A list of suggestions under the field in the same parent view. That view needs the style `raised`. */
export function Suggestions<Row>({ rows, text, onPick, isDisabled, onClose, height = 150 }: Props<Row>) {
  if (rows.length === 0) return null;
  return (
    <View style={dropdownStyles.list}>
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={{ maxHeight: height }}>
        {rows.map((row, at) => (
          <Pressable
            key={`${at} ${text(row)}`}
            accessibilityRole="button"
            disabled={isDisabled?.(row)}
            style={({ pressed }) => [styles.row, onClose && styles.besideClose, pressed && styles.pressed, isDisabled?.(row) && styles.off]}
            onPress={() => onPick(row)}
          >
            <Text numberOfLines={scaledLines(1)} style={type.body}>
              {text(row)}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
      {onClose && <IconButton icon="close" size={16} label="Close suggestions" onPress={onClose} style={styles.close} />}
    </View>
  );
}

/** Styles for any list that hangs under a field. */
export const dropdownStyles = StyleSheet.create({
  list: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    marginTop: space.xs,
    borderRadius: radius.field,
    backgroundColor: colors.white,
    boxShadow: shadow,
    // Higher than that of field labels, which is up to 3.
    zIndex: 10,
  },
});

/**
 * Style for each view around such a list, because browsers draw what follows the view over the list. Phones don't, and the style is
 * empty there: a `zIndex` on these views would keep Android from scrolling the list, and one that comes while the user types would
 * take the focus from the field.
 */
export const raised = (zIndex = 1): ViewStyle => Platform.select({ web: { zIndex }, default: {} });

const styles = StyleSheet.create({
  row: { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.l },
  besideClose: { paddingRight: touch },
  pressed: { backgroundColor: colors.selected },
  off: { opacity: 0.4 },
  close: { position: 'absolute', top: 0, right: 0 },
});
