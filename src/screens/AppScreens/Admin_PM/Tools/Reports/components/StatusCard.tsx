import { StyleSheet, Text, View } from 'react-native';
import type { StatusCounts } from '@/domain/reports/counts';
import { type DateValue, formatDate } from '@/services/dates';
import { colors, radius, shadow, space, statusColors, type } from '@/theme';

const rows: { label: string; count: keyof StatusCounts; color: string }[][] = [
  [
    { label: 'NOT STARTED', count: 'notStarted', color: statusColors.notStarted },
    { label: 'IN PROGRESS', count: 'inProgress', color: statusColors.inProgress },
  ],
  [
    { label: 'DELAYED', count: 'delayed', color: colors.late },
    { label: 'COMPLETED', count: 'completed', color: statusColors.completed },
  ],
];

/** How a report's tasks stand, by number. */
export const StatusCard = ({ date, counts }: { date: DateValue; counts: StatusCounts }) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={styles.title}>
        TASK UPDATES
      </Text>
      <Text style={type.small}>{formatDate(date, 'Do MMMM YY')}</Text>
    </View>
    {rows.map((row, at) => (
      <View key={at} style={styles.row}>
        {row.map(({ label, count, color }) => (
          <View key={label} accessible accessibilityLabel={`${label}: ${counts[count]}`} style={styles.cell}>
            <Text style={[type.figure, { color }]}>{counts[count]}</Text>
            <Text style={type.small}>{label}</Text>
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.l, borderRadius: radius.card, backgroundColor: colors.white, boxShadow: shadow },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  title: { ...type.label, flex: 1 },
  row: { flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center' },
});
