import type { FileStatus } from '../src/domain/files/types.ts';
import type { ProjectRecord } from '../src/domain/projects/types.ts';
import type { TaskRecord } from '../src/domain/tasks/types.ts';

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

/** A work item in "tasks"; when it began and ended tells one week from the other. */
export type Task = Omit<TaskRecord, Kept | 'projectId' | 'MaterialRequestId'> & {
  projectId: string;
  MaterialRequestId?: string;
  startedAt?: string;
  completedAt?: string;
};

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
export type Comment = { projectId: string; featureName: string; text: string; createdBy: string; taskId?: string };

/** In "boqs", "credits" and "debits": what a project is worth, what was paid for it and what it cost. */
export type Boq = { projectId: string; BOQName: string; netTotal: number };
export type Credit = { projectId: string; description: string; credit: number };
export type Debit = { projectId: string; description: string; debit: number; date: string };
