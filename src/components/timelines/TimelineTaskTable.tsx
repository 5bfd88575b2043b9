import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { isLargeText, scaledLines } from '@/components/textScale';
import { getTimeline } from '@/domain/timelines/requests';
import type { TimelineRecord, TimelineTree } from '@/domain/timelines/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { convertDateToDayMonthYear } from '@/services/dates';
import { listOf, useLoaded, useLookup } from '@/services/loading';
import { firstLetter } from '@/services/names';
import { getUserNameById } from '@/services/userLookup';
import { colors, fonts, space, type } from '@/theme';

/** Whether staff or a client sees the table: clients can't edit the timeline that a row opens. */
type Origin = { cameFrom: 'Tools' | 'client' };

export const TimelineTaskTable = ({ timelineArr, cameFrom }: Origin & { timelineArr: TimelineRecord[] }) => (
  <>
    <View style={[styles.row, styles.head]}>
      <ColumnHeading style={columns.name}>Timeline Name</ColumnHeading>
      <ColumnHeading style={columns.start}>Start date</ColumnHeading>
      <ColumnHeading style={columns.end}>End date</ColumnHeading>
      <ColumnHeading style={columns.people}>Assig. To</ColumnHeading>
    </View>
    <FlatList
      data={timelineArr}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item }) => <TimelineTaskTableCard timeline={item} cameFrom={cameFrom} />}
    />
  </>
);

function TimelineTaskTableCard({ timeline, cameFrom }: Origin & { timeline: TimelineRecord }) {
  const navigation = useStaffNavigation();
  const names = useAssignees(timeline._id);
  const params = cameFrom === 'client' ? { timeline, cameFrom } : { timeline };
  return (
    <Pressable
      accessibilityRole="button"
      style={({ pressed }) => [styles.row, styles.card, pressed && styles.pressed]}
      // Clients come from another stack, so name the stack that has this screen.
      onPress={() => navigation.navigate('Admin_PMStack', { screen: 'Single_Timeline', params })}
    >
      <Text numberOfLines={scaledLines(1)} style={[type.label, columns.name]}>
        {timeline.timelineName}
      </Text>
      <Text style={[styles.date, columns.start]}>{convertDateToDayMonthYear(timeline.startDate)}</Text>
      <Text style={[styles.date, columns.end]}>{convertDateToDayMonthYear(timeline.endDate)}</Text>
      <View style={columns.people}>
        {names.length === 0 && <Text style={styles.date}>-</Text>}
        {bubblesOf(names).map((text, at) => (
          <View key={at} style={[styles.bubble, { left: 19 * at, zIndex: names.length - at, backgroundColor: grounds[at % 3] }]}>
            <Text maxFontSizeMultiplier={1} style={styles.initial}>{text}</Text>
          </View>
        ))}
      </View>
    </Pressable>
  );
}

const SHOWN = 3;

/** Returns the initials of the first three people, and the number of the others. */
const bubblesOf = (names: string[]) => [
  ...names.slice(0, SHOWN).map((name) => firstLetter(name).toUpperCase()),
  ...(names.length > SHOWN ? [`+${names.length - SHOWN}`] : []),
];

const assigneesOf = ({ timlineTasks }: TimelineTree) =>
  listOf(timlineTasks) && Array.from(new Set(timlineTasks.flatMap(({ assignedTo }) => assignedTo || [])));

const namesOf = async (userIds: string) => {
  const found = await Promise.all(userIds.split(',').map(getUserNameById));
  return found.map(({ name }) => name);
};

/** Returns the names of the people who work on a timeline, in the order of its tasks. */
function useAssignees(timelineId: string): string[] {
  const people = useLoaded(timelineId, () => getTimeline(timelineId), assigneesOf, { atOnce: false });
  useReloadOnFocus(people);
  return useLookup(people.data?.join() || undefined, namesOf) ?? [];
}

const grounds = [colors.primaryLight, '#0B666A', '#9A5B1E'];

// In large text a date fills its column, so leave a gap after it.
const gap = { paddingRight: isLargeText() ? space.xs : 0 };

const columns = StyleSheet.create({
  name: { width: '31.3%', paddingRight: space.s },
  start: { width: '22%', ...gap },
  end: { width: '21.5%', ...gap },
  people: { width: '25.2%', flexDirection: 'row' },
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m },
  head: { paddingVertical: space.s, borderBottomWidth: 1, borderColor: colors.line },
  card: { minHeight: 52, borderBottomWidth: 1, borderColor: colors.line },
  pressed: { backgroundColor: colors.selected },
  date: { ...type.small, color: colors.text },
  bubble: {
    position: 'absolute',
    top: -12,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
  },
  initial: { fontFamily: fonts.medium, fontSize: 12, color: colors.white },
});
