/*
 * Lets the user set a start and an end day, either with arrows that move one day or with a day
 * picker. Both ways go through `set`, which keeps the two days in order, remembers which sides the
 * user has touched and tells the parent. The range holds real dates from the start, while `chosen`
 * decides whether a side shows its date or a placeholder.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { DayPicker } from '@/components/fields/PickerFields';
import type { DayRange } from '@/domain/reports/range';
import { useToday } from '@/services/clock';
import { convertDateToCreateTaskFormat } from '@/services/dates';
import { daysSince, today } from '@/services/days';
import { colors, radius, space, touch, type } from '@/theme';

type Side = keyof DayRange;

/**
 * Builds the date from its parts, so the constructor carries over month ends: 31 January plus 1
 * gives 1 February. Adding 24 hours instead would miss the day when the clocks change.
 */
const nextDay = (date: Date, step: 1 | -1) => new Date(date.getFullYear(), date.getMonth(), date.getDate() + step);

/** Selects the first and the last day of a report. Neither can be in the future, and the last can't precede the first. */
export function DateRangePicker({ onChange }: { onChange?: (range: DayRange) => void }) {
  const [range, setRange] = useState<DayRange>(() => ({ start: today(), end: today() }));
  // Holds each side at most once, so a length of 2 means that both were picked.
  const [chosen, setChosen] = useState<Side[]>([]);
  const now = useToday();

  const set = (side: Side, day: Date) => {
    // A fresh copy, so that moving `end` below leaves the current state untouched.
    const next = { ...range, [side]: day };
    // If the user picks a start after the end, the end moves to the same day.
    if (next.end < next.start) next.end = next.start;
    // Only the side the user touched counts as picked. An end that was merely pushed along by the
    // start still shows the placeholder, and nothing is reported yet.
    const picked = chosen.includes(side) ? chosen : [...chosen, side];
    setRange(next);
    setChosen(picked);
    // Report the range only once the user has picked both days.
    if (picked.length === 2) onChange?.(next);
  };
  // An untouched side has no arrows, as its date isn't visible yet.
  const canStep = (side: Side, step: 1 | -1) => {
    if (!chosen.includes(side)) return false;
    if (step === 1) return daysSince(range[side], now) > 0;
    // The start may always go back. The end may do so only while it is after the start: with both
    // on the 5th, its left arrow is disabled.
    return side === 'start' || range.end > range.start;
  };

  return (
    <View style={styles.row}>
      {(['start', 'end'] as const).map((side) => {
        const label = side === 'start' ? 'Start' : 'End';
        const text = chosen.includes(side) ? convertDateToCreateTaskFormat(range[side]) : 'dd/mm/yy';
        return (
          <View key={side} style={styles.side}>
            <Text style={type.small}>{label}</Text>
            <View style={styles.box}>
              <IconButton
                icon="chevron-left"
                label={`${label} one day earlier`}
                disabled={!canStep(side, -1)}
                onPress={() => set(side, nextDay(range[side], -1))}
              />
              <DayPicker value={range[side]} min={side === 'end' ? range.start : undefined} max="today" onPick={(day) => set(side, day)}>
                {(open) => (
                  <Pressable accessibilityRole="button" accessibilityLabel={`${label} ${text}`} style={styles.day} onPress={open}>
                    <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
                      {text}
                    </Text>
                  </Pressable>
                )}
              </DayPicker>
              <IconButton
                icon="chevron-right"
                label={`${label} one day later`}
                disabled={!canStep(side, 1)}
                onPress={() => set(side, nextDay(range[side], 1))}
              />
            </View>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  side: { flex: 1, gap: space.xs },
  box: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderColor: colors.outline, borderRadius: radius.field },
  day: { flex: 1, minWidth: 0, minHeight: touch, justifyContent: 'center' },
  text: { ...type.small, textAlign: 'center', color: colors.text },
});
