import type { TaskComment, TaskLog } from '../../src/domain/tasks/types.ts';
import { amountText } from '../../src/domain/tasks/work.ts';
import type { Caller } from '../access.ts';
import { commentsWhere } from '../comments/comments.ts';
import type { Comment } from '../comments/records.ts';
import { fullNameOf } from '../people/users.ts';
import type { Task, TaskLogEntry } from './records.ts';
import type { StoredTask } from './tasks.ts';

const single = (unit: string) => unit.replace('numbers', 'piece').replace('gallons', 'gallon').replace('feet', 'foot');
const several = (unit: string) => (unit === 'numbers' ? 'pieces' : unit.replace(/meter$/, 'meters'));

/**
 * The log entries that the services write. The app shows an entry with the word "comment" as a comment, and hides the files
 * of an entry with the word "updated".
 */
export const logTexts = {
  work(today: number, inAll: number, { uomType = 'percentage', uomTotalWork }: Partial<Task>) {
    if (today <= 0) return '';
    return uomType === 'percentage'
      ? `Did ${amountText(today)}% of the work`
      : `Did ${amountText(today)} ${today === 1 ? single(uomType) : several(uomType)}, ${amountText(inAll)} of ${uomTotalWork} in all`;
  },
  hours: (booked: number) => (booked > 0 ? `Worked ${amountText(booked)} ${booked === 1 ? 'hour' : 'hours'}` : ''),
  hold: ({ holdReason, holdReasonNote }: Partial<Task>) => `Put on hold (${holdReason}): ${holdReasonNote}`,
  resumed: 'Resumed',
  issue: (name: string) => (/comment|updated/.test(name) ? 'Raised an issue' : `Raised the issue “${name}”`),
  comment: 'Added a comment',
  asked: 'Asked',
  answered: 'Answered',
  resolved: (now: number, inAll: number, of: number) => `Resolved ${now === 1 ? '1 point' : `${now} points`}, ${inAll} of ${of} in all`,
};

/**
 * Matches the log entries that clients may read: those about progress and planned days. A progress report with only photos
 * has no text. Other entries can quote staff, or tell of their hours, files and problems.
 */
const FOR_CLIENTS = /^($|Did \d|Progress Updated$|changed progress of "|started "|completed "|set the (start|end) date of ")/;

/** Adds an entry to a task's log, with only the files of this step. */
export const addLog = (
  { database, firm, user }: Caller,
  task: StoredTask,
  logText: string,
  { type, isNewAdded = false, fileLink = [] }: Partial<TaskLogEntry> = {},
) =>
  database.add<TaskLogEntry>('taskLogs', firm, {
    taskId: task._id,
    projectId: task.projectId,
    logCreatedBy: user._id,
    logText,
    type,
    isNewAdded,
    progress: task.progress,
    fileLink,
  });

/** Returns the entries of a task's log that the caller may read, the latest first. */
export const logsOf = (caller: Caller, task: StoredTask): TaskLog[] =>
  caller.database
    .list<TaskLogEntry>('taskLogs', caller.firm)
    .filter(({ taskId, logText }) => taskId === task._id && (!caller.user.isClient || FOR_CLIENTS.test(logText)))
    .reverse()
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
    .map(({ firm: _firm, ...log }): TaskLog => {
      const entry = { userName: fullNameOf(caller.database, log.logCreatedBy), progress: log.progress, updateFileLink: log.fileLink };
      return {
        ...log,
        ...entry,
        ...(task.taskType === 'SubTask Dependencies' && ({ subTasks: [{ subTaskDependencies: [entry] }] } satisfies Partial<TaskLog>)),
      };
    });

const commentRecordsOn = (caller: Caller, task: StoredTask) => commentsWhere(caller, ({ taskId }) => taskId === task._id);

/** Returns a function that counts a task's comments. */
export function commentCounts({ database, firm }: Caller) {
  const comments = Map.groupBy(database.list<Comment>('comments', firm), ({ taskId }) => taskId);
  return ({ _id }: StoredTask) => comments.get(_id)?.length ?? 0;
}

/** Returns the comments on a task, the latest last. */
export const commentsOn = (caller: Caller, task: StoredTask): TaskComment[] =>
  commentRecordsOn(caller, task).map(({ _id, createdBy, text, fileLink = [], createdAt }) => ({
    _id,
    sendedBy: createdBy,
    sendedByName: fullNameOf(caller.database, createdBy),
    text,
    fileLink,
    createdAt,
  }));
