import { randomUUID } from 'expo-crypto';
import { changeLatest } from '@/services/changeLatest';
import { mergeEdits } from '@/services/mergeEdits';
import { get, post } from '@/services/operations';
import { logFailure, readAnswer, type RequestResult } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';
import type { AnsweredList } from './answers';
import { withOthersEdits } from './draft';
import { projectIdOf } from './standing';
import type {
  ChecklistEntry,
  CreateTaskObj,
  EditedTask,
  FileEntry,
  IssueRequest,
  NewSubTask,
  NewTaskComment,
  OldTask,
  TaskListFlag,
  TaskRecord,
} from './types';

/** Loads the projects that the user follows, each with its tasks. */
export const getTasksOfProjects = (flag: TaskListFlag) => get('/api/timelines2/get-projects-by-userId', { ...userIdParam(), flag });

export const getProjectTasks = (projectId: string, flag: TaskListFlag) =>
  get('/api/timelines2/get-tasks-by-projectId', { projectId, flag, ...userIdParam() });

const BY_KIND = {
  0: '/api/timelines2/get-project-tasks-of-user',
  1: '/api/timelines2/get-project-tasks-assigned-by-user',
  2: '/api/timelines2/get-project-tasks-of-team',
} as const;

/** Loads the same tasks as `getTasksOfProjects`, grouped by kind. */
export const getTasksByKind = (flag: TaskListFlag) => get(BY_KIND[flag], userIdParam());

/** Loads a work item of any kind; null if it was deleted. */
export const getTask = (id: string, query: { flag?: 1 } = {}) =>
  get('/api/timelines2/get-all-type-tasks-by-id', { id, ...query });

/** Loads a task with its subtasks and issues. */
export const getTaskTree = (id: string) => get('/api/timelines2/get-specific-task', { id });

/** Creates a task. The answer has the new task's `_id`. */
export const createTask = (draft: CreateTaskObj | OldTask, saveId: string) =>
  post('/api/timelines2/save-multiple-tasks', [draft], userIdParam(), saveId);

export const getTaskLogs = (taskId: string) => get('/api/timelines2/get-task-logs', { taskId });

export const getTaskComments = (taskId: string) => get('/api/timelines2/get-task-comments', { taskId });

export const addTaskComment = (taskId: string, comment: NewTaskComment, saveId: string) =>
  post('/api/timelines2/add-comment', comment, { taskId }, saveId);

export const getCommentCount = (taskId: string) =>
  post('/api/timelines2/get-comment-counts-by-taskIds', { taskId: [taskId] });

const withChecklist = (found: TaskRecord | null) => (Array.isArray(found?.checkList) ? found : undefined);

/**
 * Stores the answers to a task's checklist. Merges in the answers that others have given meanwhile, and returns the merged
 * list.
 */
export const editChecklist = (taskId: string, answered: AnsweredList): Promise<RequestResult<ChecklistEntry[]>> =>
  changeLatest(
    async () => readAnswer(await getTask(taskId), withChecklist),
    async ({ checkList = [] }, seen) => {
      const merged = mergeEdits(checkList, answered.read, answered.checkList, ({ _id }) => _id);
      const answer = await post('/api/timelines2/edit-checklist', merged, { taskId }, undefined, seen);
      return answer.error ? answer : { ...answer, data: merged };
    },
  );

/** The fields that can be changed in a work item of any kind. */
export type TaskChanges = Parameters<typeof post<'/api/timelines2/edit-task'>>[1];

export const editTask = (query: { taskId: string; projectId?: string; userId?: string }, changes: TaskChanges, seen?: string) =>
  post('/api/timelines2/edit-task', changes, query, undefined, seen);

export const editTaskIssue = (query: { taskId: string; dependencyId: string; projectId?: string }, changes: TaskChanges, seen?: string) =>
  post('/api/timelines2/edit-task-dependency', changes, query, undefined, seen);

export const editSubTask = (query: { taskId: string; subTaskId: string; projectId?: string }, changes: TaskChanges, seen?: string) =>
  post('/api/timelines2/edit-subTask', changes, query, undefined, seen);

export const editSubTaskIssue = (
  query: { taskId: string; subTaskId: string; subTaskDependencyId: string; projectId?: string; flag?: 1 },
  changes: TaskChanges,
  seen?: string,
) => post('/api/timelines2/edit-subTask-dependency', changes, query, undefined, seen);

/**
 * Saves what the user has changed in a task's form. `read` has the fields that the form had loaded: what colleagues have
 * changed in the task since then stays.
 */
