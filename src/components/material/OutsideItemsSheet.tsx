import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormScroll } from '@/components/fields/FormScroll';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { addLine, changeItem, changeLine, removeLine } from '@/domain/material/draft';
import type { MaterialPart, MaterialRequestItem } from '@/domain/material/types';
import { space } from '@/theme';
import { ItemEditor, type Units } from './ItemEditor';

type Props = Units & {
  control: SheetControl;
  /** Over each item. */
  itemTitle: string;
  label: string;
  blankItem: (lines: number) => MaterialRequestItem;
  blankLine: () => MaterialPart;
  /** Further items begin with so many materials. */
  linesOfNext?: number;
  /** Takes the items as they were written. */
  onAdd: (items: MaterialRequestItem[]) => void;
};

/** Writes items that stand on no work order. Closed by a slip, it keeps them for its next opening. */
export function OutsideItemsSheet({ control, itemTitle, label, blankItem, blankLine, linesOfNext = 1, onAdd, ...row }: Props) {
  const [items, setItems] = useState(() => [blankItem(1)]);
  const end = () => control.close(() => setItems([blankItem(1)]));
  return (
    <Sheet control={control} height={530} title="Add Items from Outside Quotation">
      <FormScroll style={styles.fill}>
        {items.map((item, at) => (
          <ItemEditor
            key={at}
            {...row}
            title={itemTitle}
            item={item}
            label={label}
            onName={(itemName) => setItems((before) => changeItem(before, at, { itemName }))}
            onRemove={at > 0 ? () => setItems((before) => before.toSpliced(at, 1)) : undefined}
            onLine={(line, key, value) => setItems((before) => changeLine(before, at, line, { [key]: value }))}
            onAddLine={() => setItems((before) => addLine(before, at, blankLine()))}
            onRemoveLine={(line) => setItems((before) => removeLine(before, at, line))}
          />
        ))}
        <Button
          kind="text"
          icon="plus"
          label="Add Item"
          onPress={() => setItems((before) => [...before, blankItem(linesOfNext)])}
        />
      </FormScroll>
      <View style={styles.foot}>
        <Button kind="outlined" label="Cancel" style={styles.fill} onPress={end} />
        <Button
          label="Add"
          style={styles.fill}
          onPress={() => {
            onAdd(items);
            end();
          }}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  foot: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.l, paddingVertical: space.s },
});
