import type { ClientTask } from './types';
import { DAY } from '@/services/days';

/** Returns the whole days from a task's end to the start of today, even for a finished task; 0 if the end isn't past. */
export function overdueDays({ startDate, endDate }: Pick<ClientTask, 'startDate' | 'endDate'>, midnight: number): number {
  const end = Date.parse(endDate);
  return Date.parse(startDate) < midnight && end < midnight ? Math.floor((midnight - end) / DAY) : 0;
}
