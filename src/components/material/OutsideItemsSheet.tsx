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
  /** A line above each item that says where it comes from. */
  itemTitle: string;
  label: string;
  blankItem: (lines: number) => MaterialRequestItem;
  blankLine: () => MaterialPart;
  /** The number of empty materials in each item after the first. */
  linesOfNext?: number;
  /** Receives the items exactly as the user typed them. */
  onAdd: (items: MaterialRequestItem[]) => void;
};

/**
 * A sheet in which the user enters items that are in no work order. If the user closes it without "Add" or "Cancel", it
 * keeps the entries for the next time.
 */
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
