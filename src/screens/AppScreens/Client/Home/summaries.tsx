import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { RingChart } from '@/components/RingChart';
import type { ClientTask, PortalCounts, TimelineProgress } from '@/domain/portal/types';
import { useToday } from '@/services/clock';
import { convertDateToDayMonthYear } from '@/services/dates';
import { card, colors, fonts, radius, space, type } from '@/theme';
import { type DrawingCounts, groupTasks } from './figures';

const tiles = [
  { label: 'New Tasks', count: 'NewTaskCount', ground: ['#B8DAFC', 'blue'], isPale: false },
  { label: 'Pending Approvals', count: 'PendingApprovalcount', ground: ['#f09819', '#ff512f'], isPale: true },
  { label: 'Pendencies', count: 'DependenciesCount', ground: ['#ABEBC6', '#2ECC71', '#28B463'], isPale: true },
] as const;

// In sunlight, white text is unreadable on a pale background.
const dark = { color: colors.text };

export const ProjectSummary = ({ counts = {} }: { counts?: PortalCounts }) => (
  <View style={styles.tiles}>
    {tiles.map(({ label, count, ground, isPale }) => (
      <LinearGradient key={label} accessible accessibilityLabel={`${label}: ${counts[count] || 0}`} colors={ground} style={styles.tile}>
        <Text maxFontSizeMultiplier={1.3} style={[styles.number, isPale && dark]}>
          {counts[count] || '0'}
        </Text>
        <FittedText maxFontSizeMultiplier={1.4} style={[styles.caption, isPale && dark]}>{label}</FittedText>
      </LinearGradient>
    ))}
  </View>
);

/** Shows nothing if the project has no timeline. */
export const TimelineSummary = ({ timelines = [] }: { timelines?: TimelineProgress[] }) =>
  timelines.length > 0 && (
    <Card title="Timelines">
      <View style={styles.line} />
      {timelines.map(({ timelineDetails: { d, AvgProgress }, percentage }) => (
        <View key={d._id} style={styles.timeline}>
          <View style={styles.row}>
            <View style={styles.fill}>
              <Text numberOfLines={1} style={type.label}>
                {d.timelineName}
              </Text>
              <Text style={type.small}>{convertDateToDayMonthYear(d.updatedAt)}</Text>
            </View>
            <View style={styles.right}>
              <Text numberOfLines={1} style={type.label}>
                {percentage}
              </Text>
              <Text style={type.small}>In-Progress</Text>
            </View>
          </View>
          <View style={styles.track}>
            <View style={[styles.progress, { width: `${AvgProgress}%` }]} />
          </View>
        </View>
      ))}
    </Card>
  );

const noDrawings: DrawingCounts = { total: 0, approved: 0, inDiscussion: 0, inExecution: 0 };

export const FileSummary = ({ counts: { total, approved, inDiscussion, inExecution } = noDrawings }: { counts?: DrawingCounts }) => (
  <Card title="Drawings">
    <RingChart
      track="#ddd"
      whole={total}
      shares={[
        { label: 'Approved:', value: approved, color: '#4E01A6' },
        { label: 'In-Discussion:', value: inDiscussion, color: '#9168FF' },
        { label: 'In-Execution:', value: inExecution, color: '#E6D3FB' },
      ]}
    >
      <Text allowFontScaling={false} style={type.small}>
        Total
      </Text>
      <Text allowFontScaling={false} style={type.title}>
        {total}
      </Text>
    </RingChart>
  </Card>
);

const rings = [
  { group: 'inProgress', label: 'In-Progress', color: '#FFBD70' },
  { group: 'delayed', label: 'Delayed', color: '#FE4242' },
  { group: 'upcoming', label: 'Upcoming', color: '#49B7CF' },
] as const;

export function TaskSummary({ tasks = [] }: { tasks?: ClientTask[] }) {
  const groups = groupTasks(tasks, useToday());
  return (
    <Card title="Tasks" right={`Total Tasks:${tasks.length}`}>
      <View style={styles.rings}>
        {rings.map(({ group, label, color }) => (
          <View key={group} style={styles.ring}>
            <RingChart
              legend="none"
              size={80}
              thickness={10}
              track="#D9D9D9"
              whole={tasks.length}
              shares={[{ label, value: groups[group], color }]}
            >
              <Text allowFontScaling={false} style={type.label}>{`${groups[group]}/${tasks.length}`}</Text>
            </RingChart>
            <FittedText style={styles.under}>{`${label}\nTasks`}</FittedText>
          </View>
        ))}
      </View>
    </Card>
  );
}

const Card = ({ title, right, children }: { title: string; right?: string; children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.row}>
      <Text accessibilityRole="header" style={[type.heading, styles.fill]}>
        {title}
      </Text>
      {right && <Text style={type.body}>{right}</Text>}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: space.s },
  tile: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xs, minHeight: 96, padding: space.s, borderRadius: radius.card },
  number: { fontFamily: fonts.bold, fontSize: 28, lineHeight: 34, color: colors.white },
  caption: { alignSelf: 'stretch', fontFamily: fonts.medium, fontSize: 12, lineHeight: 16, textAlign: 'center', color: colors.white },
  card: { gap: space.m, padding: space.m, ...card },
  line: { height: 1, backgroundColor: colors.line },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
  right: { alignItems: 'flex-end' },
  timeline: { gap: space.s },
  track: { height: 8, borderRadius: radius.pill, overflow: 'hidden', backgroundColor: '#F2F2F2' },
  progress: { height: 8, borderRadius: radius.pill, backgroundColor: '#65AAC8' },
  rings: { flexDirection: 'row', justifyContent: 'space-between' },
  ring: { flex: 1, alignItems: 'center', gap: space.s },
  under: { ...type.small, alignSelf: 'stretch', textAlign: 'center' },
});
