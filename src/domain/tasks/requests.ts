import { constants } from '@/services/constants';
import { mergeEdits } from '@/services/mergeEdits';
import { getReq, logFailure, postReq, type RequestResult } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type { AnsweredList } from './answers';
import { projectIdOf } from './standing';
import type {
  ChecklistEntry,
  CreateTaskObj,
  FileEntry,
  HoursRequest,
  IssueRequest,
  NewSubTask,
  NewTaskComment,
  OldTask,
  ProjectTaskGroup,
  ProjectTasksByKind,
  TaskComment,
  TaskListFlag,
  TaskLog,
  TaskRecord,
  TeamMemberOption,
} from './types';

const { PMT_BASE, B2B_BASE } = constants;

const task = (name: string, query: Parameters<typeof url>[2]) => url(PMT_BASE, `/api/timelines2/${name}`, query);

/** Each followed project with its tasks. */
export const getTasksOfProjects = (flag: TaskListFlag) =>
  getReq<ProjectTaskGroup[]>(task('get-projects-by-userId', { userId: signedInUserId(), flag }));

export const getProjectTasks = (projectId: string, flag: TaskListFlag) =>
  getReq<TaskRecord[]>(task('get-tasks-by-projectId', { projectId, flag, userId: signedInUserId() }));

const BY_KIND = {
  0: 'get-project-tasks-of-user',
  1: 'get-project-tasks-assigned-by-user',
  2: 'get-project-tasks-of-team',
} as const;

/** The same tasks as `getTasksOfProjects` gives, parted by their kinds. */
export const getTasksByKind = (flag: TaskListFlag) =>
  getReq<ProjectTasksByKind[]>(task(BY_KIND[flag], { userId: signedInUserId() }));

/** A work item of any kind; null when it is gone. */
export const getTask = (id: string, query: { flag?: 1 } = {}) =>
  getReq<TaskRecord | null>(task('get-all-type-tasks-by-id', { id, ...query }));

/** A task with its whole tree. */
export const getTaskTree = (id: string) => getReq<TaskRecord | null>(task('get-specific-task', { id }));

/** The answer names the new task. */
export const createTask = (draft: CreateTaskObj | OldTask) =>
  postReq<{ _id: string }>(task('save-multiple-tasks', { userId: signedInUserId() }), [draft]);

export const getTaskLogs = (taskId: string) => getReq<TaskLog[]>(task('get-task-logs', { taskId }));

export const getTaskComments = (taskId: string) => apiGET<TaskComment[]>(task('get-task-comments', { taskId }));

export const addTaskComment = (taskId: string, comment: NewTaskComment, saveId: string) =>
  postReq(task('add-comment', { taskId }), comment, undefined, saveHeader(saveId));

/** How many comments a task has. */
export const getCommentCount = (taskId: string) =>
  postReq<{ commentCount: number }[]>(task('get-comment-counts-by-taskIds', {}), { taskId: [taskId] });

type FoundTask = RequestResult<TaskRecord | null>;

/**
 * Stores the answers to a task's checklist. What others have answered meanwhile stays, and is answered here too.
 * Who has just loaded the task hands it over.
 */
export async function editChecklist(
  taskId: string,
  { read, checkList }: AnsweredList,
  found: FoundTask | Promise<FoundTask> = getTask(taskId),
): Promise<RequestResult<ChecklistEntry[]>> {
  const latest = await found;
  if (latest.error) return latest;
  const merged = mergeEdits(latest.data?.checkList ?? [], read, checkList, ({ _id }) => _id);
  const answer = await postReq(task('edit-checklist', { taskId }), merged);
  return answer.error ? answer : { ...answer, data: merged };
}

type Change = { status?: number; progress?: string | number; fileLink?: FileEntry[]; [field: string]: unknown };

export const editTask = (query: { taskId: string; projectId?: string; userId?: string }, changes: Change) =>
  postReq<TaskRecord>(task('edit-task', query), changes);

export const editTaskIssue = (query: { taskId: string; dependencyId: string; projectId?: string }, changes: Change) =>
  postReq<TaskRecord>(task('edit-task-dependency', query), changes);

export const editSubTask = (query: { taskId: string; subTaskId: string; projectId?: string }, changes: Change) =>
  postReq<TaskRecord>(task('edit-subTask', query), changes);

export const editSubTaskIssue = (
  query: { taskId: string; subTaskId: string; subTaskDependencyId: string; projectId?: string; flag?: 1 },
  changes: Change,
) => postReq<TaskRecord>(task('edit-subTask-dependency', query), changes);

type HoursChange = { progress?: number; spentHours?: number; status?: 1 | 2; additionalHours?: HoursRequest[] };

