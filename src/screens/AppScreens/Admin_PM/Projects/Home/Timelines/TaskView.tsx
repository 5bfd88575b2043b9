import dayjs from 'dayjs';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { TimelineTask } from '@/domain/projects/types';
import { capitalised } from '@/services/names';
import { colors, radius, space, tones, type } from '@/theme';
import { type Band, type View as Tab, daysLate, rowOf } from './grouping';

type Props = { task: TimelineTask; band: Band; view: Tab; userId: string; onPress: () => void };

const day = (date: string) => dayjs(date).format('DD MMM');

export function TaskView({ task, band, view, userId, onPress }: Props) {
  const { name, progress, isOwn } = rowOf(task, view, userId);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, isOwn && styles.own, pressed && styles.pressed]}
    >
      <View style={styles.line}>
        <Text style={columns.starts}>{day(task.startDate)}</Text>
        <Text numberOfLines={1} style={[type.label, columns.name]}>
          {name}
        </Text>
        <Text style={columns.ends}>{day(task.endDate)}</Text>
        <View style={columns.progress}>
          <Text style={styles.progress}>{progress}</Text>
        </View>
      </View>
      <View style={[styles.line, styles.second]}>
        <Text style={type.small}>{capitalised(task.taskType)}</Text>
        {isOwn && <Text style={type.small}>• Assigned To You</Text>}
        {band === 'delayed' && (
          <Text style={type.small}>
            • <Text style={styles.late}>{daysLate(task)}d</Text>
          </Text>
        )}
        {task.dependencies.length > 0 && <Text style={styles.issue}>Issue Added</Text>}
      </View>
    </Pressable>
  );
}

const START = 56;

/** The widths that rows and their headings share. */
export const columns = StyleSheet.create({
  starts: { ...type.small, width: START },
  name: { flex: 1 },
  ends: { ...type.small, width: 48, textAlign: 'right' },
  progress: { width: 72, alignItems: 'flex-end' },
});

const styles = StyleSheet.create({
  row: {
    justifyContent: 'center',
    minHeight: 60,
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderTopWidth: 1,
    borderColor: colors.line,
    backgroundColor: '#FBFAFB',
  },
  own: { backgroundColor: '#F4F1F4' },
  pressed: { backgroundColor: colors.selected },
  line: { flexDirection: 'row', alignItems: 'center' },
  second: { flexWrap: 'wrap', gap: space.xs, paddingLeft: START },
  progress: { ...type.small, paddingHorizontal: space.s, borderRadius: radius.pill, ...tones.green },
  late: { color: colors.error },
  issue: {
    ...type.small,
    marginLeft: 'auto',
    paddingHorizontal: space.s,
    borderRadius: radius.pill,
    ...tones.red,
  },
});
