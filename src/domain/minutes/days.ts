import { formatDate } from '@/services/dates';
import { DAY, dayOf } from '@/services/days';
import type { MomRecord } from './types';

const titles = ['Upcoming', 'Today', 'Last 7 Days', 'Older'] as const;

/** A section in the list of a project's minutes of meetings, such as "Today". */
export type MomSection = { title: (typeof titles)[number]; moms: MomRecord[]; order: number };

function titleOf({ date }: Pick<MomRecord, 'date'>, now: Date): MomSection['title'] | undefined {
  const day = dayOf(date);
  const today = dayOf(now);
  if (Number.isNaN(day)) return undefined;
  if (day >= today) return day > today ? 'Upcoming' : 'Today';
  // `date` can be the beginning of a day, so the day of a week ago can have begun almost 8 × 24 hours ago.
  return now.getTime() - Date.parse(date) < 8 * DAY ? 'Last 7 Days' : 'Older';
}

/** Groups minutes of meetings by the day of the meeting. Leaves out those without a valid date. */
export function momSections(moms: MomRecord[], now: Date): MomSection[] {
  const byTitle = Map.groupBy(moms, (mom) => titleOf(mom, now));
  return titles.flatMap((title, index) => {
    const within = byTitle.get(title);
    return within ? { title, moms: within, order: index + 1 } : [];
  });
}

/** Returns the day of a meeting. For an agenda it adds the start and end, which the invited people need. */
export function meetingDay({ date, time }: Pick<MomRecord, 'date' | 'time'>, form: string): string {
  const hours = [time?.startTime, time?.endTime].flatMap((moment) => (moment ? formatDate(moment, 'h:mm\u00A0A') : []));
  return [formatDate(date, form), hours.join(' to ')].filter(Boolean).join(', ');
}
