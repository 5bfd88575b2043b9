import type { TaskRecord } from './types';

type Kind = Pick<TaskRecord, 'taskType' | 'newTaskType'>;

export type TaskScreen =
  | 'todo'
  | 'timeline'
  | 'timesheet'
  | 'subtask'
  | 'issue'
  | 'subtaskIssue'
  | 'materialRequest'
  | 'observation'
  | 'snaglist'
  | 'qaqc'
  | 'approval'
  | 'rfi';

// Older records have several texts for one kind. Each screen lists the exact texts that open it.
const screens: Record<TaskScreen, string[]> = {
  todo: ['Todo', 'To-Do', 'to-do'],
  timeline: ['Timeline', 'Timeline task', 'timeline', 'Timeline Task', 'timeline task'],
  timesheet: ['TimeSheet', 'timesheet', 'timesheetTask'],
  subtask: ['SubTask', 'sub tasks', 'subtasks'],
  issue: ['Dependencies', 'dependency'],
  subtaskIssue: ['SubTask Dependencies', ' SubTask Dependencies', 'subtaskDependency'],
  materialRequest: ['Material Request Task', 'Material Request', 'materialRequest'],
  observation: ['Observation', 'observation'],
  snaglist: ['Snaglist', 'snag'],
  qaqc: ['QAQC', 'QA/QC'],
  approval: ['Approval Task', 'approvalRequested'],
  rfi: ['RFI'],
};

/** Returns the screen that a task opens in; undefined for some records. */
export function screenOf({ taskType, newTaskType }: Kind): TaskScreen | undefined {
  if (taskType === 'Observation Task') return newTaskType === 'Issue' ? 'observation' : undefined;
  return (Object.keys(screens) as TaskScreen[]).find((screen) => screens[screen].includes(taskType));
}

/** The filter's names for kinds of tasks, by `taskType`. A filter doesn't know every kind. */
export type KindLabels = Record<string, string>;

const byDate: KindLabels = {
  'Todo Task': 'To-Do',
  Todo: 'To-Do',
  Timeline: 'Timeline',
  TimeSheet: 'Timesheet',
  SubTask: 'Subtask',
  'Material Request': 'Material Request',
  'Approval Task': 'Approval Request',
  'QA/QC': 'QA/QC',
  Snaglist: 'Snaglist',
};
const byProject: KindLabels = { ...byDate, rfi: 'RFI', Rfi: 'RFI', RFI: 'RFI' };

export const kindLabels = {
  byDate,
  byProject,
  ofProject: { ...byProject, 'To-Do': 'To-Do', 'sub tasks': 'Subtask', snag: 'Snaglist', Observation: 'Issues' } as KindLabels,
};

const issues = [
  'Observation',
  'Observation Task',
  'Dependencies',
  'Subtask Dependencies',
  'SubTask Dependencies',
  ' SubTask Dependencies',
];

/** Returns the name that lists show for a task's kind. */
export const kindOf = ({ taskType, newTaskType }: Kind) =>
  newTaskType === 'Issue' || issues.includes(taskType) ? 'Issue' : taskType;
