import type { Ref } from 'react';
import { Pressable, StyleSheet, Text, useWindowDimensions, View, type ViewInstance } from 'react-native';
import { Icon } from '@/components/Icon';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import { formatDate } from '@/services/dates';
import { colors, space, tag, tagColors, type } from '@/theme';

type Props = {
  name: string;
  startDate?: string;
  endDate?: string;
  progress: string;
  /** Texts below the task's name. If they don't all fit, the first is cut. */
  about: string[];
  /** By how many days the task is overdue. If missing, the row shows no count. */
  daysLate?: number;
  /** How to mark the task if it has an open issue; false if it has none. */
  issue?: 'chip' | 'icon' | false;
  background?: string;
  onPress: () => void;
  ref?: Ref<ViewInstance>;
};

const day = (date?: string) => formatDate(date, 'DD MMM');

/** A row of any task list. `TaskHeadings` shows the headings of its columns. */
export function TaskLine({ name, startDate, endDate, progress, about, daysLate, issue, background, onPress, ref }: Props) {
  const [first, ...others] = about;
  return (
    <Pressable
      ref={ref}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, background !== undefined && { backgroundColor: background }, pressed && styles.pressed]}
    >
      <View style={styles.line}>
        <Text style={columns.starts}>{day(startDate)}</Text>
        <Text numberOfLines={scaledLines(1)} style={[type.label, columns.name]}>
          {name}
        </Text>
        <Text style={columns.ends}>{day(endDate)}</Text>
        <View style={columns.progress}>
          <Text style={styles.progress}>{progress}</Text>
        </View>
      </View>
      <View style={[styles.line, styles.second, wrapIfLargeText()]}>
        <Text numberOfLines={1} style={[type.small, styles.first]}>
          {first}
        </Text>
        {others.map((text) => (
          <Text key={text} style={styles.other}>
            {` • ${text}`}
          </Text>
        ))}
        {daysLate !== undefined && (
          <Text style={styles.other}>
            {' • '}
            <Text style={styles.late}>{`${daysLate}d`}</Text>
          </Text>
        )}
        <View style={styles.issue}>
          {issue === 'chip' && <Text style={styles.chip}>Issue Added</Text>}
          {issue === 'icon' && (
            <View accessible accessibilityRole="image" accessibilityLabel="Open issue">
              <Icon name="alert" size={16} color={colors.late} />
            </View>
          )}
        </View>
      </View>
    </Pressable>
  );
}

export function TaskHeadings({ inCards = false }: { inCards?: boolean }) {
  const row = useWindowDimensions().width - 2 * space.m * (inCards ? 2 : 1);
  return (
    <View style={[styles.headings, inCards && styles.inCards]}>
      <ColumnHeading width={row * DAY} style={[columns.starts, styles.heading]}>STARTS</ColumnHeading>
      <ColumnHeading width={row * (1 - 2 * DAY - PROGRESS) - space.s} style={[columns.name, styles.heading]}>TASK NAME</ColumnHeading>
      <ColumnHeading width={row * DAY} style={[columns.ends, styles.heading]}>ENDS</ColumnHeading>
      <ColumnHeading width={row * PROGRESS} style={[columns.progress, styles.heading, styles.right]}>PROGRESS</ColumnHeading>
    </View>
  );
}

/** Shares of a row's width. The task's name takes the rest. */
const DAY = 0.15;
const PROGRESS = 0.2;

const columns = StyleSheet.create({
  starts: { ...type.small, width: `${100 * DAY}%` },
  name: { flex: 1, paddingRight: space.s },
  ends: { ...type.small, width: `${100 * DAY}%` },
  progress: { width: `${100 * PROGRESS}%`, alignItems: 'flex-end' },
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
  pressed: { backgroundColor: colors.selected },
  line: { flexDirection: 'row', alignItems: 'center' },
  second: { paddingLeft: `${100 * DAY}%` },
  first: { flexShrink: 1 },
  other: { ...type.small, flexShrink: 0 },
  progress: { ...tag, ...tagColors.green },
  late: { color: colors.late },
  issue: { marginLeft: 'auto', paddingLeft: space.s },
  chip: { ...tag, ...tagColors.red },
  headings: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m, paddingVertical: space.xs },
  // Small enough to leave a gap between the headings on a small phone.
  heading: { fontSize: 11 },
  inCards: { marginHorizontal: space.m },
  right: { textAlign: 'right' },
});
