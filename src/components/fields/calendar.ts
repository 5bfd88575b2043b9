import dayjs, { type Dayjs } from 'dayjs';

/** Returns the days of a month in rows of a week, Sunday first; undefined where a day belongs to another month. */
export function weeksOf(month: Dayjs): (Dayjs | undefined)[][] {
  const first = month.startOf('month');
  const weeks = Math.ceil((first.day() + first.daysInMonth()) / 7);
  return Array.from({ length: weeks }, (_, week) =>
    Array.from({ length: 7 }, (__, weekday) => {
      const day = first.add(week * 7 + weekday - first.day(), 'day');
      return day.month() === first.month() ? day : undefined;
    }),
  );
}

export type Range = { min?: Date; max?: Date };

/**
 * Returns whether a day, month or year contains a day that the user may pick. The time of day of `min` and `max` doesn't
 * count.
 */
export const isPickable = ({ min, max }: Range, date: Dayjs, unit: 'day' | 'month' | 'year' = 'day') =>
  !(min && date.isBefore(min, unit)) && !(max && date.isAfter(max, unit));

/** Returns the nearest day that the user may pick. */
export function nearestPickable({ min, max }: Range, date: Dayjs): Dayjs {
  if (min && date.isBefore(min, 'day')) return dayjs(min);
  if (max && date.isAfter(max, 'day')) return dayjs(max);
  return date;
}
