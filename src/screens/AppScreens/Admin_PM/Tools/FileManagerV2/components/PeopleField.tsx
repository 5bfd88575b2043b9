import { type Dispatch, type ReactNode, type SetStateAction, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchPicker } from '@/components/create/SearchPicker';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { WatcherNameCard } from '@/components/SelectFiles';
import type { FilePerson } from '@/domain/drawings/types';
import type { Loaded } from '@/services/loading';
import { space } from '@/theme';
import { FormField } from './FormField';

type People = ReturnType<typeof usePeople>;

/** Holds the people that the user has chosen, and those who can still be chosen. */
export function usePeople(
  offered: Loaded<FilePerson[]>,
  [chosen, setChosen]: readonly [FilePerson[], Dispatch<SetStateAction<FilePerson[]>>],
) {
  // Offer removed people first: the user may have removed them by mistake.
  const [removed, setRemoved] = useState<FilePerson[]>([]);
  const isNotIn = (people: FilePerson[]) => (person: FilePerson) => people.every(({ _id }) => _id !== person._id);
  const rest = offered.data && [...removed, ...offered.data.filter(isNotIn(removed))].filter(isNotIn(chosen));
  return {
    chosen,
    ids: chosen.map(({ _id }) => _id),
    offered,
    rest: { ...offered, data: rest },
    add: (person: FilePerson) => setChosen((before) => [...before.filter(isNotIn([person])), person]),
    choose: (person: FilePerson) => setChosen([person]),
    remove: (gone: FilePerson[]) => {
      setChosen((before) => before.filter(isNotIn(gone)));
      setRemoved((before) => [...gone, ...before.filter(isNotIn(gone))]);
    },
  };
}

type Props = {
  label: string;
  people: People;
  /** How many people can be chosen at most. */
  most?: number;
  /** Only one person can be chosen, whose name the field shows. The next choice replaces them. */
  single?: boolean;
  missing?: boolean;
  drawChip?: (person: FilePerson, at: number, remove: () => void) => ReactNode;
};

/** A form field in which the user chooses people of a project. Those chosen are listed below it. */
export function PeopleField({ label, people, most = Infinity, single = false, missing, drawChip = drawName }: Props) {
  const { chosen, remove } = people;
  const list = single ? people.offered : people.rest;
  const sheet = useSheet();
  const open = () => {
    if (chosen.length >= most) return;
    if (list.failed) void list.reload();
    sheet.open();
  };
  return (
    <View style={styles.field}>
      <FormField label={label} value={single ? (chosen[0]?.fullName ?? '') : ''} placeholder="Select" editable={false} missing={missing} onPressIn={open} />
      {!single && chosen.length > 0 && (
        <View style={styles.chips}>{chosen.map((person, at) => drawChip(person, at, () => remove([person])))}</View>
      )}
      <Sheet control={sheet} height={440}>
        <SearchPicker
          title={label}
          emptyText="Nobody to choose"
          list={list}
          text={({ fullName }) => fullName}
          onPick={(person) => {
            if (single) people.choose(person);
            else people.add(person);
            sheet.close();
          }}
        />
      </Sheet>
    </View>
  );
}

const drawName: NonNullable<Props['drawChip']> = (person, _, remove) => <WatcherNameCard key={person._id} data={person} removeWatcher={remove} />;

const styles = StyleSheet.create({
  field: { gap: space.s },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
});
