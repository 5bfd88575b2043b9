import { formatDate } from '@/services/dates';
import { DAY, dayOf } from '@/services/days';
import type { MomRecord } from './types';

const titles = ['Upcoming', 'Today', 'Last 7 Days', 'Older'] as const;

/** The minutes of a list whose days stand alike to today. */
export type MomSection = { title: (typeof titles)[number]; moms: MomRecord[]; order: number };

function titleOf({ date }: Pick<MomRecord, 'date'>, now: Date): MomSection['title'] | undefined {
  const day = dayOf(date);
  const today = dayOf(now);
  if (Number.isNaN(day)) return undefined;
  if (day >= today) return day > today ? 'Upcoming' : 'Today';
  // Seven whole days have passed until the eighth is over.
  return now.getTime() - Date.parse(date) < 8 * DAY ? 'Last 7 Days' : 'Older';
}

/** What has no day is in no section. */
export function momSections(moms: MomRecord[], now = new Date()): MomSection[] {
  const byTitle = Map.groupBy(moms, (mom) => titleOf(mom, now));
  return titles.flatMap((title, index) => {
    const within = byTitle.get(title);
    return within ? { title, moms: within, order: index + 1 } : [];
  });
}

/** The day of a meeting. An agenda also says from when to when, or nobody who is invited would know. */
export function whenOf({ date, time }: Pick<MomRecord, 'date' | 'time'>, form: string): string {
  const hours = [time?.startTime, time?.endTime].flatMap((moment) => (moment ? formatDate(moment, 'h:mm\u00A0A') : []));
  return [formatDate(date, form), hours.join(' to ')].filter(Boolean).join(', ');
}
