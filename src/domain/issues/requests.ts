import type { TaskChanges } from '@/domain/tasks/requests';
import { projectIdOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { recordWith } from '@/services/loading';
import { post } from '@/services/operations';
import { readAnswer } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';
import { type IssueKind, issueKinds, type ListKind } from './kinds';
import type { IssueItemsUpdateRequest, SiteIssueRequest } from './types';

/** Raises an issue. The answer has the id of the new record. */
export const createIssue = async (kind: IssueKind, issue: SiteIssueRequest, saveId: string) =>
  readAnswer(
    await post('/api/timelines2/create-issues', issue, { type: issueKinds[kind].type }, saveId),
    recordWith('_id'),
  );

/** Stores which points of a list are resolved, and how. The answer also has what colleagues have resolved meanwhile. */
export const editListItems = ({ type }: ListKind, id: string, update: IssueItemsUpdateRequest) =>
  type === 'Snaglist'
    ? post('/api/timelines2/edit-snag-items', update, { snagId: id, ...userIdParam() })
    : post('/api/timelines2/edit-qaqc-items', update, { qaqcId: id, ...userIdParam() });

/** Stores the unit of an issue's work, or its progress. */
export const editIssue = (issue: TaskRecord, changes: TaskChanges) =>
  post(
    '/api/timelines2/edit-observation-items',
    { projectId: projectIdOf(issue), ...userIdParam(), ...changes },
    { observationId: issue._id, ...userIdParam() },
  );
