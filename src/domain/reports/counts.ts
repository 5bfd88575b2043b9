import type { TaskRecord } from '../tasks/types';

type Counted = Pick<Partial<TaskRecord>, 'startDate' | 'endDate'> & Pick<TaskRecord, 'progress'>;

export type StatusCounts = { notStarted: number; inProgress: number; delayed: number; completed: number };

/**
 * Returns a task's status. Once its end date is past, a task counts as delayed, even if it is finished. Without a number as
 * its progress it has no status.
 */
function statusOf({ startDate, endDate, progress }: Counted, now: Date): keyof StatusCounts | undefined {
  const isPast = (date = '') => now.getTime() > Date.parse(date);
  const percent = Number.parseInt(String(progress), 10);
  if (isPast(startDate) && isPast(endDate)) return 'delayed';
  if (percent === 0) return 'notStarted';
  if (percent === 100) return 'completed';
  return percent > 0 && percent < 100 ? 'inProgress' : undefined;
}

export function countByStatus(tasks: Counted[], now: Date): StatusCounts {
  const counts: StatusCounts = { notStarted: 0, inProgress: 0, delayed: 0, completed: 0 };
  for (const task of tasks) {
    const status = statusOf(task, now);
    if (status) counts[status] += 1;
  }
  return counts;
}