/** Books hours on a timesheet's task, or asks for more. */
export const editTimesheetTask = (item: TaskRecord, changes: HoursChange) => {
  const { timeSheetId, phaseId, _id: taskId } = item;
  const query = { timesheetId: timeSheetId, phaseId, taskId, userId: signedInUserId(), projectId: projectIdOf(item) };
  return postReq(url(PMT_BASE, '/api/timesheet/edit-timesheet-task', query), changes);
};

/** A line in the log of a timesheet's task, in its assignee's own words. */
export const saveDailyLog = (item: TaskRecord, text: string, progress: number, saveId: string) => {
  const log = {
    flag: 1,
    projectId: projectIdOf(item),
    userId: signedInUserId(),
    taskId: item._id,
    taskType: 'TimeSheet',
    logText: `Daily Log : ${text}`,
    progress,
  };
  return postReq(task('save-task-logs', {}), log, undefined, saveHeader(saveId));
};

export const addTaskNote = (taskId: string, text: string) =>
  postReq(task('add-task-note', { taskId, userId: signedInUserId() }), { text });

export const addTaskIssueNote = (query: { taskId: string; dependencyId: string }, text: string) =>
  postReq(task('save-dependency-note', query), { text });

export const addSubTaskNote = (query: { taskId: string; subTasksId: string }, text: string) =>
  postReq(task('save-subtask-note', query), { text });

export const addSubTaskIssueNote = (
  query: { taskId: string; subTasksId: string; subTaskDependenciesId: string },
  text: string,
) => postReq(task('save-subtask-dependency-note', query), { text });

export const addSubTask = (taskId: string, subtask: NewSubTask, saveId: string) =>
  postReq(task('add-subtask', { taskId }), subtask, undefined, saveHeader(saveId));

export const addTaskIssue = (query: { projectId?: string; taskId: string }, issue: IssueRequest, saveId: string) =>
  postReq(task('add-dependency', query), issue, undefined, saveHeader(saveId));

export const addSubTaskIssue = (
  query: { projectId?: string; taskId: string; subTasksId: string },
  issue: IssueRequest,
  saveId: string,
) => postReq(task('add-subtask-dependency', query), issue, undefined, saveHeader(saveId));

type Members = { data?: TeamMemberOption[] };

/** Who can be given a task of this project. */
export const getProjectMembers = (projectId: string) =>
  getReq<Members>(
    url(B2B_BASE, '/api/enterprise/get-team-member', { userId: signedInUserId(), projectId, type: 2 }),
  );

/** Everybody of the firm. */
export const getFirmMembers = () =>
  getReq<Members>(url(B2B_BASE, '/api/enterprise/get-team-member', { userId: signedInUserId() }));

// The daily report's task page and the comments read their answers in these shapes.

export const apiGET = <T>(address: string) => getReq<T>(address);
export const apiPOST = <T>(address: string, body: unknown) => postReq<T>(address, body);

/** The answer itself; nothing after a failure. */
export async function apiPOST2<T>(address: string, body: unknown): Promise<T | undefined> {
  const { data, error } = await postReq<T>(address, body);
  if (error) logFailure('Error from apiPOST2 : ', error);
  return data;
}

/** Any work item itself; nothing after a failure. */
export async function getSpecificTaskById(id: string): Promise<TaskRecord | { error: string } | undefined> {
  const { data, error } = await getTask(id);
  if (error) logFailure('Error From getSpecificTaskById : ', error);
  return data === null ? { error: 'no data error' } : data;
}

/** Approves an observation, or moves its end. */
export const changeObservation = (id: string, changes: Change) =>
  apiPOST2<Partial<TaskRecord> & { error?: unknown }>(task('edit-observation', { id }), changes);

type Report = { progress: string; status: number; fileLink: FileEntry[] };

/** Where a reported progress is stored, for each kind that isn't stored as a task. */
const reportedTo: Record<string, (item: TaskRecord) => string> = {
  'Material Request': ({ _id }) => url(PMT_BASE, '/api/material-request/edit-material-request', { id: _id }),
  Dependencies: ({ _id, task_id }) => task('edit-task-dependency', { taskId: task_id, dependencyId: _id }),
  SubTask: ({ _id, task_id }) => task('edit-subTask', { taskId: task_id, subTaskId: _id }),
  Observation: ({ _id }) => task('edit-observation', { id: _id }),
};

/** Stores what a daily report says of a work item; the answer names whose log tells of it. */
export const reportProgress = (item: TaskRecord, report: Report) => {
  const ofTask = () => task('edit-task', { taskId: item._id, userId: signedInUserId(), projectId: projectIdOf(item) });
  return apiPOST<{ _id: string }>((reportedTo[item.taskType] ?? ofTask)(item), report);
};
