import { getStore } from '@/store';
import { updateTask } from '@/store/taskManager/actions';
import type { TaskEdits } from '@/store/taskManager/types';
import { percentOf } from './standing';

type WithProgress = { status?: number; progress?: string | number };

const STATUS_LABELS = ['Not Started', 'Started', 'Completed', 'Rejected'];

const COMPLETED = 2;
const REJECTED = 3;

const pendingPercent = (key: string, { progress }: WithProgress, edits: TaskEdits) =>
  percentOf({ progress: String(edits[key] ?? progress) });

/** Returns the name of a task's status, with the user's pending edit applied. */
export const getStatus = (key: string, task: WithProgress, edits: TaskEdits): string | undefined =>
  STATUS_LABELS[Number(edits[key] || task.status)];

/** Returns a task's progress, with the user's pending edit applied. */
export function getProgress(key: string, task: WithProgress, edits: TaskEdits): string {
  if (task.status === COMPLETED) return '100%';
  if (task.status === REJECTED) return '0%';
  return `${pendingPercent(key, task, edits)}%`;
}

function step(key: string, by: 1 | -1, task: WithProgress, edits: TaskEdits) {
  const now = pendingPercent(key, task, edits);
  // Only the status completes a task, so the steps end at 99%. They never go below the stored progress.
  const allowed = by > 0 ? now < 99 : now > percentOf(task);
  if (allowed) getStore().dispatch(updateTask({ key, value: `${now + by}%` }));
}

export const incrementPercent = (key: string, task: WithProgress, edits: TaskEdits) => step(key, 1, task, edits);
export const decrementPercent = (key: string, task: WithProgress, edits: TaskEdits) => step(key, -1, task, edits);
