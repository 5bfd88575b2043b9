import { StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { scaledLines } from '@/components/textScale';
import { statusOf } from '@/domain/tasks/labels';
import { percentOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { type DateValue, formatDate } from '@/services/dates';
import { colors, radius, space, type } from '@/theme';

export const day = (date: DateValue) => formatDate(date, 'MMMM DD, YY');
export const moment = (date: DateValue) => formatDate(date, 'MMMM DD, hh:mm a');

type Props = { caption: string; text: string; /** Most lines of text; 0 means no limit. */ lines?: number };

export const Fact = ({ caption, text, lines = 1 }: Props) => (
  <View style={styles.fact}>
    <Text style={type.small}>{caption}</Text>
    <FittedText numberOfLines={lines && scaledLines(lines)} style={type.body}>
      {text}
    </FittedText>
  </View>
);

/** Shows a task's status and progress. */
export const Badges = (task: Pick<TaskRecord, 'status' | 'progress'>) => (
  <View style={styles.badges}>
    <Text style={[styles.badge, { backgroundColor: statusOf(task.status).color }]}>{statusOf(task.status).label}</Text>
    <Text style={[styles.badge, styles.progress]}>{`${percentOf(task)}%`}</Text>
  </View>
);

const styles = StyleSheet.create({
  // A fact fills its line alone, or shares it evenly with others.
  fact: { width: '100%', flexShrink: 1 },
  badges: { flexDirection: 'row', gap: space.s },
  badge: {
    ...type.small,
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
    borderRadius: radius.field,
    overflow: 'hidden',
    color: colors.white,
  },
  progress: { color: colors.onSelected, backgroundColor: colors.selected },
});
