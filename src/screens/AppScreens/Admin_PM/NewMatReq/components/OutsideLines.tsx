import { StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import type { UpdateItem } from '@/domain/material/draft';
import type { ItemMasterEntry, MaterialRequestItem } from '@/domain/material/types';
import { MaterialItem, MaterialItem4 } from './MaterialRows';

type OutsideItemProps = {
  item: MaterialRequestItem;
  index: number;
  updateDataOfItem: UpdateItem;
  modifyNoOfMaterial: (add: boolean, itemIndex: number, lineIndex?: number) => void;
  itemMasterItems: readonly ItemMasterEntry[];
};

/** The quantity fields of an item from outside the work orders: for the item itself, or for each of its materials. */
export function OutsideLines({ item, index, ...calls }: OutsideItemProps) {
  const { updateDataOfItem, modifyNoOfMaterial } = calls;
  return (
    <>
      {item.part.length === 0 && <MaterialItem4 item={item} itemIndex={index} updateDataOfItem={updateDataOfItem} />}
      {item.part.map((line, at) => (
        <MaterialItem key={at} item={line} itemIndex={index} myIndex={at} {...calls} />
      ))}
      <Button
        kind="text"
        icon="plus"
        label="Add Material"
        style={styles.end}
        onPress={() => modifyNoOfMaterial(true, index)}
      />
    </>
  );
}

const styles = StyleSheet.create({ end: { alignSelf: 'flex-end' } });
