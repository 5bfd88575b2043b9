import dayjs from 'dayjs';
import { type ComponentRef, useDeferredValue, useEffect, useRef, useState } from 'react';
import { Animated, FlatList, Pressable, type ScrollView, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { EmptyState } from '@/components/lists/ListStates';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { LogBox } from '@/components/tasks/log/LogBox';
import type { TimelineTree } from '@/domain/timelines/types';
import { nativeDriver } from '@/platform/animation';
import { convertDateToPlainFormat, formatDate } from '@/services/dates';
import { colors, fonts, radius, space, type } from '@/theme';
import { BAR_HEIGHT, BAR_TOP, type Bar, type ChartRow, chartOf, DAY_WIDTH, LABEL, openingOf } from './chart';

/** A timeline's tasks as bars over its days. A tap on one shows the task's log. */
export function GanttView({ data }: { data: TimelineTree }) {
  const [selected, setSelected] = useState<string>();
  const log = useSheet();
  const chart = chartOf(data.timlineTasks);
  const { days, width, rows } = chart;
  const [scrolled] = useState(() => new Animated.Value(0));

  // What is completed can fill months.
  const across = useRef<ComponentRef<typeof ScrollView>>(null);
  const down = useRef<FlatList<ChartRow>>(null);
  useEffect(() => {
    const { x, y } = openingOf(chart, new Date());
    across.current?.scrollTo({ x, animated: false });
    down.current?.scrollToOffset({ offset: y, animated: false });
  }, []);
  if (days.length === 0) return <EmptyState title="No tasks to draw yet" />;

  const open = (taskId: string) => {
    setSelected(taskId);
    log.open();
  };
  return (
    <View style={styles.page}>
      <Animated.ScrollView
        ref={across}
        horizontal
        nestedScrollEnabled
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: scrolled } } }], { useNativeDriver: nativeDriver })}
        contentContainerStyle={styles.chart}
      >
        <View style={{ width: width + 2 * INSET }}>
          <DayAxis days={days} />
          <FlatList
            ref={down}
            data={rows}
            keyExtractor={({ task }) => task._id}
            renderItem={({ item }) => <TaskBars row={item} scrolled={scrolled} onOpen={open} />}
            getItemLayout={(_, index) => ({ index, length: rows[index].height, offset: rows[index].top })}
            nestedScrollEnabled
            contentContainerStyle={styles.rows}
            style={styles.list}
          />
        </View>
      </Animated.ScrollView>
      {selected !== undefined && (
        <>
          <Button kind="outlined" icon="chevron-up" label="View log" style={styles.log} onPress={log.open} />
          <Sheet control={log} height={600} style={styles.sheet}>
            <LogBox mainTaskId={selected} />
          </Sheet>
        </>
      )}
    </View>
  );
}

const AT_ONCE = 8;

function DayAxis({ days }: { days: Date[] }) {
  // The first ones show at once: a timeline can last for years.
  const shown = useDeferredValue(days, days.slice(0, AT_ONCE));
  const [today] = useState(() => dayjs());
  return (
    <View style={styles.axis}>
      {shown.map((day, at) => (
        <Text key={at} style={[styles.day, today.isSame(day, 'day') && styles.today, at === days.length - 1 && styles.lastDay]}>
          {formatDate(day, 'MMM[\u00A0\u00A0]DD')}
        </Text>
      ))}
    </View>
  );
}

/** Longer bars reach out of a phone's screen. */
const LONG = 3 * DAY_WIDTH;

/** Moves the name of a long bar along with what is shown of it. */
function stayInSight({ left, width }: ChartRow, scrolled: Animated.Value) {
  const room = width - 2 * DAY_WIDTH;
  const translateX = scrolled.interpolate({ inputRange: [left, left + room], outputRange: [0, room], extrapolate: 'clamp' });
  return { transform: [{ translateX }] };
}

function TaskBars({ row, scrolled, onOpen }: { row: ChartRow; scrolled: Animated.Value; onOpen: (taskId: string) => void }) {
  const { task, height, left, width, bars, lines } = row;
  return (
    <View style={{ height, left }}>
      <View style={styles.start}>
        <Text style={styles.startText}>{convertDateToPlainFormat(task.startDate)}</Text>
      </View>
      {lines.map((line, at) => (
        <View key={at} style={[styles.line, line]} />
      ))}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={task.taskName}
        style={({ pressed }) => [styles.bar, styles.task, { width }, pressed && styles.pressed]}
        onPress={() => onOpen(task._id)}
      >
        <Animated.Text numberOfLines={1} style={[styles.text, width > LONG && stayInSight(row, scrolled)]}>
          {task.taskName}
        </Animated.Text>
      </Pressable>
      {bars.map(({ kind, text, ...box }, at) => (
        <View key={at} style={[styles.bar, looks[kind].bar, box]}>
          <Text numberOfLines={1} style={[styles.text, looks[kind].text]}>
            {text}
          </Text>
        </View>
      ))}
    </View>
  );
}

const INSET = 20;

const styles = StyleSheet.create({
  page: { flex: 1 },
  chart: { flexGrow: 1 },
  axis: { flexDirection: 'row', paddingHorizontal: INSET, paddingVertical: space.s, borderBottomWidth: 1, borderColor: colors.line },
  day: { ...type.small, width: DAY_WIDTH },
  today: { fontFamily: fonts.bold, color: colors.primary },
  lastDay: { textAlign: 'right' },
  list: { flex: 1 },
  rows: { paddingHorizontal: INSET, paddingTop: space.s },
  start: { ...LABEL, justifyContent: 'center', borderRadius: radius.pill, backgroundColor: '#F21C69' },
  startText: { fontFamily: fonts.bold, fontSize: 10, textAlign: 'center', color: colors.white },
  line: { position: 'absolute', backgroundColor: 'lightgray' },
  bar: { position: 'absolute', justifyContent: 'center', paddingHorizontal: 16, borderRadius: radius.pill },
  task: { top: BAR_TOP, height: BAR_HEIGHT, paddingRight: space.s, overflow: 'hidden', backgroundColor: '#5BD100' },
  pressed: { opacity: 0.7 },
  text: { ...type.label, color: colors.black },
  log: { position: 'absolute', left: 20, bottom: '22%', borderColor: colors.primary, borderRadius: radius.pill, backgroundColor: colors.white },
  sheet: { borderTopLeftRadius: 12, borderTopRightRadius: 12 },
});

const issue = { bar: { backgroundColor: 'lightgray' }, text: { color: colors.text } };

const looks: Record<Bar['kind'], { bar: ViewStyle; text: TextStyle }> = {
  subtask: { bar: { backgroundColor: 'gray' }, text: { color: colors.white } },
  subtaskIssue: issue,
  taskIssue: issue,
};
