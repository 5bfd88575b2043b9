import dayjs from 'dayjs';

/** The midnight a day before; never before today, where a day that has passed stays. */
export function dayBefore(end: Date, now: Date): Date {
  const day = dayjs(end).startOf('day');
  return (dayjs(now).startOf('day').isBefore(day) ? day.subtract(1, 'day') : day).toDate();
}
