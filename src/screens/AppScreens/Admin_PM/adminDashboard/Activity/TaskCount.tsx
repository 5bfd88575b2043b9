import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { scaledLines } from '@/components/textScale';
import type { TaskCounts } from '@/domain/dashboard/types';
import { card, colors, space, type } from '@/theme';
import { type Counter, taskCounters } from './figures';

export function TaskCount({ taskCounts }: { taskCounts: Partial<TaskCounts> }) {
  const { open, overdue, inProgress, completed } = taskCounters(taskCounts);
  return (
    <View style={styles.rows}>
      <View style={styles.row}>
        <Tile {...open} />
        <Tile {...overdue} color={overdue.count ? colors.error : undefined} />
      </View>
      <View style={styles.row}>
        <Tile {...inProgress} />
        <Tile {...completed} />
      </View>
    </View>
  );
}

function Tile({ caption, count, trend, color = colors.text }: Counter & { color?: string }) {
  return (
    <View style={styles.tile}>
      <View style={styles.head}>
        <Text style={type.small}>{caption}</Text>
        <Text style={[type.title, { color }]}>{count}</Text>
      </View>
      <View style={styles.trend}>
        {trend && (
          <>
            <Icon name={trend.rises ? 'arrow-up' : 'arrow-down'} size={12} />
            <Text numberOfLines={scaledLines(1)} style={styles.text}>
              {trend.text}
            </Text>
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: space.s },
  row: { flexDirection: 'row', gap: space.s },
  tile: {
    flex: 1,
    paddingHorizontal: space.m,
    ...card,
    backgroundColor: colors.white,
  },
  // The tiles are low, so that a small phone still shows the first task below them.
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', alignContent: 'center', justifyContent: 'space-between', columnGap: space.xs, minHeight: 36 },
  trend: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 28,
    marginHorizontal: -space.m,
    paddingHorizontal: space.s,
    gap: 2,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  // This size lets the longest text fit on a small phone.
  text: { ...type.small, fontSize: 11, flexShrink: 1 },
});
