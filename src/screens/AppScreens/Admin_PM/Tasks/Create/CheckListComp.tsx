import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { InputBox3 } from '@/components/fields/formInputKit';
import { DropDownMenu2 } from '@/components/menus/dropDownMenuKit';
import { ChecklistPanel } from '@/components/tasks/form/Checklist';
import { categories } from '@/domain/tasks/categories';
import type { OldChecklistEntry } from '@/domain/tasks/types';
import { colors, space, type } from '@/theme';

type Props = {
  checkList: OldChecklistEntry[];
  onAdd: () => void;
  onRemove: (id: string) => void;
  onChange: (id: string, changes: Partial<OldChecklistEntry>) => void;
  /** Whether this is a subtask's checklist, in the subtask's card. */
  nested?: boolean;
};

export const CheckListComp = ({ checkList, onAdd, onRemove, onChange, nested = false }: Props) =>
  checkList.length > 0 && (
    <ChecklistPanel nested={nested} onAdd={onAdd}>
      {checkList.map(({ id, itemName }, at) => (
        <View key={id} style={[styles.item, at > 0 && styles.line]}>
          <View style={styles.head}>
            <Text style={styles.number}>{`#${at + 1}`}</Text>
            <IconButton icon="trash-can-outline" label={`Remove item ${at + 1}`} onPress={() => onRemove(id)} />
          </View>
          <InputBox3
            label="ITEM NAME"
            placeholderText="Enter Item Name"
            value={itemName}
            setValue={(text) => onChange(id, { itemName: text })}
          />
          <Text style={type.small}>SELECT CATEGORY</Text>
          <DropDownMenu2
            data={categories}
            spoken={`Category of item ${at + 1}`}
            placeHolder="Select"
            selectedButtonItem={({ label }) => label}
            selectedRowItem={({ label }) => label}
            onSelect={({ category, type: kind }) => onChange(id, { category, type: kind })}
          />
        </View>
      ))}
    </ChecklistPanel>
  );

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  item: { gap: space.s },
  line: { borderTopWidth: 1, borderColor: colors.line },
  number: { ...type.label, flex: 1 },
});
