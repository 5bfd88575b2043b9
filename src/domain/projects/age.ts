import dayjs from 'dayjs';

const DAY = 24 * 60 * 60 * 1000;

/** How long a project has run. One that begins in ten days also reads 10. */
export function projectAge(startDate: string | undefined, now = new Date()): string {
  const start = dayjs(startDate).toDate();
  if (!startDate || Number.isNaN(start.getTime())) return '';
  // The services write a project's first day in UTC.
  if (start.toISOString().slice(0, 10) === dayjs(now).format('YYYY-MM-DD')) return 'New';
  const today = dayjs(now).startOf('day').valueOf();
  return `Ongoing for ${Math.round(Math.abs(today - start.getTime()) / DAY)} Days`;
}
