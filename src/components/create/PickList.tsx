import { Pressable, StyleSheet, Text } from 'react-native';
import { LoadedList } from '@/components/lists/LoadedList';
import { scaledLines } from '@/components/textScale';
import type { Loaded } from '@/services/loading';
import { colors, space, type } from '@/theme';

type Props<Row> = {
  list: Loaded<Row[]>;
  shows: (row: Row) => boolean;
  text: (row: Row) => string;
  onPick: (row: Row) => void;
  emptyText?: string;
  /** Draws a row faintly when it is chosen already. */
  isChosen?: (row: Row) => boolean;
};

export const PickList = <Row,>({ list, shows, text, onPick, emptyText, isChosen }: Props<Row>) => (
  <LoadedList
    list={list}
    rows={list.data?.filter(shows)}
    style={styles.list}
    empty={<Text style={styles.empty}>{emptyText}</Text>}
    drawRow={(row) => (
      <Pressable
        accessibilityRole="button"
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        onPress={() => onPick(row)}
      >
        <Text numberOfLines={scaledLines(1)} style={[type.body, isChosen?.(row) && styles.chosen]}>
          {text(row)}
        </Text>
      </Pressable>
    )}
  />
);

const styles = StyleSheet.create({
  list: { paddingBottom: space.l },
  row: { minHeight: 52, justifyContent: 'center', paddingHorizontal: space.l, borderBottomWidth: 1, borderColor: colors.line },
  chosen: { opacity: 0.5 },
  pressed: { backgroundColor: colors.selected },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.xl },
});
