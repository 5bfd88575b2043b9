import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SearchBar2 } from '@/components/fields/searchBars';
import { Icon } from '@/components/Icon';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { toggled } from '@/services/lists';
import type { Loaded } from '@/services/loading';
import { containsTrimmedText } from '@/services/textFilter';
import { colors, radius, space, tagColors, type } from '@/theme';
import { StepFoot } from './StepFoot';

export type Row = { _id: string; name: string };

type Props = {
  title: string;
  /** The answer with which the user came to this step, repeated at the top. */
  answer?: string;
  question?: string;
  list: Loaded<Row[]>;
  /** The selected rows, in the order in which the user selected them. */
  picked: Row[];
  setPicked: (picked: Row[]) => void;
  /** The background of selected rows. */
  pickedColor?: string;
  emptyText?: string;
  /** Returns whether a name matches the search text. */
  finds?: typeof containsTrimmedText;
  /** Shown between the search field and the rows, whatever the user searches for. */
  above?: ReactNode;
  /** Whether the user can continue without selecting a row. */
  optional?: boolean;
  /** Called by the back buttons. Default: go back one screen. */
  onBack?: () => void;
  onNext: () => void;
};

const ROW = 52;

/** A step of a report in which the user selects some of many rows. A row stays selected while the search hides it. */
export function PickStep({ title, answer, question, list, picked, setPicked, pickedColor, ...props }: Props) {
  const { emptyText, finds = containsTrimmedText, above, optional = false, onNext } = props;
  const navigation = useNavigation();
  const onBack = props.onBack ?? (() => navigation.goBack());
  const [wanted, setWanted] = useState('');
  const toggle = (row: Row) => setPicked(toggled(picked, row, ({ _id }) => _id));
  return (
    <Screen title={title} onBack={onBack}>
      <View style={styles.head}>
        {answer !== undefined && (
          <View style={styles.answer}>
            <Text style={styles.answerText}>{answer}</Text>
            <Icon name="check-circle" size={20} color={colors.success} />
          </View>
        )}
        {question !== undefined && <Text style={type.heading}>{question}</Text>}
        <SearchBar2 placeholder="Search" searchFunction={setWanted} />
      </View>
      {above}
      <View style={styles.list}>
        <LoadedList
          list={list}
          rows={list.data?.filter(({ name }) => finds(name, wanted))}
          rowHeight={ROW}
          empty={<Text style={styles.empty}>{emptyText}</Text>}
          drawRow={(row) => (
            <PickRow
              name={row.name}
              picked={picked.some(({ _id }) => _id === row._id)}
              pickedColor={pickedColor}
              onPress={() => toggle(row)}
            />
          )}
        />
      </View>
      <StepFoot
        back={{ label: 'Previous', onPress: onBack }}
        next={{ label: 'Next', disabled: !optional && picked.length === 0, onPress: onNext }}
      />
    </Screen>
  );
}

type RowProps = { name: string; picked: boolean; pickedColor?: string; onPress: () => void };

export const PickRow = ({ name, picked, pickedColor = tagColors.green.backgroundColor, onPress }: RowProps) => (
  <Pressable
    accessibilityRole="checkbox"
    accessibilityLabel={name}
    aria-checked={picked}
    style={({ pressed }) => [styles.row, picked && { backgroundColor: pickedColor }, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
    {picked && <Icon name="check-circle" color={colors.success} />}
  </Pressable>
);

const styles = StyleSheet.create({
  head: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.m },
  answer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.m,
    borderRadius: radius.card,
    backgroundColor: colors.surface,
  },
  answerText: { ...type.body, flex: 1, color: colors.textSoft },
  list: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    height: ROW,
    paddingHorizontal: space.l,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  pressed: { backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.xl },
});
