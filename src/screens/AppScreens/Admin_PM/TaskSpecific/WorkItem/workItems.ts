import type { logSteps } from '@/domain/tasks/logEntries';
import { notifyIssueResolved, notifyTaskCompleted, notifyTaskUpdated } from '@/domain/tasks/notices';
import { editSubTask, editSubTaskIssue, editTask, editTaskIssue } from '@/domain/tasks/requests';
import { projectIdOf } from '@/domain/tasks/standing';
import type { ChecklistEntry, TaskRecord } from '@/domain/tasks/types';
import type { RequestResult } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';

export type Changes = Parameters<typeof editTask>[1];
type Step = 'unit' | 'progress';

/** What one kind of work item does in its own way. The screen, its requests and its arithmetic are the same for all. */
export type WorkItem = {
  /** What its details call it. */
  kindOf: (task: TaskRecord) => string;
  /** "Update Task", "Update Issue" */
  noun: 'Task' | 'Issue';
  /** Loaded at each return to its screen, or once. What was true of the user then stays so for the latter. */
  loads: 'at each return' | 'once';
  /** Goes with the request for the item, and with that for the task that it belongs to. */
  query?: { flag: 1 };
  parentQuery?: { flag: 1 };
  showsParent: boolean;
  /** Its assigner edits, holds and deletes it. */
  hasMenu: boolean;
  /** Issues are raised on it, and stand in a tab of their own. */
  takesIssues: boolean;
  /** Whether its details show the checklist; without it there is none. */
  showsChecklist?: (checkList: ChecklistEntry[]) => boolean;
  /** The checklist can be stored while the progress stays. */
  storesChecklistAlone: boolean;
  edit: (task: TaskRecord, changes: Changes, step: Step) => Promise<RequestResult<unknown>>;
  /** Where the files of an update go. `fileLink` takes the item's earlier files along. */
  filesIn: 'updateFileLink' | 'fileLink';
  /** Where its log has the files of each step. */
  logFilesIn: keyof typeof logSteps;
  messages: 'at the top' | 'at the bottom';
  nothingChanged: string;
  /** What a search for a unit says that finds none. */
  emptyUnits?: string;
  /** Whether a unit that is chosen while an update is written ends the update. */
  unitEndsUpdate: boolean;
  /** Tells people of an update that was stored. */
  notify: (task: TaskRecord, completed: boolean, parent?: TaskRecord | null) => void;
};

const ownTask = (task: TaskRecord, changes: Changes) =>
  editTask({ taskId: task._id, projectId: projectIdOf(task), userId: signedInUserId() }, changes);

const tellOfTask = (task: TaskRecord, completed: boolean) => void (completed ? notifyTaskCompleted : notifyTaskUpdated)(task);

const tellWhenResolved: WorkItem['notify'] = (issue, completed, parent) => {
  if (completed) void notifyIssueResolved(issue, parent?.taskName);
};

const hasItems = (checkList: ChecklistEntry[]) => checkList.length > 0;

const todo: WorkItem = {
  kindOf: () => 'ToDo',
  noun: 'Task',
  loads: 'at each return',
  query: { flag: 1 },
  showsParent: false,
  hasMenu: true,
  takesIssues: true,
  showsChecklist: hasItems,
  storesChecklistAlone: true,
  edit: ownTask,
  filesIn: 'updateFileLink',
  logFilesIn: 'updateFileLink',
  messages: 'at the top',
  nothingChanged: 'No Changes Made!!!',
  unitEndsUpdate: false,
  notify: tellOfTask,
};

const timeline: WorkItem = {
  ...todo,
  kindOf: ({ taskType }) => taskType,
  loads: 'once',
  query: undefined,
  hasMenu: false,
  showsChecklist: ([first]) => first !== undefined && first.type !== '',
  storesChecklistAlone: false,
  logFilesIn: 'fileLink',
  nothingChanged: 'No Progress Made!!!',
  emptyUnits: 'No Members',
};

const subtask: WorkItem = {
  ...timeline,
  kindOf: () => 'SubTask',
  showsParent: true,
  showsChecklist: hasItems,
  edit: (task, changes) =>
    editSubTask({ taskId: task.task_id ?? '', subTaskId: task._id, projectId: projectIdOf(task) }, changes),
  filesIn: 'fileLink',
  messages: 'at the bottom',
  unitEndsUpdate: true,
  notify: () => {},
};

const issue: WorkItem = {
  ...subtask,
  kindOf: () => 'Issue',
  noun: 'Issue',
  takesIssues: false,
  showsChecklist: undefined,
  edit: (task, changes) =>
    editTaskIssue({ taskId: task.task_id ?? '', dependencyId: task._id, projectId: projectIdOf(task) }, changes),
  emptyUnits: undefined,
  notify: tellWhenResolved,
};

const subtaskIssue: WorkItem = {
  ...issue,
  emptyUnits: subtask.emptyUnits,
  parentQuery: { flag: 1 },
  edit: ({ _id, task_id = '', subTask_id = '', ...task }, changes, step) =>
    editSubTaskIssue(
      {
        taskId: task_id,
        subTaskId: subTask_id,
        subTaskDependencyId: _id,
        projectId: projectIdOf(task),
        ...(step === 'progress' && { flag: 1 }),
      },
      changes,
    ),
  filesIn: 'updateFileLink',
  logFilesIn: 'nested',
};

/** Another kind is one more entry here, and one line in `taskScreens`. */
export const workItems = { todo, timeline, subtask, issue, subtaskIssue };
