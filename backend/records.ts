import type { FileStatus } from '../src/domain/files/types.ts';
import type { ProjectRecord } from '../src/domain/projects/types.ts';
import type { ChecklistEntry, FileEntry, TaskLog, TaskRecord } from '../src/domain/tasks/types.ts';

type Kept = '_id' | 'createdAt' | 'updatedAt';

/** What is worked out anew for each answer. */
type Derived =
  | 'clientName'
  | 'clientEmail'
  | 'projectAdminName'
  | 'projectMembers'
  | 'latestUpdatedAt'
  | 'newApprovalsCount'
  | 'newTasksCount'
  | 'newCommentsCount';

/** A project in the collection "projects". */
export type Project = Omit<ProjectRecord, Kept | Derived> & { isDeleted?: boolean };

/**
 * A work item in "tasks". Here each kind has its name, people, planned days and notes in the same fields; answers
 * name them as the kind does. When it began and ended tells one week from the other.
 */
export type Task = Pick<
  TaskRecord,
  | 'taskType'
  | 'newTaskType'
  | 'timelineId'
  | 'task_id'
  | 'subTask_id'
  | 'taskId'
  | 'assignedBy'
  | 'status'
  | 'priority'
  | 'holdTask'
  | 'holdReason'
  | 'holdReasonNote'
  | 'isApproved'
  | 'isUpdatedFirstTime'
  | 'uomType'
  | 'uomTotalWork'
  | 'notes'
  | 'fileLink'
  | 'isDeleted'
  | 'images'
  | 'featureName'
  | 'items'
  | 'timeSheetId'
  | 'phaseId'
  | 'phaseName'
  | 'allocatedHours'
  | 'spentHours'
  | 'additionalHours'
> & {
  projectId: string;
  name: string;
  assignedTo: string;
  startDate: string;
  endDate: string;
  /** With its "%". */
  progress: string;
  checkList: ChecklistEntry[];
  startedAt?: string;
  completedAt?: string;
  /** The task that has to be done before. */
  predecessorId?: string;
  MaterialRequestId?: string;
  /** Tells a draft that was sent again from a new one. */
  draft?: string;
};

/** In "taskLogs". */
export type TaskLogEntry = Required<Pick<TaskLog, 'logText' | 'logCreatedBy' | 'isNewAdded' | 'fileLink'>> &
  Pick<TaskLog, 'type'> & { taskId: string; projectId: string; progress: string };

/** In "timelines". */
export type Timeline = {
  projectId: string;
  timelineName: string;
  startDate: string;
  endDate: string;
  isSharedWithClient: boolean;
};

/** In "folders"; three levels deep at most. */
export type Folder = {
  projectId: string;
  userId: string;
  folderName: string;
  description: string;
  folderlevel: 1 | 2 | 3;
  parentFolderId: string | null;
  shareWith: string[];
};

/** In "files". */
export type File = {
  projectId: string;
  userId: string;
  parentFolderId: string;
  fileName: string;
  fileLink: string;
  fileType: string;
  fileSize: number;
  status: FileStatus;
  isSendForApproval: boolean;
  /** Who is asked to approve it; empty when nobody is. */
  approvalRequestTo: string;
  shareWith: string[];
};

/** In "comments": what was said about anything in a project. */
export type Comment = {
  projectId: string;
  featureName: string;
  text: string;
  createdBy: string;
  taskId?: string;
  fileLink?: FileEntry[];
};

/** In "boqs", "credits" and "debits": what a project is worth, what was paid for it and what it cost. */
export type Boq = { projectId: string; BOQName: string; netTotal: number };
export type Credit = { projectId: string; description: string; credit: number };
export type Debit = { projectId: string; description: string; debit: number; date: string };
