import dayjs from 'dayjs';
import { DAY, dayOf } from '../../services/days.ts';

/** How long a project has run. One that begins in ten days also reads 10. */
export function projectAge(startDate: string | undefined, now = new Date()): string {
  const start = dayjs(startDate).toDate();
  if (!startDate || Number.isNaN(start.getTime())) return '';
  // The services write a project's first day in UTC.
  if (start.toISOString().slice(0, 10) === dayjs(now).format('YYYY-MM-DD')) return 'New';
  return `Ongoing for ${Math.round(Math.abs(dayOf(now) - start.getTime()) / DAY)} Days`;
}
