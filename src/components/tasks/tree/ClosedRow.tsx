import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { fieldOf, type Level, type TreeItem } from '@/domain/tasks/tree';
import { convertDateToDayMonthYear } from '@/services/dates';
import { utilFunctions } from '@/services/utilFunctions';
import { colors, space, touch, type } from '@/theme';
import { ProgressView, StatusView, useItemStanding } from './ItemStanding';

type Props = { item: TreeItem; reopened: boolean; onOpen: () => void };

/** The indent of each row below its task. The task's own row has neither indent nor arrow. */
const indents: Record<Level, number | undefined> = { MT: undefined, MTDT: space.m, MTST: 0, MTSTDT: space.m };

/** Shows an item of a task's tree in one line. */
export function ClosedRow({ item, reopened, onOpen }: Props) {
  const { status, label, progress } = useItemStanding(item, reopened);
  const indent = indents[item.level];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${fieldOf(item, 'name')}, ${label}`}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onOpen}
    >
      <View style={[styles.name, { paddingLeft: indent }]}>
        {indent !== undefined && <Icon name="arrow-right-bottom" size={14} />}
        <Text numberOfLines={1} style={styles.nameText}>
          {utilFunctions.getShortName(fieldOf(item, 'name'))}
        </Text>
      </View>
      {(['start', 'end'] as const).map((field) => (
        <Text key={field} numberOfLines={1} style={styles.date}>
          {convertDateToDayMonthYear(fieldOf(item, field))}
        </Text>
      ))}
      <View style={styles.status}>
        <StatusView label={label} />
        {(status === 0 || status === 1) && <Icon name="chevron-down" size={14} />}
      </View>
      <View style={styles.progress}>
        <ProgressView label={label} progress={progress} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: touch, borderBottomWidth: 1, borderColor: colors.line },
  pressed: { backgroundColor: colors.selected },
  name: { width: '31.3%', flexDirection: 'row', alignItems: 'center', gap: 2 },
  nameText: { ...type.small, flexShrink: 1, color: colors.text },
  // A date of ten characters must fit into a sixth of a small phone's width.
  date: { ...type.small, width: '15.95%', fontSize: 10.5, textAlign: 'center' },
  status: { width: '23.3%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  progress: { width: '13.5%', alignItems: 'center' },
});
