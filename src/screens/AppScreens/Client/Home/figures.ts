import { getStatus } from '@/domain/drawings/status';
import type { FileContainer } from '@/domain/drawings/types';
import type { ClientTask } from '@/domain/portal/types';
import { dayOf } from '@/services/days';

export type DrawingCounts = { total: number; approved: number; inDiscussion: number; inExecution: number };

/** Counts drawings by the status of their approval. */
export function countDrawings(containers: Pick<FileContainer, 'fileDetails'>[]): DrawingCounts {
  const states = containers.flatMap(({ fileDetails = [] }) => fileDetails).map(getStatus);
  const approved = states.filter((state) => state === 'Approved' || state === 'selfApproved').length;
  const inExecution = states.filter((state) => state === 'inExecution').length;
  return { total: states.length, approved, inExecution, inDiscussion: states.length - approved - inExecution };
}

/** Counts tasks by their planned dates, whether they are finished or not. */
export function groupTasks(tasks: Pick<ClientTask, 'startDate' | 'endDate'>[], now: Date) {
  const today = dayOf(now);
  const days = tasks.map(({ startDate, endDate }) => ({ start: dayOf(startDate), end: dayOf(endDate) }));
  return {
    inProgress: days.filter(({ start, end }) => start <= today && end >= today).length,
    delayed: days.filter(({ start, end }) => start < today && end < today).length,
    upcoming: days.filter(({ start, end }) => start > today && end > today).length,
  };
}
