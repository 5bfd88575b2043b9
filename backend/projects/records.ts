import type { ProjectRecord } from '../../src/domain/projects/types.ts';
import type { Stored } from '../database.ts';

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
export type Project = Omit<ProjectRecord, keyof Stored | Derived> & { isDeleted?: boolean };
