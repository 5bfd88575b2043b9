import type { logEntryReaders } from '@/domain/tasks/logEntries';
import { notifySiteIssueResolved } from '@/domain/issues/notices';
import { editIssue } from '@/domain/issues/requests';
import { notifyIssueResolved, notifyTaskCompleted, notifyTaskUpdated } from '@/domain/tasks/notices';
import { editSubTask, editSubTaskIssue, editTask, editTaskIssue, type TaskChanges } from '@/domain/tasks/requests';
import { projectIdOf } from '@/domain/tasks/standing';
import type { ChecklistEntry, TaskRecord } from '@/domain/tasks/types';
import type { RequestResult } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';

type Query = { flag?: 1 };

/** The settings in which the kinds of work item differ. */
export type WorkItem = {
  typeInDetails: (task: TaskRecord) => string;
  updateTitle: 'Update Task' | 'Update Issue';
  loads: 'at each visit' | 'once';
  query?: Query;
  mainTask?: Query;
  hasMenu?: boolean;
  takesIssues?: boolean;
  checklist?: { isInDetails: (items: ChecklistEntry[]) => boolean; isSavedWithoutProgress?: boolean };
  save: (task: TaskRecord, changes: TaskChanges, step: 'unit' | 'progress') => Promise<RequestResult<unknown>>;
  sendsFiles: 'the new ones in updateFileLink' | 'all in fileLink';
  logFilesIn: keyof typeof logEntryReaders;
  messagesAt: 'top' | 'bottom';
  nothingChanged: string;
  noUnitFound?: string;
  savedUnitClosesUpdate?: boolean;
  /** Milliseconds between a stored update and the reload. The default is 300. */
  reloadsAfter?: number;
  notify?: (task: TaskRecord, isCompleted: boolean, mainTask?: TaskRecord | null) => void;
};

const saveTask: WorkItem['save'] = (task, changes) =>
  editTask({ taskId: task._id, projectId: projectIdOf(task), userId: signedInUserId() }, changes);

const tellOfTask: WorkItem['notify'] = (task, isCompleted) =>
  void (isCompleted ? notifyTaskCompleted : notifyTaskUpdated)(task);

const tellWhenResolved: WorkItem['notify'] = (issue, isCompleted, mainTask) => {
  if (isCompleted) void notifyIssueResolved(issue, mainTask?.taskName);
};

const hasItems = (items: ChecklistEntry[]) => items.length > 0;

/** To add a kind, add an entry here and a line in `taskScreens`. */
export const workItems = {
  todo: {
    typeInDetails: () => 'ToDo',
    updateTitle: 'Update Task',
    loads: 'at each visit',
    query: { flag: 1 },
    hasMenu: true,
    takesIssues: true,
    checklist: { isInDetails: hasItems, isSavedWithoutProgress: true },
    save: saveTask,
    sendsFiles: 'the new ones in updateFileLink',
    logFilesIn: 'updateFileLink',
    messagesAt: 'top',
    nothingChanged: 'No Changes Made!!!',
    notify: tellOfTask,
  },

  timeline: {
    typeInDetails: ({ taskType }) => taskType,
    updateTitle: 'Update Task',
    loads: 'once',
    takesIssues: true,
    checklist: { isInDetails: ([first]) => first !== undefined && first.type !== '' },
    save: saveTask,
    sendsFiles: 'the new ones in updateFileLink',
    logFilesIn: 'fileLink',
    messagesAt: 'top',
    nothingChanged: 'No Progress Made!!!',
    noUnitFound: 'No Members',
    notify: tellOfTask,
  },

  subtask: {
    typeInDetails: () => 'SubTask',
    updateTitle: 'Update Task',
    loads: 'once',
    mainTask: {},
    takesIssues: true,
    checklist: { isInDetails: hasItems },
    save: (task, changes) =>
      editSubTask({ taskId: task.task_id ?? '', subTaskId: task._id, projectId: projectIdOf(task) }, changes),
    sendsFiles: 'all in fileLink',
    logFilesIn: 'fileLink',
    messagesAt: 'bottom',
    nothingChanged: 'No Progress Made!!!',
    noUnitFound: 'No Members',
    savedUnitClosesUpdate: true,
  },

  issue: {
    typeInDetails: () => 'Issue',
    updateTitle: 'Update Issue',
    loads: 'once',
    mainTask: {},
    save: (task, changes) =>
      editTaskIssue({ taskId: task.task_id ?? '', dependencyId: task._id, projectId: projectIdOf(task) }, changes),
    sendsFiles: 'all in fileLink',
    logFilesIn: 'fileLink',
    messagesAt: 'bottom',
    nothingChanged: 'No Progress Made!!!',
    savedUnitClosesUpdate: true,
    notify: tellWhenResolved,
  },

  subtaskIssue: {
    typeInDetails: () => 'Issue',
    updateTitle: 'Update Issue',
    loads: 'once',
    mainTask: { flag: 1 },
    save({ _id: subTaskDependencyId, task_id: taskId = '', subTask_id: subTaskId = '', ...task }, changes, step) {
      const way = { taskId, subTaskId, subTaskDependencyId, projectId: projectIdOf(task) };
      return editSubTaskIssue(step === 'progress' ? { ...way, flag: 1 } : way, changes);
    },
    sendsFiles: 'the new ones in updateFileLink',
    logFilesIn: 'subtaskIssue',
    messagesAt: 'bottom',
    nothingChanged: 'No Progress Made!!!',
    noUnitFound: 'No Members',
    savedUnitClosesUpdate: true,
    notify: tellWhenResolved,
  },

  /** An issue that doesn't belong to a task. */
  outsideIssue: {
    typeInDetails: () => 'Issue',
    updateTitle: 'Update Issue',
    loads: 'once',
    query: { flag: 1 },
    save: editIssue,
    sendsFiles: 'the new ones in updateFileLink',
    logFilesIn: 'updateFileLink',
    messagesAt: 'bottom',
    nothingChanged: 'No Progress Made!!!',
    noUnitFound: 'No Members',
    savedUnitClosesUpdate: true,
    reloadsAfter: 800,
    notify(task, isCompleted) {
      if (isCompleted) void notifySiteIssueResolved('Issue(Update)', task);
    },
  },
} satisfies Record<string, WorkItem>;
