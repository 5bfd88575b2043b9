import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import type { UpdateItem } from '@/domain/material/draft';
import type { BomPart, ItemMasterEntry, MaterialRequestQuotationItem } from '@/domain/material/types';
import { exactText } from '@/domain/money/decimal';
import { space, type } from '@/theme';
import { ItemTitle } from './ItemTitle';
import { Headings, MaterialItem, MaterialItem2Bom, MaterialItem3 } from './MaterialRows';

type Props = {
  item: MaterialRequestQuotationItem;
  index: number;
  delFromQuotationItem: (index: number) => void;
  getOrderHistory: (itemUid: string) => void;
  modifyNoOfFromQuotationItem: (add: boolean, itemIndex: number, lineIndex?: number) => void;
  updateDataOfItemOnMainPage: UpdateItem;
  itemMasterItems: readonly ItemMasterEntry[];
};

/** A work order's item in the request, with the quantities to request. */
export function FinalItemComponent({ item, index, ...calls }: Props) {
  const { updateDataOfItemOnMainPage: updateDataOfItem, modifyNoOfFromQuotationItem, itemMasterItems } = calls;
  const { itemUid = '', quantity, unit = '', part, isBOM } = item;
  return (
    <>
      <View style={styles.row}>
        <ItemTitle item={item} />
        <IconButton icon="delete-outline" label="Delete item" onPress={() => calls.delFromQuotationItem(index)} />
      </View>
      <View style={styles.row}>
        <Text style={[type.body, styles.fill]}>{`Item Qty: ${exactText(quantity)} ${unit}`}</Text>
        <Button kind="text" icon="history" label="Order History" onPress={() => calls.getOrderHistory(itemUid)} />
      </View>
      {!isBOM && part.length === 0 && <MaterialItem3 item={item} itemIndex={index} updateDataOfItem={updateDataOfItem} />}
      {isBOM && part.length > 0 && <Headings />}
      {part.map((line, at) =>
        isBOM ? (
          <MaterialItem2Bom
            key={at}
            item={line as BomPart}
            itemIndex={index}
            myIndex={at}
            updateDataOfItem={updateDataOfItem}
          />
        ) : (
          <MaterialItem
            key={at}
            item={line}
            itemIndex={index}
            myIndex={at}
            updateDataOfItem={updateDataOfItem}
            modifyNoOfMaterial={modifyNoOfFromQuotationItem}
            itemMasterItems={itemMasterItems}
          />
        ),
      )}
      {!isBOM && (
        <Button
          kind="text"
          icon="plus"
          label="Add Material"
          style={styles.end}
          onPress={() => {
            updateDataOfItem(index, 'requestedQuantity', '');
            modifyNoOfFromQuotationItem(true, index);
          }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
  end: { alignSelf: 'flex-end' },
});
