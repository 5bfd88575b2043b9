import { changeLatest } from '@/services/changeLatest';
import { listInData, listOf } from '@/services/loading';
import { get, post } from '@/services/operations';
import { isConflict, nullIfDeleted, readAnswer, type RequestResult } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';
import { type OutcomeKey, statusAfterFirstCall } from './calls';
import type { CallEntry, CommentEntry, LeadFields, LeadRecord, LeadStatus } from './types';

/** Returns the leads in an answer. If the services answer by pages, the list lies one level deeper. */
const leadsOf = ({ data }: { data: LeadRecord[] | { data: LeadRecord[] } }) => listOf(Array.isArray(data) ? data : data.data);

/** Loads all leads for a picker, the newest first, without their history. A firm's own services may return only the latest ones. */
export const getLeads = async () => readAnswer(await get('/user/newleads', { pageNo: 0 }), leadsOf);

/** Loads the leads that have a project, the oldest first. A firm's own services return all leads. */
export const getLeadsInOrder = async () =>
  readAnswer(await get('/user/newleads', { pageNo: 0, flag: 1, filter: 2, state: 0 }), leadsOf);

type Kind = Parameters<typeof get<'/user/newLeadsData'>>[1]['type'];

/** Loads the leads with this status, or of another kind such as `WON`. Without a `type` it loads all. */
export const getLeadsData = async (type?: Kind) =>
  readAnswer(await get('/user/newLeadsData', { pageNo: 0, ...(type && { type }) }), leadsOf);

const getLead = async (_id: string): Promise<RequestResult<LeadRecord>> =>
  readAnswer(await get('/user/get-specific-leads', { _id }), ({ data }) => (data._id ? data : undefined));

/** Loads a lead: null if somebody has deleted it. */
export const findLead = async (_id: string) => nullIfDeleted(await getLead(_id));

export const LEAD_GONE = 'Somebody has deleted this lead';

export const addLead = (lead: Partial<LeadFields> & Pick<LeadFields, 'firstName' | 'lastName' | 'email'>, saveId: string) =>
  post('/user/addEditLead', lead, {}, saveId);

type Changes = Parameters<typeof post<'/user/edit-lead'>>[1];

export const editLead = (id: string, changes: Changes) => post('/user/edit-lead', changes, { id, ...userIdParam() });

export const deleteLead = (id: string) => post('/user/edit-lead', { deletedBy: userIdParam().userId, isDeleted: true }, { id });

export const assignLeads = (leadIds: string[], assignedTo: string) =>
  post('/user/assign-multiple-leads', { leadIds, assignedTo });

type Status = Exclude<LeadStatus, 1>;

/** Adds a call to a lead's history. Returns the status that the lead has after it. */
export async function postCall(leadId: string, leadStatus: LeadStatus, entry: CallEntry, saveId: string, seen?: string) {
  const answer = await post('/user/newleadActions', { leadId, leadStatus: leadStatus as Status, leadUpdates: [entry] }, {}, saveId, seen);
  return answer.error ? answer : { ...answer, data: leadStatus };
}

/** Like `postCall`, for a call from the form for new leads. Its outcome becomes the lead's status. */
export const postFirstCall = (leadId: string, outcome: OutcomeKey, entry: CallEntry, saveId: string) =>
  changeLatest(
    () => getLead(leadId),
    ({ leadStatus = 1 }, seen) => postCall(leadId, statusAfterFirstCall(outcome, leadStatus), entry, saveId, seen),
  );

const TRIES = 3;

/**
 * Adds a comment to a lead's history. The services store the history as a whole, so the app loads it first, and retries if
 * a colleague has added to it meanwhile. If the answer to an earlier try was lost, the comment is already there.
 */
export async function addComment(leadId: string, comment: CommentEntry): Promise<RequestResult<unknown>> {
  for (let tries = 1; ; tries++) {
    const stored = await getLead(leadId);
    if (stored.error) return stored;
    const history = stored.data.leadUpdates ?? [];
    const isThere = history.some(({ createdDate, senderId }) => createdDate === comment.createdDate && senderId === comment.senderId);
    if (isThere) return stored;
    const answer = await editLead(leadId, { leadUpdates: [...history, comment] as Changes['leadUpdates'] });
    if (!answer.error || !isConflict(answer.error) || tries === TRIES) return answer;
  }
}

export const getLeadSources = () => get('/user/get-lead-source', userIdParam());
export const getSourceNames = () => get('/user/get-source-name', userIdParam());

/** Loads the users who may assign leads: they are notified of a new lead without an assignee. Returns [] on failure. */
export async function getAssigners() {
  const { data } = readAnswer(await get('/user/get-lead-assign-access-users', userIdParam()), listInData<{ _id: string; email: string }>);
  return data ?? [];
}

type MailKind = Parameters<typeof get<'/api/get-all-emailTemplate'>>[1]['type'];

export const getEmailTemplates = (type: MailKind) => get('/api/get-all-emailTemplate', { type, ...userIdParam() });

export type LeadEmailRequest = Parameters<typeof post<'/user/lead-email'>>[1];

export const mailLead = (mail: LeadEmailRequest, saveId?: string) => post('/user/lead-email', mail, {}, saveId);
