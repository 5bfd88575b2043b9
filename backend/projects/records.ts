import type { ProjectRecord } from '../../src/domain/projects/types.ts';
import type { Stored } from '../database.ts';

/** The fields that the services compute for each answer and don't store. */
type Derived =
  | 'clientName'
  | 'clientEmail'
  | 'projectAdminName'
  | 'projectMembers'
  | 'latestUpdatedAt'
  | 'newApprovalsCount'
  | 'newTasksCount'
  | 'newCommentsCount';

/** A record of "projects". */
export type Project = Omit<ProjectRecord, keyof Stored | Derived> & { isDeleted?: boolean };
