import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Rect } from 'react-native-svg';
import { IllustrationCanvas } from '@/components/EmptyPicture';
import { Icon } from '@/components/Icon';
import { card, colors, radius, space, tag, tagColors, type } from '@/theme';
import { accent, Gradient, ink, PortalScreen } from './components/kit';
import { type HomeOwnerTimeline, timelines as samples } from './samples';

export function TimelineHome() {
  const [timelines] = useState(samples);
  return <PortalScreen title="Timeline">{timelines.length > 0 ? <TimeLines timelines={timelines} /> : <EmptyTimeline />}</PortalScreen>;
}

const TimeLines = ({ timelines }: { timelines: HomeOwnerTimeline[] }) => (
  <ScrollView contentContainerStyle={styles.list}>
    {timelines.map((timeline) => (
      <TimelineCard key={timeline.title} timeline={timeline} />
    ))}
  </ScrollView>
);

const TimelineCard = ({ timeline: { title, createdAt, startDate, endDate } }: { timeline: HomeOwnerTimeline }) => (
  <Pressable style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
    <View style={styles.row}>
      <Gradient faint style={styles.thumbnail}>
        <Icon name="chart-timeline" color={ink} />
      </Gradient>
      <View style={styles.fill}>
        <Text style={styles.title}>{title}</Text>
        <Text style={type.small}>{`Created at ${createdAt}`}</Text>
      </View>
      <Icon name="share-variant-outline" size={20} color={ink} />
    </View>
    <View style={[styles.row, styles.low]}>
      <View style={styles.fill}>
        <Text style={type.small}>{`Start Date : ${startDate}`}</Text>
        <Text style={type.small}>{`End Date : ${endDate}`}</Text>
      </View>
      <Text style={styles.state}>Yet to start</Text>
    </View>
  </Pressable>
);

export const EmptyTimeline = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="No timelines" style={styles.empty}>
    <IllustrationCanvas>
      <Rect x={48} y={40} width={84} height={18} rx={9} fill={accent} />
      <Rect x={84} y={76} width={84} height={18} rx={9} fill={ink} />
      <Rect x={120} y={112} width={72} height={18} rx={9} fill={accent} opacity={0.5} />
    </IllustrationCanvas>
  </View>
);

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.l },
  card: { gap: space.m, padding: space.m, ...card },
  pressed: { opacity: 0.6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  low: { alignItems: 'flex-end' },
  thumbnail: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: radius.card },
  fill: { flex: 1 },
  title: { ...type.label, color: colors.black },
  state: { ...tag, ...tagColors.grey, paddingVertical: 2 },
  empty: { width: '60%', aspectRatio: 4 / 3, margin: 'auto' },
});
