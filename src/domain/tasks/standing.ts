import { dayOf, daysSince } from '../../services/days.ts';
import type { RfiRecord } from '../rfi/types';
import { screenOf } from './kinds.ts';
import type { ProjectName, TaskRecord } from './types';

export const nameOf = (task: Partial<TaskRecord>) =>
  task.taskName || task.observationName || task.subTaskName || task.dependencyName || '';

/**
 * Returns the task that a notification names first: it names an issue before the issue's task. The quotation marks keep
 * “Tile” from matching “Tile floor”.
 */
export function taskNamedIn(notice: string, tasks: TaskRecord[]): TaskRecord | undefined {
  const placeOf = (task: TaskRecord) => notice.indexOf(`“${nameOf(task)}”`);
  return tasks.filter((task) => placeOf(task) >= 0).sort((one, other) => placeOf(one) - placeOf(other))[0];
}

/** Returns a task's project. The services return it as an id, as a record or as a list with one record. */
export function projectOf({ projectId, projectName = '' }: Pick<TaskRecord, 'projectId' | 'projectName'>): ProjectName {
  const project = [projectId].flat()[0] ?? '';
  return typeof project === 'string' ? { _id: project, name: projectName } : project;
}

export const projectIdOf = ({ projectId }: Pick<TaskRecord, 'projectId'>): string => projectOf({ projectId })._id;

export const startOf = (task: TaskRecord) => (task.taskType === 'SubTask' ? task.subTaskStartData : task.startDate);

const ends: Record<string, 'subTaskEndDate' | 'dueDate'> = {
  SubTask: 'subTaskEndDate',
  'Material Request': 'dueDate',
  'Material Request Task': 'dueDate',
};
export const endOf = (task: TaskRecord) => task[ends[task.taskType] ?? 'endDate'];

/** Returns a task's planned days. A firm's own services have no separate plan: there the start and end count. */
export const plannedDays = ({ plannedDate, plannedEndDate, startDate, endDate }: TaskRecord) => ({
  start: plannedDate || startDate,
  end: plannedEndDate || endDate,
});

/** Returns the whole days since a task's end date. */
export const daysLate = (task: TaskRecord, now: Date) => daysSince(endOf(task), now);

export const percentOf = ({ progress }: Partial<Pick<TaskRecord, 'progress'>>) => Number.parseInt(String(progress), 10) || 0;

export const isCompleted = (task: Partial<Pick<TaskRecord, 'status' | 'progress'>>) => task.status === 2 || percentOf(task) === 100;

/**
 * Returns why a task can't be completed: a list has open points, or a request for information has no answer. Older versions of the
 * app could complete such tasks in the daily report.
 */
export function whyOpen(task: Pick<RfiRecord, 'taskType' | 'images' | 'reply'>): string | undefined {
  const screen = screenOf(task);
  const isList = screen === 'snaglist' || screen === 'qaqc';
  if (isList && task.images?.some(({ isResolved }) => !isResolved)) return 'Open this list under “Task” and resolve all points first';
  return screen === 'rfi' && !task.reply?.length ? 'Open this RFI under “Task” and answer it first' : undefined;
}

export const hasOpenIssue = ({ dependencies = [], subTaskDependencies = [] }: TaskRecord) =>
  [...dependencies, ...subTaskDependencies].some(({ status }) => status !== 2);

type Days = { start: number; end: number; today: number; completed: boolean; closed: boolean };

function daysOf(task: TaskRecord, today: number): Days {
  return {
    today,
    start: dayOf(startOf(task)),
    end: dayOf(endOf(task)),
    completed: isCompleted(task),
    closed: task.status === 2,
  };
}

type Tests<Group extends string> = Record<Group, (days: Days) => boolean>;

const isLate = ({ today, end, closed }: Days) => today > end && !closed;
const isAhead = ({ today, start, completed }: Days) => start > today && !completed;

const inProject = {
  delayed: isLate,
  inProgress: ({ today, start, end, completed }: Days) => start <= today && end >= today && !completed,
  upcoming: isAhead,
  completed: ({ completed }: Days) => completed,
};

const byDate = {
  delayed: isLate,
  'in progress': ({ today, start, end, completed }: Days) => start < today && end >= today && !completed,
  "today's": ({ today, start, completed }: Days) => start === today && !completed,
  upcoming: isAhead,
  completed: ({ completed }: Days) => completed,
};

export type ProjectStanding = keyof typeof inProject;
export type DateStanding = keyof typeof byDate;

function group<Group extends string>(tests: Tests<Group>, tasks: TaskRecord[], now: Date, once: boolean) {
  const today = dayOf(now);
  const names = Object.keys(tests) as Group[];
  const groups = Object.fromEntries(names.map((name) => [name, [] as TaskRecord[]])) as Record<Group, TaskRecord[]>;
  for (const task of tasks) {
    const days = daysOf(task, today);
    const fitting = names.filter((name) => tests[name](days));
    for (const name of once ? fitting.slice(0, 1) : fitting) groups[name].push(task);
  }
  return groups;
}

/** Groups a project's tasks by their state. Each task is only in the first group that it fits. */
export const groupInProject = (tasks: TaskRecord[], now: Date) => group(inProject, tasks, now, true);

/** Groups tasks by date. An overdue task at 100% that isn't marked as completed is in two groups. */
export const groupByDate = (tasks: TaskRecord[], now: Date) => group(byDate, tasks, now, false);
