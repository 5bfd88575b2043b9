import dayjs from 'dayjs';
import { DAY, dayOf } from '../../services/days.ts';

/** Returns how long a project has run. One that starts in ten days also reads "Ongoing for 10 Days". */
export function projectAge(startDate: string | undefined, now: Date): string {
  const start = dayjs(startDate).toDate();
  if (!startDate || Number.isNaN(start.getTime())) return '';
  // The services send the start as a day in UTC, so compare it in UTC.
  if (start.toISOString().slice(0, 10) === dayjs(now).format('YYYY-MM-DD')) return 'New';
  return `Ongoing for ${Math.round(Math.abs(dayOf(now) - start.getTime()) / DAY)} Days`;
}
