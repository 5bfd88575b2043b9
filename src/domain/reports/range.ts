import { formatDate } from '@/services/dates';
import { daysSince } from '@/services/days';
import type { DprReport } from './types';

/** Two days, both of them included. */
export type DayRange = { start: Date; end: Date };

export type RangeOption = { text: string; /** How many days back the range reaches. */ days: number };

/** Its days are picked. */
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

/** Whether a report is of these days. Until both are picked, the custom range lets all through. */
export function isInRange({ createdAt }: Dated, option: RangeOption, picked: DayRange | undefined, now = new Date()) {
  if (option !== customRange) return daysSince(createdAt, now) <= option.days;
  return !picked || (daysSince(createdAt, picked.start) <= 0 && daysSince(createdAt, picked.end) >= 0);
}

/** 2:05PM, whatever the phone's own way of writing times. */
export const reportTime = ({ createdAt }: Dated) => formatDate(createdAt, 'h:mmA');
