import { percentOf, projectIdOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import type { DprState, DprUpdatedTask } from '@/store/dpr/types';

/** The progress that the user enters. The step buttons set the status to match. */
export type Reported = { progress: number; status: number };

export const reportedOf = (task: TaskRecord): Reported => ({ progress: percentOf(task), status: task.status });

export const canRise = ({ progress }: Reported) => progress < 100;
/** Progress can't go below the stored value. */
export const canFall = ({ progress }: Reported, saved: number) => progress > saved;

export const stepUp = ({ progress }: Reported): Reported => ({ progress: progress + 1, status: progress + 1 === 100 ? 2 : 1 });
export const stepDown = ({ progress }: Reported): Reported => ({ progress: progress - 1, status: progress - 1 === 0 ? 0 : 1 });

/** Returns the choices of the status menu for a task with this status. */
export const choicesOf = (status: number, saved: number): Reported[] =>
  [
    { status: 0, progress: 0 },
    { status: 1, progress: saved },
    { status: 2, progress: 100 },
  ].filter((choice) => (choice.status === 0 ? status < 1 : status < 2));

type Buffer = DprState['allUpdatedTasksArr'];

export const isReported = (buffer: Buffer, task: TaskRecord) =>
  (buffer[projectIdOf(task)] ?? []).some(({ taskId }) => taskId === task._id);

/** Adds an update to the report's updates. It replaces an earlier one of the same task. */
export function withUpdate(buffer: Buffer, update: DprUpdatedTask): Buffer {
  const updates = buffer[update.projectId] ?? [];
  const known = updates.some(({ taskId }) => taskId === update.taskId);
  return {
    ...buffer,
    [update.projectId]: known ? updates.map((one) => (one.taskId === update.taskId ? update : one)) : [...updates, update],
  };
}
