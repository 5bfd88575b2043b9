import dayjs from 'dayjs';

/** Returns the start of the day before `end`, but never a day before today. An `end` in the past stays. */
export function oneDayEarlier(end: Date, now: Date): Date {
  const day = dayjs(end).startOf('day');
  return (dayjs(now).startOf('day').isBefore(day) ? day.subtract(1, 'day') : day).toDate();
}
