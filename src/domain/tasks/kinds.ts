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

// Older records name their kinds in several ways: each table has the texts that count for it, exactly.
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

/** Which screen a task opens in; some records have none. */
export function screenOf({ taskType, newTaskType }: Kind): TaskScreen | undefined {
  if (taskType === 'Observation Task') return newTaskType === 'Issue' ? 'observation' : undefined;
  return (Object.keys(screens) as TaskScreen[]).find((screen) => screens[screen].includes(taskType));
}

/** What a filter calls each kind, where it knows it. */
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

/** What a list calls a task's kind. */
export const kindOf = ({ taskType, newTaskType }: Kind) =>
  newTaskType === 'Issue' || issues.includes(taskType) ? 'Issue' : taskType;
