import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { ErrorAlert } from '@/components/feedback/snackbar';
import { MaterialTextInput2, MaterialTextInput3 } from '@/components/fields/formInputKit';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { raised } from '@/components/fields/Suggestions';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { addLine, blankItem, removeLine, splitByCompleteness, type UpdateItem, withValue } from '@/domain/material/draft';
import type { ItemMasterEntry, MaterialRequestItem } from '@/domain/material/types';
import { after } from '@/services/timing';
import { colors, radius, space } from '@/theme';
import { OutsideLines } from './OutsideLines';
import { stackedAboveNext, SuggestedName } from './SuggestedName';

type Items = MaterialRequestItem[];

type Props = {
  control: SheetControl;
  items: Items;
  setItems: (change: (before: Items) => Items) => void;
  itemMasterItems: readonly ItemMasterEntry[];
  /** Whether the request already has items from outside the work orders. */
  hasItems: boolean;
  onAdd: (complete: Items) => void;
};

/** Adds items that are in no work order. */
export function OutsideSheet({ control, items, setItems, itemMasterItems, hasItems, onAdd }: Props) {
  const form = useForm();
  const updateDataOfItem: UpdateItem = (...edit) => setItems((before) => withValue(before, ...edit));
  const modifyNoOfMaterial = (add: boolean, at: number, line = 0) =>
    setItems((before) => (add ? addLine(before, at) : removeLine(before, at, line)));

  const add = () => {
    const { complete, begun } = splitByCompleteness(items);
    onAdd(complete);
    setItems(() => (begun.length > 0 ? begun : [blankItem()]));
    if (begun.length > 0 || (complete.length === 0 && !hasItems)) {
      form.check();
      after(300, () => ErrorAlert('Please Fill All The Details!'));
    } else control.close();
  };

  return (
    <Sheet control={control} height={530} title="Outside Quotation">
      <FormScroll form={form} style={styles.fill}>
        {items.map((item, at) => (
          <View key={at} style={[styles.card, stackedAboveNext(at)]}>
            <View style={[styles.row, styles.first]}>
              <SuggestedName
                itemMasterItems={itemMasterItems}
                style={styles.fill}
                onChangeText={(text) => updateDataOfItem(at, 'itemName', text)}
                onPick={({ itemName, itemdesc }) => {
                  updateDataOfItem(at, 'itemName', itemName);
                  if (itemdesc) updateDataOfItem(at, 'itemdesc', itemdesc);
                }}
              >
                {(handlers) => (
                  <Needed label="Item Name" missing={item.itemName === ''}>
                    <MaterialTextInput2
                      label="Item Name"
                      maxLength={50}
                      value={item.itemName}
                      backgroundColor={colors.white}
                      {...handlers}
                    />
                  </Needed>
                )}
              </SuggestedName>
              <IconButton
                icon="delete-outline"
                label="Delete item"
                disabled={items.length === 1}
                onPress={() => setItems((before) => before.toSpliced(at, 1))}
              />
            </View>
            <Needed label="Description" missing={!item.itemdesc}>
              <MaterialTextInput3
                label="Description"
                maxLength={50}
                value={item.itemdesc ?? ''}
                backgroundColor={colors.white}
                minHeight={48}
                maxHeight={80}
                onChangeText={(text) => updateDataOfItem(at, 'itemdesc', text)}
              />
            </Needed>
            <OutsideLines
              item={item}
              index={at}
              updateDataOfItem={updateDataOfItem}
              modifyNoOfMaterial={modifyNoOfMaterial}
              itemMasterItems={itemMasterItems}
            />
          </View>
        ))}
        <Button kind="text" icon="plus" label="Add Item" onPress={() => setItems((before) => [...before, blankItem()])} />
      </FormScroll>
      <View style={[styles.row, styles.foot]}>
        <Button
          kind="outlined"
          label="Cancel"
          style={styles.fill}
          onPress={() => {
            setItems(() => [blankItem()]);
            control.close();
          }}
        />
        <Button label="Add" style={styles.fill} onPress={add} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { gap: space.m, padding: space.m, borderRadius: radius.card, backgroundColor: colors.quiet },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  first: raised(),
  foot: { paddingHorizontal: space.l, paddingVertical: space.s },
});
