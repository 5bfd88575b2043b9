import { type ComponentProps, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SearchBar2 } from '@/components/fields/searchBars';
import { Icon } from '@/components/Icon';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import type { Loaded } from '@/services/loading';
import { holdsTrimmed } from '@/services/textFilter';
import { colors, radius, space, tones, type } from '@/theme';

type Row = { _id: string; name: string };

type Props = {
  title: string;
  /** The answer that led here. */
  answer: string;
  question: string;
  list: Loaded<Row[]>;
  /** In the order in which they were picked. */
  picked: Row[];
  setPicked: (picked: Row[]) => void;
  /** Picked rows have a ground of their own beside the tick. */
  highlights?: boolean;
  emptyText?: string;
} & ComponentProps<typeof StepFoot>;

const ROW = 52;

/** A step of a report in which some of many are ticked; a search drops no tick. */
export function PickStep({ title, answer, question, list, picked, setPicked, highlights = false, emptyText, ...ways }: Props) {
  const [wanted, setWanted] = useState('');
  const toggle = (row: Row) => {
    const others = picked.filter(({ _id }) => _id !== row._id);
    setPicked(others.length < picked.length ? others : [...picked, row]);
  };
  return (
    <Screen title={title}>
      <View style={styles.head}>
        <View style={styles.answer}>
          <Text style={styles.answerText}>{answer}</Text>
          <Icon name="check-circle" size={20} color={colors.success} />
        </View>
        <Text style={type.heading}>{question}</Text>
        <SearchBar2 placeholder="Search" searchFunction={setWanted} />
      </View>
      <View style={styles.list}>
        <LoadedList
          list={list}
          rows={list.data?.filter(({ name }) => holdsTrimmed(name, wanted))}
          rowHeight={ROW}
          loading={<LoadingSpinner />}
          empty={<Text style={styles.empty}>{emptyText}</Text>}
          drawRow={(row) => {
            const isPicked = picked.some(({ _id }) => _id === row._id);
            return (
              <Pressable
                accessibilityRole="checkbox"
                accessibilityLabel={row.name}
                aria-checked={isPicked}
                style={({ pressed }) => [styles.row, isPicked && highlights && styles.picked, pressed && styles.pressed]}
                onPress={() => toggle(row)}
              >
                <Text numberOfLines={1} style={styles.name}>
                  {row.name}
                </Text>
                {isPicked && <Icon name="check-circle" color={colors.success} />}
              </Pressable>
            );
          }}
        />
      </View>
      <StepFoot {...ways} />
    </Screen>
  );
}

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
  picked: { backgroundColor: tones.green.backgroundColor },
  pressed: { backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.xl },
});
