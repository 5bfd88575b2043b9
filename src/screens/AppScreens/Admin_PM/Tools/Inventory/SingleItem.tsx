import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { getItemsStatus, nameParts } from '@/domain/material/inventory';
import { getLedger, type LedgerPart } from '@/domain/material/requests';
import type { InventoryEntry } from '@/domain/material/types';
import type { StaffRoutes } from '@/navigation/routes';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { latestFirst, type Loaded, useLoaded } from '@/services/loading';
import { card, colors, radius, space, touch, type } from '@/theme';
import { EntryCard } from './components/EntryCard';

const filters: { part: LedgerPart; label: string }[] = [
  { part: 'all', label: 'All Entries' },
  { part: 'received', label: 'Received' },
  { part: 'used', label: 'Used' },
];

/** Shows how much of one item was received and issued, with all entries of its ledger. */
export function SingleItem() {
  const { itemUid } = useRoute<RouteProp<StaffRoutes, 'SingleItem'>>().params;
  const all = useLoaded(itemUid, () => getLedger(itemUid, 'all'), latestFirst<InventoryEntry>, { atOnce: false });
  useReloadOnFocus(all);
  const [{ part, press }, setFilter] = useState<{ part: LedgerPart; press: number }>({ part: 'all', press: 0 });

  // Show "-" until the entries are loaded: their sums would be 0.
  const { netReceived, totalUsed } = all.data ? getItemsStatus(all.data) : { netReceived: '-', totalUsed: '-' };
  const itemsName = all.data?.find((entry) => entry.itemsName)?.itemsName;
  return (
    <Screen title={nameParts(itemsName).name || 'Material'}>
      <View style={styles.summary}>
        <Sum label="Net Received" value={netReceived} />
        <View style={styles.line} />
        <Sum label="Total Used" value={totalUsed} />
      </View>
      <View role="tablist" style={styles.filters}>
        {filters.map((filter) => {
          const selected = filter.part === part;
          return (
            <Pressable
              key={filter.part}
              accessibilityRole="tab"
              aria-selected={selected}
              style={[styles.filter, selected && styles.selected]}
              onPress={() => {
                setFilter({ part: filter.part, press: press + 1 });
                if (filter.part === 'all') void all.reload();
              }}
            >
              <FittedText maxFontSizeMultiplier={1.4} style={[type.label, styles.filterText, selected && styles.selectedText]}>{filter.label}</FittedText>
            </Pressable>
          );
        })}
      </View>
      <View style={styles.head}>
        <Text style={type.small}>Material Entries</Text>
        <Text style={type.small}>Quantity(numbers)</Text>
      </View>
      {part === 'all' ? <Entries list={all} /> : <PartOfLedger key={press} itemUid={itemUid} part={part} />}
    </Screen>
  );
}

const Sum = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.sum}>
    <Text style={type.small}>{label}</Text>
    <Text style={type.title}>{value}</Text>
  </View>
);

const PartOfLedger = ({ itemUid, part }: { itemUid: string; part: LedgerPart }) => (
  <Entries list={useLoaded(`${itemUid} ${part}`, () => getLedger(itemUid, part), latestFirst<InventoryEntry>)} />
);

const Entries = ({ list }: { list: Loaded<InventoryEntry[]> }) => (
  <LoadedList
    list={list}
    style={styles.list}
    empty={<EmptyState icon="package-variant-closed" title="No Data Found" />}
    drawRow={(entry) => <EntryCard entry={entry} />}
  />
);

const styles = StyleSheet.create({
  summary: {
    flexDirection: 'row',
    marginHorizontal: space.l,
    paddingVertical: space.m,
    ...card,
  },
  sum: { flex: 1, alignItems: 'center' },
  line: { width: 1, backgroundColor: colors.line },
  filters: { flexDirection: 'row', gap: space.s, padding: space.l, paddingBottom: space.s },
  filter: {
    flex: 1,
    minHeight: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.field,
  },
  selected: { borderColor: colors.primary },
  filterText: { color: '#454545', alignSelf: 'stretch', textAlign: 'center' },
  selectedText: { color: colors.primary },
  head: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: space.l, paddingVertical: space.s },
  list: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.xl },
});
