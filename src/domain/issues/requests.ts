import type { editTask } from '@/domain/tasks/requests';
import { projectIdOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { constants } from '@/services/constants';
import { recordWith } from '@/services/loading';
import { postReq, readAnswer } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import { type IssueKind, issueKinds, type ListKind } from './kinds';
import type { IssueItemsUpdateRequest, ListStanding, SiteIssueRequest } from './types';

const task = (name: string, query: Parameters<typeof url>[2]) => url(constants.PMT_BASE, `/api/timelines2/${name}`, query);

/** The answer names the new record. */
export const createIssue = async (kind: IssueKind, issue: SiteIssueRequest, saveId: string) =>
  readAnswer(
    await postReq<{ _id: string }>(task('create-issues', { type: issueKinds[kind].type }), issue, undefined, saveHeader(saveId)),
    recordWith('_id'),
  );

/** Stores which points of a list are resolved, and how. The answer has also what others resolved meanwhile. */
export const editListItems = ({ endpoint, idName }: ListKind, id: string, update: IssueItemsUpdateRequest) =>
  postReq<ListStanding | undefined>(task(endpoint, { [idName]: id, userId: signedInUserId() }), update);

/** Stores the unit of an issue's work, or how far it has come. */
export function editIssue(issue: TaskRecord, changes: Parameters<typeof editTask>[1]) {
  const userId = signedInUserId();
  return postReq(task('edit-observation-items', { observationId: issue._id, userId }), { projectId: projectIdOf(issue), userId, ...changes });
}
