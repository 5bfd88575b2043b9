import { formatDate } from '@/services/dates';
import { daysSince } from '@/services/days';
import type { DprReport } from './types';

/** Two days, both included. */
export type DayRange = { start: Date; end: Date };

export type RangeOption = { text: string; /** How many days back the range reaches. */ days: number };

/** The user picks the first and last day of this range. */
export const customRange: RangeOption = { text: 'Custom range...', days: Infinity };

export const rangeOptions: RangeOption[] = [
  { text: 'Any time', days: Infinity },
  { text: 'Past 3 days', days: 3 },
  { text: 'Past week', days: 7 },
  { text: 'Past month', days: 30 },
  { text: 'Past year', days: 365 },
  customRange,
];

type Dated = Pick<DprReport, 'createdAt'>;

/** Whether a report is from within the range. The custom range includes all reports until the user has picked both days. */
export function isInRange({ createdAt }: Dated, option: RangeOption, picked: DayRange | undefined, now: Date) {
  if (option !== customRange) return daysSince(createdAt, now) <= option.days;
  return !picked || (daysSince(createdAt, picked.start) <= 0 && daysSince(createdAt, picked.end) >= 0);
}

/** Returns a report's time as "2:05PM", whatever format the phone is set to. */
export const reportTime = ({ createdAt }: Dated) => formatDate(createdAt, 'h:mmA');
