import type { TaskEdits } from '@/store/taskManager/types';
import type { TaskRecord } from './types';

/** MT is the task, MTDT an issue on it, MTST a subtask, MTSTDT an issue on a subtask. */
export type Level = 'MT' | 'MTDT' | 'MTST' | 'MTSTDT';
type EditedField = 'N' | 'S' | 'P' | 'F';

/** One item of a task's tree. `ids` is the path to it: first the task's id, last its own. */
export type TreeItem = { level: Level; ids: string[]; record: TaskRecord };

type Fields = Record<'name' | 'assignedTo' | 'assignedBy' | 'start' | 'end', keyof TaskRecord>;

const issue: Fields = {
  name: 'dependencyName',
  assignedTo: 'assignedTo',
  assignedBy: 'assignedBy',
  start: 'startDate',
  end: 'endDate',
};
const fields: Record<Level, Fields> = {
  MT: { ...issue, name: 'taskName' },
  MTDT: issue,
  MTST: {
    name: 'subTaskName',
    assignedTo: 'subTaskAssignedTo',
    assignedBy: 'subTaskAssignedBy',
    start: 'subTaskStartData',
    end: 'subTaskEndDate',
  },
  MTSTDT: issue,
};

/** Returns the record's field with the name, people or dates of an item of this level. */
export const fieldNameOf = (level: Level, field: keyof Fields) => fields[level][field];

export const fieldOf = ({ level, record }: TreeItem, field: keyof Fields) => (record[fieldNameOf(level, field)] ?? '') as string;

/** Returns the task, the issues on it, then each subtask followed by its issues. */
export function itemsOf(task: TaskRecord): TreeItem[] {
  const item = (level: Level, parents: string[], record: TaskRecord): TreeItem => ({ level, ids: [...parents, record._id], record });
  const issues = (level: Level, parents: string[], records: TaskRecord[] = []) =>
    records.map((record) => item(level, parents, record));
  return [
    item('MT', [], task),
    ...issues('MTDT', [task._id], task.dependencies),
    ...(task.subTasks ?? []).flatMap((subtask) => [
      item('MTST', [task._id], subtask),
      ...issues('MTSTDT', [task._id, subtask._id], subtask.subTaskDependencies),
    ]),
  ];
}

const SEPARATOR = '#';

/** Returns the key under which the store keeps a pending edit of an item. */
export const updateTaskKey = ({ level, ids }: Omit<TreeItem, 'record'>, field: EditedField) =>
  [level, ...ids, field].join(SEPARATOR);

export function readUpdateTaskKey(key: string) {
  const [level, ...rest] = key.split(SEPARATOR);
  return { level: level as Level, ids: rest.slice(0, -1), field: rest.at(-1) as EditedField };
}

/**
 * Returns an item's status after the user changed its progress step by step: 1 (started), or 0 once it is back at 0%.
 * `reopened` is true if the user stepped on from a completed item.
 */
export function statusAfterSteps({ record, ...item }: TreeItem, edits: TaskEdits, reopened: boolean) {
  const progress = edits[updateTaskKey(item, 'P')];
  if (progress !== undefined) return progress === '0%' ? 0 : 1;
  return reopened ? 1 : record.status;
}
