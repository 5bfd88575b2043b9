import dayjs, { type Dayjs } from 'dayjs';

/** The days of a month in rows of a week, Sunday first; undefined where the week belongs to another month. */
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

/** Whether a day, month or year has a day that may be picked. The limits' times of day don't count. */
export const offers = ({ min, max }: Range, date: Dayjs, unit: 'day' | 'month' | 'year' = 'day') =>
  !(min && date.isBefore(min, unit)) && !(max && date.isAfter(max, unit));

/** The nearest day that may be picked. */
export function nearest({ min, max }: Range, date: Dayjs): Dayjs {
  if (min && date.isBefore(min, 'day')) return dayjs(min);
  if (max && date.isAfter(max, 'day')) return dayjs(max);
  return date;
}
