import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { SearchBar2 } from '@/components/fields/searchBars';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { EmptyState, LoadingSpinner } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useSheet } from '@/components/overlay/Sheet';
import { scaledLines } from '@/components/textScale';
import { getInventoryItems } from '@/domain/material/requests';
import type { InventoryItem } from '@/domain/material/types';
import { exactText } from '@/domain/money/decimal';
import type { ProjectTabProps } from '@/domain/projects/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { latestFirst, type Loaded, useLoaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { colors, space, touch, type } from '@/theme';
import { InventoryOptionsRbsheet } from './components/InventoryOptionsRbsheet';

/** Shows a project's stock: how much of each item was received, and how much is left. */
export function InventoryHome({ projectId, projectName, name = projectName }: ProjectTabProps) {
  const options = useSheet();
  const items = useLoaded(projectId, () => getInventoryItems(projectId), latestFirst<InventoryItem>, { atOnce: false });
  useReloadOnFocus(items);
  return (
    <View style={styles.page}>
      {items.loading ? <LoadingSpinner /> : <Items items={items} />}
      <AddButton label="Issue, receive or request material" onPress={options.open} />
      <InventoryOptionsRbsheet InventoryOptionsRbsheetRef={options} projId={projectId} projectName={name} />
    </View>
  );
}

function Items({ items }: { items: Loaded<InventoryItem[]> }) {
  const navigation = useStaffNavigation();
  const [typed, setTyped] = useState('');
  return (
    <>
      <View style={styles.search}>
        <SearchBar2 placeholder="Search material" searchFunction={setTyped} />
      </View>
      <View style={[styles.row, styles.head]}>
        <ColumnHeading style={[type.label, styles.name]}>Item</ColumnHeading>
        <ColumnHeading style={[type.label, styles.amount]}>Received</ColumnHeading>
        <ColumnHeading style={[type.label, styles.amount]}>Current Stock</ColumnHeading>
      </View>
      <LoadedList
        list={items}
        rows={items.data?.filter(({ itemsName }) => typed === '' || containsText(itemsName, typed))}
        keyOf={({ itemUid }) => itemUid}
        style={styles.list}
        empty={<EmptyState icon="package-variant-closed" title="No Data Found" />}
        drawRow={({ itemUid, itemsName, receivedQuantity, quantity }) => (
          <Pressable
            accessibilityRole="button"
            style={({ pressed }) => [styles.row, styles.item, pressed && styles.chosen]}
            onPress={() => navigation.navigate('SingleItem', { itemUid })}
          >
            <Text numberOfLines={scaledLines(2)} style={[type.body, styles.name]}>
              {itemsName}
            </Text>
            <Text numberOfLines={1} style={[type.body, styles.amount]}>
              {exactText(receivedQuantity)}
            </Text>
            <Text numberOfLines={1} style={[type.label, styles.amount]}>
              {exactText(quantity)}
            </Text>
          </Pressable>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  search: { paddingHorizontal: space.m, paddingVertical: space.s },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m },
  head: { minHeight: touch, backgroundColor: colors.quiet },
  item: { minHeight: 52, paddingVertical: space.xs, borderBottomWidth: 1, borderColor: colors.line },
  chosen: { backgroundColor: colors.selected },
  name: { width: '50%', paddingRight: space.s },
  amount: { width: '25%', textAlign: 'center' },
  list: { paddingBottom: ADD_BUTTON_PADDING },
});
