import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { asksForAnswer, isAnswered } from '@/domain/tasks/answers';
import type { ChecklistEntry } from '@/domain/tasks/types';
import { colors, radius, space, type } from '@/theme';

/** A task's checklist: each item with a mark that says whether it has its answer. */
export const ChecklistMarks = ({ checkList }: { checkList: ChecklistEntry[] }) => (
  <View style={styles.items}>
    {checkList.filter(asksForAnswer).map((item, at) => (
      <MarkedItem key={item._id ?? at} item={item} />
    ))}
  </View>
);

type Props = { item: ChecklistEntry; /** Beside the name. */ children?: ReactNode };

export function MarkedItem({ item, children }: Props) {
  const done = isAnswered(item);
  return (
    <View style={styles.item}>
      <View accessible accessibilityRole="image" accessibilityLabel={done ? 'Answered' : 'Not answered yet'}>
        {done ? <Icon name="check-circle" size={SIZE} color={colors.success} /> : <View style={styles.open} />}
      </View>
      <Text style={styles.name}>{item.itemName}</Text>
      {children}
    </View>
  );
}

const SIZE = 20;

const styles = StyleSheet.create({
  items: { gap: space.m },
  item: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  open: { width: SIZE, height: SIZE, borderWidth: 2, borderStyle: 'dashed', borderColor: colors.outline, borderRadius: radius.pill },
  name: { ...type.body, flex: 1 },
});
