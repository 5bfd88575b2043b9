import { type ReactElement, useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { SearchField } from '@/components/fields/SearchField';
import { Dialog } from '@/components/overlay/Dialog';
import { containsText } from '@/services/textFilter';
import { colors, fonts, space, touch, type } from '@/theme';

type Props<Row> = {
  show: boolean;
  setShow: (show: boolean) => void;
  arr: readonly Row[];
  /** The field of a row that holds its text. */
  label: keyof Row & string;
  handleSelect: (row: Row) => void;
  title?: string;
  /** Shown instead of "No … Found", for example while the rows load. */
  missing?: ReactElement;
};

type Look = { height: number; emptyText: string; search?: boolean };

function Picker<Row extends object>({ height, ...props }: Props<Row> & Look) {
  const { show, setShow, title } = props;
  return (
    <Dialog visible={show} onDismiss={() => setShow(false)} style={[styles.card, { height }]}>
      <Text accessibilityRole="header" style={styles.title}>
        {title || 'Select'}
      </Text>
      <Rows {...props} />
    </Dialog>
  );
}

/** Mounted only while the picker is open, so that each opening starts with all rows and an empty search. */
function Rows<Row extends object>({ setShow, arr, label, handleSelect, missing, emptyText, search }: Omit<Props<Row> & Look, 'height'>) {
  const [offered] = useState(arr);
  const [typed, setTyped] = useState('');
  const textOf = (row: Row) => String(row[label] ?? '');
  const shown = offered.filter((row) => containsText(textOf(row), typed));
  return (
    <>
      {search && (
        <SearchField
          placeholder="Search Here"
          placeholderTextColor={colors.grey}
          style={styles.search}
          value={typed}
          onChangeText={setTyped}
        />
      )}
      <FlatList
        data={shown}
        keyExtractor={(_, at) => String(at)}
        keyboardShouldPersistTaps="handled"
        ItemSeparatorComponent={Line}
        ListEmptyComponent={missing ?? <Text style={styles.empty}>{emptyText}</Text>}
        renderItem={({ item }) => (
          <Pressable
            accessibilityRole="button"
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            onPress={() => {
              handleSelect(item);
              setShow(false);
            }}
          >
            <Text style={styles.text}>{textOf(item)}</Text>
          </Pressable>
        )}
      />
    </>
  );
}

const Line = () => <View style={styles.line} />;

/** A dialog in which the user picks one of many records. Has a search. */
export default function Dropdown<Row extends object>(props: Props<Row> & { search?: boolean }) {
  return <Picker {...props} height={400} emptyText="No Projects Found" search />;
}

/** A smaller dialog for a few options, without a search. */
export function Dropdown2<Row extends object>(props: Props<Row>) {
  return <Picker {...props} height={200} emptyText="No Option Found" />;
}

const styles = StyleSheet.create({
  card: { padding: 0, borderRadius: 4, overflow: 'hidden' },
  title: {
    paddingVertical: space.m,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
    fontFamily: fonts.bold,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: colors.grey,
  },
  search: { height: 45, flexShrink: 0, margin: space.m, borderColor: colors.lightGrey },
  row: { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.l, paddingVertical: space.s },
  pressed: { backgroundColor: colors.selected },
  text: { ...type.body, color: colors.black },
  line: { height: 1, backgroundColor: colors.line },
  empty: { padding: space.xl, fontFamily: fonts.bold, fontSize: 14, textAlign: 'center', color: colors.grey },
});
