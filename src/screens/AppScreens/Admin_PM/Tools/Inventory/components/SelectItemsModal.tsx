import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SearchBar2 } from '@/components/fields/searchBars';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { FullPage } from '@/components/overlay/FullPage';
import { Screen } from '@/components/Screen';
import type { ItemToIssue } from '@/domain/material/inventory';
import { stockOf } from '@/domain/material/quantities';
import { getInventoryItems } from '@/domain/material/requests';
import type { InventoryItem } from '@/domain/material/types';
import { exactText } from '@/domain/money/decimal';
import { toggled } from '@/services/lists';
import { listOf, useLoaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { colors, radius, space, touch, type } from '@/theme';

type Props = {
  isSelectItemsModalVisible: boolean;
  setIsSelectItemsModalVisible: (visible: boolean) => void;
  projId: string;
  /** The items already in the form. They open ticked and keep their quantities. */
  selectedMaterialItems: ItemToIssue[];
  setSelectedMaterialItems: (items: ItemToIssue[]) => void;
};

/** Lets the user tick the items to issue from a project's stock. */
export const SelectItemsModal = ({ isSelectItemsModalVisible: visible, ...props }: Props) => (
  <FullPage visible={visible} onDismiss={() => props.setIsSelectItemsModalVisible(false)}>
    <Page {...props} />
  </FullPage>
);

function Page({ projId, selectedMaterialItems, ...calls }: Omit<Props, 'isSelectItemsModalVisible'>) {
  const items = useLoaded(projId, () => getInventoryItems(projId), listOf<InventoryItem>);
  const [typed, setTyped] = useState('');
  const [ticked, setTicked] = useState(selectedMaterialItems);
  const close = () => calls.setIsSelectItemsModalVisible(false);

  const toggle = (item: InventoryItem) =>
    setTicked((before) => toggled(before, { ...item, QuantityToIssue: '' }, ({ itemUid }) => itemUid));
  const next = () => {
    // Give the form the stock that was just loaded: its own may be outdated.
    calls.setSelectedMaterialItems(
      ticked.map((item) => ({ ...item, ...items.data?.find(({ itemUid }) => itemUid === item.itemUid) })),
    );
    close();
  };
  return (
    <Screen
      title="Select items"
      onBack={close}
      right={<Button label="Next" disabled={ticked.length === 0} style={styles.next} onPress={next} />}
    >
      <View style={styles.search}>
        <SearchBar2 placeholder="Search material" searchFunction={setTyped} />
      </View>
      <View style={[styles.row, styles.head]}>
        <Text style={[type.label, styles.name]}>Item and Desc.</Text>
        <Text style={[type.label, styles.amount]}>Qty</Text>
        <Text style={[type.label, styles.amount]}>PO Qty</Text>
      </View>
      <LoadedList
        list={items}
        rows={items.data?.filter(({ itemsName }) => typed === '' || containsText(itemsName, typed))}
        keyOf={({ itemUid }) => itemUid}
        empty={<EmptyState icon="package-variant-closed" title="No Data Found" />}
        drawRow={(item) => {
          const isTicked = ticked.some(({ itemUid }) => itemUid === item.itemUid);
          return (
            <View style={[styles.row, styles.item]}>
              <Pressable
                accessibilityRole="checkbox"
                accessibilityLabel={item.itemsName}
                aria-checked={isTicked}
                style={styles.box}
                onPress={() => toggle(item)}
              >
                <Icon name={isTicked ? 'checkbox-marked' : 'checkbox-blank-outline'} color={colors.primary} />
              </Pressable>
              <Text style={[type.body, styles.name]}>{item.itemsName}</Text>
              <Text style={[type.label, styles.amount]}>{exactText(stockOf(item))}</Text>
              <Text style={[type.body, styles.amount]}>{exactText(item.orderedQuantity ?? item.quantity)}</Text>
            </View>
          );
        }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  next: { minHeight: touch, marginRight: space.m, borderRadius: radius.pill },
  search: { paddingHorizontal: space.l, paddingVertical: space.m },
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: space.l },
  head: { minHeight: touch, paddingLeft: space.l, backgroundColor: colors.quiet },
  item: { minHeight: 52, borderBottomWidth: 1, borderColor: colors.line },
  box: { width: 52, minHeight: 52, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, minWidth: 0, paddingVertical: space.s },
  amount: { width: 64, textAlign: 'right' },
});
