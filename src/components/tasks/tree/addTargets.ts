import { addSubTask, addSubTaskIssue, addTaskIssue } from '@/domain/tasks/requests';
import type { TreeItem } from '@/domain/tasks/tree';
import type { FileEntry, IssueRequest } from '@/domain/tasks/types';
import { addTimelineTask } from '@/domain/timelines/requests';
import type { TimelineRecord } from '@/domain/timelines/types';
import { calculateNumberOfDays } from '@/services/dates';
import type { RequestResult } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';

export type NewEntry = {
  /** The services add an entry only once per `saveId`, so that the app can repeat the request after a lost answer. */
  saveId: string;
  name: string;
  assignedTo: string;
  note: string;
  files: FileEntry[];
  startDate: Date;
  endDate: Date;
};

/** Something that the user can add to a task's tree, and the request that adds it. */
export type AddTarget = {
  /** The text in the menu and on the form's button. */
  option: string;
  placeholder: string;
  /** The id of the timeline, task or subtask to which the user adds it. */
  parentId: string;
  add: (entry: NewEntry) => Promise<RequestResult<unknown>>;
  /** The id of the task or subtask whose log records the addition. Default: the new entry itself. */
  loggedOn?: string;
};

const issueOf = ({ name, files, assignedTo, note, startDate, endDate }: NewEntry): IssueRequest => ({
  dependencyName: name,
  assignedBy: signedInUserId() ?? '',
  assignedTo,
  brief: note,
  fileLink: files,
  startDate,
  endDate,
});

const issueTarget = (parentId: string, add: (issue: IssueRequest, saveId: string) => Promise<RequestResult<unknown>>): AddTarget => ({
  option: 'Add Dependency',
  placeholder: 'Edit Dependency Name',
  parentId,
  loggedOn: parentId,
  add: (entry) => add(issueOf(entry), entry.saveId),
});

export const subtaskTarget = (taskId: string): AddTarget => ({
  option: 'Add Subtask',
  placeholder: 'Edit Subtask Name',
  parentId: taskId,
  loggedOn: taskId,
  add: ({ saveId, name, assignedTo, note, files, startDate, endDate }) => {
    const subtask = {
      subTaskName: name,
      subTaskAssignedBy: signedInUserId() ?? '',
      subTaskAssignedTo: assignedTo,
      brief: note,
      subTaskFileLink: files,
      subTaskStartData: startDate,
      subTaskEndDate: endDate,
      subTaskNumberOfDays: calculateNumberOfDays(startDate, endDate),
    };
    return addSubTask(taskId, subtask, saveId);
  },
});

export const timelineTaskTarget = ({ _id, projectId }: TimelineRecord): AddTarget => ({
  option: 'Add Task',
  placeholder: 'Edit Task Name',
  parentId: _id,
  add: ({ saveId, name, assignedTo, note, files, startDate, endDate }) => {
    const task = {
      projectId,
      timelineId: _id,
      taskName: name,
      assignedBy: signedInUserId() ?? '',
      assignedTo,
      brief: note,
      fileLink: files,
      startDate,
      endDate,
      numberOfDays: calculateNumberOfDays(startDate, endDate),
    };
    return addTimelineTask(task, saveId);
  },
});

/** Returns what the user can add to an item. */
export function targetsOf({ level, ids }: TreeItem): AddTarget[] {
  const [taskId, subTasksId] = ids;
  if (level === 'MTST') {
    return [issueTarget(subTasksId, (...issue) => addSubTaskIssue({ taskId, subTasksId }, ...issue))];
  }
  if (level !== 'MT') return [];
  return [subtaskTarget(taskId), issueTarget(taskId, (...issue) => addTaskIssue({ taskId }, ...issue))];
}
