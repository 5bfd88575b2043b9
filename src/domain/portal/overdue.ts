import type { ClientTask } from './types';
import { DAY, today } from '@/services/days';

/** Whole days from a task's end to the beginning of today, whether it was finished or not. */
export function overdueDays({ startDate, endDate }: Pick<ClientTask, 'startDate' | 'endDate'>, midnight = today().getTime()): number {
  const end = Date.parse(endDate);
  return Date.parse(startDate) < midnight && end < midnight ? Math.floor((midnight - end) / DAY) : 0;
}
