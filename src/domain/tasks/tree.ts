import type { TaskEdits } from '@/store/taskManager/types';
import type { TaskRecord } from './types';

/** The task, an issue on it, a subtask, an issue on a subtask. */
export type Level = 'MT' | 'MTDT' | 'MTST' | 'MTSTDT';
type EditedField = 'N' | 'S' | 'P' | 'F';

/** One item of a task's tree. `ids` lead to it from the task, its own comes last. */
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

/** What a level calls the name, people or dates of its items. */
export const fieldNameOf = (level: Level, field: keyof Fields) => fields[level][field];

export const fieldOf = ({ level, record }: TreeItem, field: keyof Fields) => (record[fieldNameOf(level, field)] ?? '') as string;

/** A task, then the issues on it, then each subtask with the issues on that. */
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

/** Under which a pending edit of an item is kept. */
export const updateTaskKey = ({ level, ids }: Omit<TreeItem, 'record'>, field: EditedField) =>
  [level, ...ids, field].join(SEPARATOR);

export function readUpdateTaskKey(key: string) {
  const [level, ...rest] = key.split(SEPARATOR);
  return { level: level as Level, ids: rest.slice(0, -1), field: rest.at(-1) as EditedField };
}

/**
 * An item's status once its progress was stepped: a step begins the work, steps back to 0% take that back.
 * A completed item on which somebody stepped on is `reopened`.
 */
export function statusAfterSteps({ record, ...item }: TreeItem, edits: TaskEdits, reopened: boolean) {
  const progress = edits[updateTaskKey(item, 'P')];
  if (progress !== undefined) return progress === '0%' ? 0 : 1;
  return reopened ? 1 : record.status;
}
