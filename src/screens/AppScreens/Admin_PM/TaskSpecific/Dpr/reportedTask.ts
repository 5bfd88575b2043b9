import { getTask } from '@/domain/tasks/requests';
import { endOf, percentOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import type { RequestResult } from '@/services/requests';

/** A task as the services have it, and its main task if it is a part of one. */
export type StoredTask = { task: TaskRecord; parent?: TaskRecord };

/** A task as the report lists it, brought up to date by `withLatestState`. */
export type ReportedTask = TaskRecord & { cameFrom?: string };

export const isPart = ({ taskType }: TaskRecord) => taskType === 'Dependencies' || taskType === 'SubTask';

export async function loadTask(listed: TaskRecord) {
  const found = await getTask(listed._id);
  const parentId = isPart(listed) ? found.data?.task_id : undefined;
  const parent = parentId === undefined ? undefined : (await getTask(parentId)).data;
  return found.data?._id ? { ...found, data: { task: found.data, parent: parent ?? undefined } } : (found as RequestResult<null>);
}

/**
 * Returns the listed task with its latest assignee, progress and files, so that an update doesn't undo what colleagues have
 * changed.
 */
export function withLatestState(listed: ReportedTask, { task }: StoredTask): ReportedTask {
  const { assignedTo, assignedToId, assignee, subTaskAssignedTo, ...latest } = { ...listed, ...task };
  const { task_id, progress, status, fileLink, actualDate, actualEndDate } = latest;
  const people = { assignedTo, assignedToId, assignee, subTaskAssignedTo };
  return { ...listed, ...people, task_id, progress, status, fileLink, actualDate, actualEndDate };
}

export function plannedEndOf(listed: TaskRecord, { task }: StoredTask) {
  if (isPart(listed)) return endOf(listed);
  return listed.taskType === 'Material Request Task' ? task.dueDate : (task.plannedEndDate ?? task.endDate);
}

export const issuesOf = ({ taskType }: TaskRecord, { task }: StoredTask): TaskRecord[] => {
  if (taskType === 'Dependencies') return [];
  return (taskType === 'SubTask' ? task.subTaskDependencies : task.dependencies) ?? [];
};

export const isAssignedTo = (userId: string, { assignedTo, assignedToId, assignee, subTaskAssignedTo }: TaskRecord) =>
  [assignedTo, assignedToId, assignee?.userId, subTaskAssignedTo].includes(userId);

// Kinds of task that are completed on other screens.
const completedElsewhere = ['Approval Task', 'Observation Task', 'Material Request Task'];

export const canBeUpdated = (userId: string, listed: TaskRecord, { task }: StoredTask) =>
  isAssignedTo(userId, listed) && percentOf(task) !== 100 && task.status !== 2 && !completedElsewhere.includes(listed.taskType);
