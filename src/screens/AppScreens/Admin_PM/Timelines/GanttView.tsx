import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, FlatList, Pressable, type ScrollView, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { EmptyState } from '@/components/lists/ListStates';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { LogBox } from '@/components/tasks/log/LogBox';
import type { TimelineTree } from '@/domain/timelines/types';
import { nativeDriver } from '@/platform/animation';
import { useToday } from '@/services/clock';
import { convertDateToPlainFormat, formatDate } from '@/services/dates';
import { dayOf } from '@/services/days';
import { colors, fonts, radius, space, type } from '@/theme';
import { type Bar, BAR_HEIGHT, BAR_TOP, chartOf, type ChartRow, DAY_WIDTH, LABEL, openingPosition } from './chart';

type ScrollEvent = { contentOffset: { x: number } };

/** Draws a timeline's tasks as bars over its days. A tap on a bar shows the task's log. */
export function GanttView({ data }: { data: TimelineTree }) {
  const [selected, setSelected] = useState<string>();
  const log = useSheet();
  const chart = chartOf(data.timlineTasks);
  const { days, width, rows } = chart;
  const [scrolled] = useState(() => new Animated.Value(0));
  const [stretch, setStretch] = useState(0);

  // Open the chart at today: the completed tasks before it can fill months.
  const across = useRef<ComponentRef<typeof ScrollView>>(null);
  const down = useRef<FlatList<ChartRow>>(null);
  const scrollToToday = useEffectEvent(() => {
    const { x, y } = openingPosition(chart, new Date());
    across.current?.scrollTo({ x, animated: false });
    down.current?.scrollToOffset({ offset: y, animated: false });
  });
  useEffect(() => scrollToToday(), []);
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
        onScroll={Animated.event<ScrollEvent>([{ nativeEvent: { contentOffset: { x: scrolled } } }], {
          useNativeDriver: nativeDriver,
          listener: ({ nativeEvent }) => setStretch(Math.floor(nativeEvent.contentOffset.x / DAY_WIDTH / STRETCH)),
        })}
        contentContainerStyle={styles.chart}
      >
        <View style={{ width: width + 2 * INSET }}>
          <DayAxis days={days} stretch={stretch} />
          <View style={styles.list}>
            <DayLines count={days.length} stretch={stretch} />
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

/** Number of days in a block. Only the visible block and its neighbours are rendered: a timeline can last for years. */
const STRETCH = 20;

const firstShown = (stretch: number) => Math.max(0, stretch - 1) * STRETCH;

/** Draws a line at the start of each day, and at the end of the last one. */
function DayLines({ count, stretch }: { count: number; stretch: number }) {
  const first = firstShown(stretch);
  const shown = Math.min(3 * STRETCH, count + 1 - first);
  return Array.from({ length: shown }, (_, at) => (
    <View key={first + at} style={[styles.dayLine, { left: INSET + (first + at) * DAY_WIDTH }]} />
  ));
}

function DayAxis({ days, stretch }: { days: Date[]; stretch: number }) {
  const today = useToday();
  const first = firstShown(stretch);
  return (
    <View style={[styles.axis, { paddingLeft: INSET + first * DAY_WIDTH }]}>
      {days.slice(first, first + 3 * STRETCH).map((day, at) => (
        <Text
          key={first + at}
          style={[styles.day, dayOf(day) === today.getTime() && styles.today, first + at === days.length - 1 && styles.lastDay]}
        >
          {formatDate(day, 'MMM[\u00A0\u00A0]DD')}
        </Text>
      ))}
    </View>
  );
}

/** Bars longer than this don't fit on a phone's screen. */
const LONG = 3 * DAY_WIDTH;
const LETTER = 6.5;

type BarTextProps = { text: string; left: number; width: number; scrolled: Animated.Value; style?: TextStyle };

/** The text of a bar. In a long bar it moves while the user scrolls, so that it stays visible up to the bar's end. */
function BarText({ text, left, width, scrolled, style }: BarTextProps) {
  const look = [styles.text, style];
  const room = width - text.length * LETTER - 2 * TEXT_INSET;
  if (width <= LONG || room <= 0) {
    return (
      <Text numberOfLines={1} style={look}>
        {text}
      </Text>
    );
  }
  const translateX = scrolled.interpolate({ inputRange: [left, left + room], outputRange: [0, room], extrapolate: 'clamp' });
  return (
    <Animated.Text numberOfLines={1} style={[look, { transform: [{ translateX }] }]}>
      {text}
    </Animated.Text>
  );
}

function TaskBars({ row, scrolled, onOpen }: { row: ChartRow; scrolled: Animated.Value; onOpen: (taskId: string) => void }) {
  const { task, height, left, width, bars, lines } = row;
  return (
    <View style={{ height, left }}>
      <View style={styles.start}>
        <Text numberOfLines={1} maxFontSizeMultiplier={1.4} style={styles.startText}>{convertDateToPlainFormat(task.startDate)}</Text>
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
        <BarText text={task.taskName ?? ''} left={left} width={width} scrolled={scrolled} />
      </Pressable>
      {bars.map(({ kind, text, ...box }, at) => (
        <View key={at} style={[styles.bar, looks[kind].bar, box]}>
          <BarText text={text} left={left + box.left} width={box.width} scrolled={scrolled} style={looks[kind].text} />
        </View>
      ))}
    </View>
  );
}

const INSET = 20;
const TEXT_INSET = 16;

const styles = StyleSheet.create({
  page: { flex: 1 },
  chart: { flexGrow: 1 },
  axis: { flexDirection: 'row', paddingHorizontal: INSET, paddingVertical: space.s, borderBottomWidth: 1, borderColor: colors.line },
  day: { ...type.small, width: DAY_WIDTH },
  today: { fontFamily: fonts.bold, color: colors.primary },
  lastDay: { textAlign: 'right' },
  list: { flex: 1 },
  dayLine: { position: 'absolute', top: 0, bottom: 0, width: 1, backgroundColor: '#EDEDED' },
  rows: { paddingHorizontal: INSET, paddingTop: space.s },
  start: { ...LABEL, justifyContent: 'center', borderRadius: radius.pill, backgroundColor: '#F21C69' },
  startText: { fontFamily: fonts.bold, fontSize: 10, textAlign: 'center', color: colors.white },
  line: { position: 'absolute', backgroundColor: 'lightgray' },
  bar: { position: 'absolute', justifyContent: 'center', paddingHorizontal: TEXT_INSET, borderRadius: radius.pill },
  task: { top: BAR_TOP, height: BAR_HEIGHT, paddingRight: space.s, backgroundColor: '#5BD100' },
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
