import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { dropdownStyles } from '@/components/fields/Suggestions';
import { Picture } from '@/components/Picture';
import { colors, space, touch, type } from '@/theme';
import { type ImportEntry, type SourceKey, sources, textIn } from './imports';

type Props = {
  source: SourceKey;
  entries: ImportEntry[];
  typed: string;
  onPick: (entry: ImportEntry) => void;
  onImport: () => void;
  onClose: () => void;
};

const SHOWN = 2;

/** Suggestions below the field in which the user types: the first entries of a source, and a button that opens all. */
export function Offers({ source, entries, typed, onPick, onImport, onClose }: Props) {
  const { button, missing } = sources[source];
  if (entries.length === 0) {
    const { text, add } = missing(typed);
    return (
      <View style={dropdownStyles.list}>
        <Text style={styles.missing}>{text}</Text>
        <Button kind="text" icon="plus" label={add} onPress={onClose} />
      </View>
    );
  }
  return (
    <View style={dropdownStyles.list}>
      {entries.slice(0, SHOWN).map((entry) => (
        <Pressable
          key={entry.uuid}
          accessibilityRole="button"
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          onPress={() => onPick(entry)}
        >
          <Picture uri={entry.image} style={styles.picture} />
          <Text numberOfLines={2} style={styles.text}>
            {textIn(source, entry)}
          </Text>
        </Pressable>
      ))}
      <Button kind="text" icon="import" label={button} onPress={onImport} />
    </View>
  );
}

const styles = StyleSheet.create({
  missing: { ...type.body, padding: space.m, paddingBottom: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch + space.s, paddingHorizontal: space.s },
  pressed: { backgroundColor: colors.selected },
  picture: { width: 36, height: 36, borderRadius: 4 },
  text: { ...type.body, flex: 1 },
});
