import dayjs, { type Dayjs } from 'dayjs';
import { useState } from 'react';
import { FlatList, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { Dialog } from '@/components/overlay/Dialog';
import { useToday } from '@/services/clock';
import { space, touch, type } from '@/theme';
import { isPickable, nearestPickable, type Range, weeksOf } from './calendar';
import { PickerCell } from './PickerCell';

type Props = Range & {
  visible: boolean;
  /** The day that the picker opens with; by default today. */
  value?: Date;
  /** Called with the picked day. The time of day is that of `value`, or the current one. */
  onConfirm: (date: Date) => void;
  onCancel: () => void;
};

export function DatePicker({ visible, onCancel, ...rest }: Props) {
  return (
    <Dialog visible={visible} onDismiss={onCancel} style={styles.card}>
      <Picker onCancel={onCancel} {...rest} />
    </Dialog>
  );
}

type Part = 'day' | 'month' | 'year';

function Picker({ value, min, max, onConfirm, onCancel }: Omit<Props, 'visible'>) {
  const range = { min, max };
  const [picked, setPicked] = useState(() => nearestPickable(range, dayjs(value)));
  const [shown, setShown] = useState(picked);
  const [part, setPart] = useState<Part>('day');
  const show = (date: Dayjs, next: Part) => {
    setShown(date);
    setPart(next);
  };
  return (
    <>
      <Text accessibilityRole="header" style={styles.picked}>
        {picked.format('ddd, D MMM YYYY')}
      </Text>
      <View style={styles.header}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${shown.format('MMMM YYYY')}, change year`}
          style={styles.month}
          onPress={() => setPart(part === 'year' ? 'day' : 'year')}
        >
          <Text style={type.label}>{shown.format('MMMM YYYY')}</Text>
          <Icon name={part === 'day' ? 'menu-down' : 'menu-up'} />
        </Pressable>
        {part === 'day' &&
          ([-1, 1] as const).map((step) => (
            <IconButton
              key={step}
              icon={step < 0 ? 'chevron-left' : 'chevron-right'}
              label={step < 0 ? 'Previous month' : 'Next month'}
              disabled={!isPickable(range, shown.add(step, 'month'), 'month')}
              onPress={() => setShown(shown.add(step, 'month'))}
            />
          ))}
      </View>
      <View style={styles.body}>
        {part === 'year' ? (
          <Years range={range} shown={shown} onPick={(year) => show(year, 'month')} />
        ) : (
          <ScrollView>
            {part === 'day' && <Days range={range} month={shown} picked={picked} onPick={setPicked} />}
            {part === 'month' && <Months range={range} year={shown} onPick={(month) => show(month, 'day')} />}
          </ScrollView>
        )}
      </View>
      <View style={styles.buttons}>
        <Button kind="text" label="Cancel" onPress={onCancel} />
        <Button kind="text" label="OK" onPress={() => onConfirm(picked.toDate())} />
      </View>
    </>
  );
}

type DaysProps = { range: Range; month: Dayjs; picked: Dayjs; onPick: (day: Dayjs) => void };

function Days({ range, month, picked, onPick }: DaysProps) {
  return (
    <>
      <View style={styles.week} aria-hidden>
        {['S', 'M', 'T', 'W', 'T', 'F', 'S'].map((name, at) => (
          <Text key={at} style={styles.weekday}>
            {name}
          </Text>
        ))}
      </View>
      {weeksOf(month).map((week, at) => (
        <View key={at} style={styles.week}>
          {week.map((day, weekday) =>
            day ? (
              <PickerCell
                key={weekday}
                style={styles.day}
                text={String(day.date())}
                label={day.format('D MMMM YYYY')}
                selected={day.isSame(picked, 'day')}
                today={day.isSame(undefined, 'day')}
                disabled={!isPickable(range, day)}
                onPress={() => onPick(picked.year(day.year()).month(day.month()).date(day.date()))}
              />
            ) : (
              <View key={weekday} style={styles.day} />
            ),
          )}
        </View>
      ))}
    </>
  );
}

function Months({ range, year, onPick }: { range: Range; year: Dayjs; onPick: (month: Dayjs) => void }) {
  return (
    <View style={styles.grid}>
      {Array.from({ length: 12 }, (_, at) => year.startOf('year').add(at, 'month')).map((month) => (
        <PickerCell
          key={month.month()}
          style={styles.wide}
          text={month.format('MMM')}
          label={month.format('MMMM')}
          disabled={!isPickable(range, month, 'month')}
          onPress={() => onPick(month)}
        />
      ))}
    </View>
  );
}

const YEARS_BACK = 100;
const YEARS_AHEAD = 20;
const YEARS_IN_ROW = 3;
const YEAR_ROW = 48;

function Years({ range, shown, onPick }: { range: Range; shown: Dayjs; onPick: (year: Dayjs) => void }) {
  const now = useToday().getFullYear();
  const from = range.min?.getFullYear() ?? now - YEARS_BACK;
  const to = range.max?.getFullYear() ?? now + YEARS_AHEAD;
  return (
    <FlatList
      data={Array.from({ length: to - from + 1 }, (_, at) => from + at)}
      numColumns={YEARS_IN_ROW}
      keyExtractor={String}
      initialScrollIndex={Math.max(0, Math.floor((shown.year() - from) / YEARS_IN_ROW) - 2)}
      getItemLayout={(_, index) => ({ length: YEAR_ROW, offset: YEAR_ROW * index, index })}
      renderItem={({ item }) => (
        <PickerCell
          style={styles.wide}
          text={String(item)}
          selected={item === shown.year()}
          onPress={() => onPick(shown.year(item))}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  // Wide enough for seven days of full touch size, and still fits a small phone.
  card: { padding: space.s, maxWidth: 340 },
  picked: { ...type.title, paddingHorizontal: space.m, paddingTop: space.s },
  header: { flexDirection: 'row', alignItems: 'center' },
  month: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: touch, paddingLeft: space.m },
  // As high as the longest month, so that the buttons stay in place. On a low screen the days scroll above the buttons.
  body: { height: 24 + 6 * touch, flexShrink: 1 },
  week: { flexDirection: 'row', justifyContent: 'space-between' },
  weekday: { ...type.small, flex: 1, height: 24, textAlign: 'center' },
  day: { flex: 1, height: touch },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  wide: { width: `${100 / YEARS_IN_ROW}%`, height: YEAR_ROW },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s },
});
