import { dayOf } from '@/services/days';
import { type KindLabels, kindLabels } from './kinds';
import { priorityOf, statusOf } from './labels';
import type { TaskRecord } from './types';

const ALL = 'All';

/** The chosen options of each group of the filter, in the order in which the user chose them, or "All" alone. */
export type TaskFilters = {
  taskType: string[];
  taskStatus: string[];
  priority: string[];
  /** User ids. */
  teamMember: string[];
};

export const noFilters: TaskFilters = { taskType: [ALL], taskStatus: [ALL], priority: [ALL], teamMember: [ALL] };

export const isFiltering = (chosen: string[]) => !chosen.includes(ALL);
export const isFiltered = (filters: TaskFilters) => Object.values(filters).some(isFiltering);

/** Returns a group's chosen options after a tap on one of them. The option `all` includes every other one. */
export function withTapped(chosen: string[], option: string, all = ALL): string[] {
  if (option === all) return [all];
  const others = chosen.filter((one) => one !== option && one !== all);
  if (!chosen.includes(option)) return [...others, option];
  return others.length > 0 ? others : [all];
}

type Rule = { kinds: KindLabels; isLate: (task: TaskRecord, today: number) => boolean };

const hasEnded = ({ endDate }: TaskRecord, today: number) => dayOf(endDate) < today;

/** Each list names task kinds and recognises delayed tasks in its own way. */
export const filterRules = {
  /** For the task list of a single project. */
  ofProject: { kinds: kindLabels.ofProject, isLate: hasEnded },
  /** For choosing the project cards, and for the counts on them. */
  projectCards: { kinds: kindLabels.byProject, isLate: hasEnded },
  /** For the task rows in a project card. */
  projectRows: { kinds: kindLabels.byProject, isLate: (task, today) => task.status !== 2 && hasEnded(task, today) },
  byDate: {
    kinds: kindLabels.byDate,
    isLate: ({ status, plannedEndDate, endDate }, today) => status !== 2 && dayOf(plannedEndDate || endDate) < today,
  },
} satisfies Record<string, Rule>;

const statusLabel = ({ taskType, status }: TaskRecord) =>
  taskType === 'Material Request' && status !== 2 ? 'In-Progress' : statusOf(status).filter;

export function filterTasks(tasks: TaskRecord[], filters: TaskFilters, { kinds, isLate }: Rule, now: Date) {
  if (!isFiltered(filters)) return tasks;
  const today = dayOf(now);
  const lets = (chosen: string[], ...labels: (string | undefined)[]) =>
    !isFiltering(chosen) || chosen.some((one) => labels.includes(one));
  return tasks.filter(
    (task) =>
      lets(filters.taskType, task.newTaskType === 'Issue' ? 'Issues' : kinds[task.taskType]) &&
      lets(filters.taskStatus, statusLabel(task), isLate(task, today) ? 'Delay' : undefined) &&
      lets(filters.priority, priorityOf(task.priority).label) &&
      lets(filters.teamMember, task.assignedTo),
  );
}