export const saveTaskForm = (task: TaskRecord, read: EditedTask, edited: EditedTask) =>
  changeLatest(
    // If a colleague has deleted the task, the services refuse the save.
    async () => readAnswer(await getTask(task._id), (found) => found ?? task),
    (latest, seen) =>
      editTask({ taskId: task._id, projectId: edited.projectId, ...userIdParam() }, withOthersEdits(edited, read, latest), seen),
  );

type HoursChange = Parameters<typeof post<'/api/timesheet/edit-timesheet-task'>>[1];

/** Books hours on a task of a timesheet, or asks for more hours. */
export const editTimesheetTask = (item: TaskRecord, changes: HoursChange) =>
  post('/api/timesheet/edit-timesheet-task', changes, {
    timesheetId: item.timeSheetId,
    phaseId: item.phaseId,
    taskId: item._id,
    ...userIdParam(),
    projectId: projectIdOf(item),
  });

/** Adds a text by the assignee to the log of a timesheet's task. */
export const saveDailyLog = (item: TaskRecord, text: string, progress: number, saveId: string) =>
  post(
    '/api/timelines2/save-task-logs',
    {
      flag: 1,
      projectId: projectIdOf(item),
      ...userIdParam(),
      taskId: item._id,
      taskType: 'TimeSheet',
      logText: `Daily Log : ${text}`,
      progress,
    },
    {},
    saveId,
  );

/** A firm's own services store a repeated note twice. The random id lets `notStored` warn of that after a lost answer. */
export const addTaskNote = (taskId: string, text: string) =>
  post('/api/timelines2/add-task-note', { text }, { taskId, ...userIdParam() }, randomUUID());

export const addTaskIssueNote = (query: { taskId: string; dependencyId: string }, text: string) =>
  post('/api/timelines2/save-dependency-note', { text }, query, randomUUID());

export const addSubTaskNote = (query: { taskId: string; subTasksId: string }, text: string) =>
  post('/api/timelines2/save-subtask-note', { text }, query, randomUUID());

export const addSubTaskIssueNote = (
  query: { taskId: string; subTasksId: string; subTaskDependenciesId: string },
  text: string,
) => post('/api/timelines2/save-subtask-dependency-note', { text }, query, randomUUID());

export const addSubTask = (taskId: string, subtask: NewSubTask, saveId: string) =>
  post('/api/timelines2/add-subtask', subtask, { taskId }, saveId);

export const addTaskIssue = (query: { projectId?: string; taskId: string }, issue: IssueRequest, saveId: string) =>
  post('/api/timelines2/add-dependency', issue, query, saveId);

export const addSubTaskIssue = (
  query: { projectId?: string; taskId: string; subTasksId: string },
  issue: IssueRequest,
  saveId: string,
) => post('/api/timelines2/add-subtask-dependency', issue, query, saveId);

/** Loads the colleagues to whom a task of this project can be assigned. */
export const getProjectMembers = (projectId: string) =>
  get('/api/enterprise/get-team-member', { ...userIdParam(), projectId, type: 2 });

export const getFirmMembers = () => get('/api/enterprise/get-team-member', userIdParam());

/** Loads a work item of any kind; undefined if the request fails. */
export async function getSpecificTaskById(id: string): Promise<TaskRecord | { error: string } | undefined> {
  const { data, error } = await getTask(id);
  if (error) logFailure('Error From getSpecificTaskById : ', error);
  return data === null ? { error: 'no data error' } : data;
}

type ObservationChanges = Parameters<typeof post<'/api/timelines2/edit-observation'>>[1];

/** Accepts an observation, passes it on, approves it or moves its end. */
export const changeObservation = (id: string, changes: ObservationChanges) =>
  post('/api/timelines2/edit-observation', changes, { id });

type Report = { progress: string; status: number; fileLink: FileEntry[] };

/** Stores the progress of a work item from a daily report. The answer's `_id` is the task whose log gets the entry. */
export function reportProgress(item: TaskRecord, report: Report) {
  const { _id, task_id: taskId = '', taskType } = item;
  switch (taskType) {
    case 'Material Request':
      return post('/api/material-request/edit-material-request', report, { id: _id });
    case 'Dependencies':
      return editTaskIssue({ taskId, dependencyId: _id }, report);
    case 'SubTask':
      return editSubTask({ taskId, subTaskId: _id }, report);
    case 'Observation':
      return changeObservation(_id, report);
    default:
      return editTask({ taskId: _id, ...userIdParam(), projectId: projectIdOf(item) }, report);
  }
}
