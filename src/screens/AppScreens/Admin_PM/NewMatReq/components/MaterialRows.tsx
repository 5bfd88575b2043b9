import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { alertLater } from '@/components/feedback/snackbar';
import { Needed } from '@/components/fields/Needed';
import { CellField, QuantityField } from '@/components/fields/QuantityField';
import { MaterialLine } from '@/components/material/MaterialLine';
import { fillRow, textScale } from '@/components/textScale';
import type { UpdateItem } from '@/domain/material/draft';
import { isAboveZero, isWithinLimit, limitOfItem, limitOfPart, whole } from '@/domain/material/quantities';
import type { BomPart, ItemMasterEntry, MaterialPart, MaterialRequestItem, MaterialRequestQuotationItem } from '@/domain/material/types';
import { type Amount, decimal, exactText, sum } from '@/domain/money/decimal';
import { colors, radius, space, type } from '@/theme';
import { stackedAboveNext, SuggestedName } from './SuggestedName';
import { UnitButton } from './UnitButton';

const MOST_LETTERS = 50;
const MOST_DIGITS = 6;

const tellExceeded = () => alertLater(300, 'Quantity Exceeded!', 'error');

type Row<Item> = { item: Item; itemIndex: number; updateDataOfItem: UpdateItem };
type Line<Item> = Row<Item> & { myIndex: number };

/** Column titles above the rows of `MaterialItem2Bom`. */
export const Headings = () => (
  <View style={styles.row}>
    <ColumnHeading style={styles.name}>Material</ColumnHeading>
    <ColumnHeading style={styles.narrow}>Unit</ColumnHeading>
    <ColumnHeading style={styles.narrow}>Quantity</ColumnHeading>
  </View>
);

type MaterialItemProps = Line<MaterialPart> & {
  modifyNoOfMaterial: (add: boolean, itemIndex: number, lineIndex: number) => void;
  itemMasterItems: readonly ItemMasterEntry[];
};

/** A material with a name, unit and quantity that the user enters. */
export function MaterialItem({ item, itemIndex, myIndex, updateDataOfItem, ...props }: MaterialItemProps) {
  const { modifyNoOfMaterial, itemMasterItems } = props;
  const write = (key: 'partName' | 'unit' | 'quantity') => (value: string) =>
    updateDataOfItem(itemIndex, 'part', value, myIndex, key);
  return (
    <View style={stackedAboveNext(myIndex)}>
      <MaterialLine
        first={myIndex === 0}
        name={
          <SuggestedName
            itemMasterItems={itemMasterItems}
            onChangeText={write('partName')}
            onPick={({ itemName }) => write('partName')(itemName)}
          >
            {(handlers) => (
              <Needed label="Material" missing={!item.partName}>
                <CellField
                  label="Material"
                  placeholder="Enter Material"
                  maxLength={MOST_LETTERS}
                  value={item.partName}
                  {...handlers}
                />
              </Needed>
            )}
          </SuggestedName>
        }
        unit={
          <Needed label="Unit" missing={!item.unit}>
            <UnitButton unit={item.unit} onPick={write('unit')} />
          </Needed>
        }
        quantity={
          <Needed label="Quantity" missing={!isAboveZero(item.quantity)}>
            <QuantityField
              label="Quantity"
              maxLength={MOST_DIGITS}
              value={String(item.quantity ?? '')}
              onChangeText={write('quantity')}
            />
          </Needed>
        }
        onRemove={() => modifyNoOfMaterial(false, itemIndex, myIndex)}
      />
    </View>
  );
}

/** A quantity that the user can't change, such as "Pending 3". */
export const Figure = ({ children }: { children: ReactNode }) => <Text style={styles.figure}>{children}</Text>;

/** A material from a work order's bill of materials. The user enters only the quantity. */
export function MaterialItem2Bom({ item, itemIndex, myIndex, updateDataOfItem }: Line<BomPart>) {
  const { partName, unit, quantity, copyQuantity, pendingQuantity } = item;
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <Text style={[type.body, styles.name]}>{partName}</Text>
        <UnitButton unit={unit} style={styles.narrow} />
        <QuantityField
          label={`Quantity of ${partName}`}
          maxLength={MOST_DIGITS}
          style={styles.narrow}
          value={String(quantity ?? '')}
          accepts={(text) => isWithinLimit(text, limitOfPart(item))}
          onRefused={tellExceeded}
          onChangeText={(text) => updateDataOfItem(itemIndex, 'part', text, myIndex, 'quantity')}
        />
      </View>
      <View style={styles.figures}>
        <Text style={[type.small, fillRow()]}>{` Part Qty: ${exactText(copyQuantity)} ${unit}`}</Text>
        <Figure>{`Pending ${pendingQuantity}`}</Figure>
        <Figure>{`Total ${exactText(sum([quantity, pendingQuantity]))}`}</Figure>
      </View>
    </View>
  );
}

const totalOf = (requested: Amount, pending: Amount) => (requested ? exactText(whole(requested).plus(whole(pending))) : '0');

/** An item of a work order that is requested as a whole, not by its materials. */
export function MaterialItem3({ item, itemIndex, updateDataOfItem }: Row<MaterialRequestQuotationItem>) {
  const { unit = '', requestedQuantity = '', pending = 0, itemName, itemdesc } = item;
  return (
    <View style={styles.row}>
      <UnitButton unit={unit} style={styles.narrow} />
      <QuantityField
        label={`Quantity of ${itemName || itemdesc}`}
        maxLength={MOST_DIGITS}
        style={styles.narrow}
        value={requestedQuantity}
        accepts={(text) => isWithinLimit(text, limitOfItem(item))}
        onRefused={tellExceeded}
        onChangeText={(text) => updateDataOfItem(itemIndex, 'requestedQuantity', text)}
      />
      <View style={styles.figures}>
        <Figure>{`Pending ${exactText(decimal(pending))}`}</Figure>
        <Figure>{`Total ${totalOf(requestedQuantity, pending)}`}</Figure>
      </View>
    </View>
  );
}

/** An item from outside the work orders that is requested as a whole, not by its materials. */
export const MaterialItem4 = ({ item, itemIndex, updateDataOfItem }: Row<MaterialRequestItem>) => (
  <View style={styles.row}>
    <Needed label="Unit" missing={!item.unit} style={styles.third}>
      <UnitButton unit={item.unit ?? ''} onPick={(unit) => updateDataOfItem(itemIndex, 'unit', unit)} />
    </Needed>
    <Needed label="Quantity" missing={!isAboveZero(item.quantity)} style={styles.hundred}>
      <QuantityField
        label="Quantity"
        maxLength={MOST_DIGITS}
        value={String(item.quantity ?? '')}
        onChangeText={(text) => updateDataOfItem(itemIndex, 'quantity', text)}
      />
    </Needed>
  </View>
);

const styles = StyleSheet.create({
  block: { gap: space.xs },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  name: { flex: 1, minWidth: 0 },
  narrow: { width: 80 },
  third: { width: '30%' },
  hundred: { width: 100 * textScale() },
  figures: { flexDirection: 'row', flexWrap: 'wrap', flex: 1, alignItems: 'center', gap: space.xs },
  figure: { ...type.small, overflow: 'hidden', paddingHorizontal: space.s, paddingVertical: space.xs, borderRadius: radius.field, backgroundColor: colors.quiet },
});
