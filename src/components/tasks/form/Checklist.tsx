import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TaskField } from '@/components/fields/TaskField';
import { Icon } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { categoryLabel } from '@/domain/tasks/categories';
import { addItem } from '@/domain/tasks/draft';
import type { ChecklistEntry } from '@/domain/tasks/types';
import { card, colors, space, statusColors, type } from '@/theme';
import { ChoiceSheet } from './ChoiceSheet';
import { RemoveButton } from './RemoveButton';

type Props = {
  checkList: ChecklistEntry[];
  /** The codes of the categories that the user can choose for an item. */
  categories: readonly string[];
  /** Whether this is the checklist of a subtask, inside the subtask's card. */
  nested?: boolean;
  /** Receives a function that changes the current list. */
  onChange: (change: (checkList: ChecklistEntry[]) => ChecklistEntry[]) => void;
};

/** Edits a checklist. Renders nothing while the list is empty. */
export function Checklist({ checkList, categories, nested = false, onChange }: Props) {
  if (checkList.length === 0) return null;
  return (
    <ChecklistPanel nested={nested} onAdd={() => onChange(addItem)}>
      {checkList.map((item, at) => (
        <ChecklistItem
          key={at}
          item={item}
          number={at + 1}
          last={at === checkList.length - 1}
          categories={categories}
          onChange={(changes) => onChange((list) => list.map((one, place) => (place === at ? { ...one, ...changes } : one)))}
          onRemove={() => onChange((list) => list.toSpliced(at, 1))}
        />
      ))}
    </ChecklistPanel>
  );
}

type PanelProps = { nested: boolean; onAdd: () => void; children: ReactNode };

export const ChecklistPanel = ({ nested, onAdd, children }: PanelProps) => (
  <View style={styles.panel}>
    <View style={styles.head}>
      {nested && <Icon name="arrow-right-bottom" size={20} />}
      <View style={styles.mark} />
      <Text accessibilityRole="header" style={type.label}>
        CHECKLIST
      </Text>
    </View>
    {children}
    <Button kind="text" icon="plus" label="Add Item" style={styles.add} onPress={onAdd} />
  </View>
);

type ItemProps = {
  item: ChecklistEntry;
  number: number;
  last: boolean;
  categories: readonly string[];
  onChange: (changes: Partial<ChecklistEntry>) => void;
  onRemove: () => void;
};

function ChecklistItem({ item, number, last, categories, onChange, onRemove }: ItemProps) {
  const sheet = useSheet();
  const category = categoryLabel(item.category);
  return (
    <View style={[styles.item, !last && styles.line]}>
      <TaskField
        // Focus a new item, so that the form scrolls to it and the user can type at once.
        autoFocus={item._id === undefined && item.itemName === ''}
        label="ITEM NAME"
        value={item.itemName}
        missing={item.itemName === ''}
        onChangeText={(itemName) => onChange({ itemName })}
      />
      <View style={styles.row}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Category of item ${number}: ${category}`}
          style={styles.category}
          onPress={sheet.open}
        >
          <TaskField inButton label="SELECT CATEGORY" value={category} missing={item.category === ''} icon="chevron-down" />
        </Pressable>
        <RemoveButton label={`Remove item ${number}`} onPress={onRemove} />
      </View>
      <ChoiceSheet
        control={sheet}
        title="Select Category"
        choices={categories}
        text={categoryLabel}
        onPick={(code) => onChange({ category: code })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: space.m, padding: space.m, ...card },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  mark: { width: 12, height: 12, borderRadius: 2, backgroundColor: statusColors.completed },
  item: { gap: space.s },
  line: { paddingBottom: space.m, borderBottomWidth: 1, borderColor: colors.line },
  row: { flexDirection: 'row', alignItems: 'center' },
  category: { flex: 1 },
  add: { alignSelf: 'flex-start' },
});
