import { addressOf, get, post } from '@/services/operations';
import { postReq } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';
import type { BoqComment, ItemComment, QuoData, WorkOrder } from './types';

export const getQuotations = (projectId: string) =>
  get('/api/main-quotation/get-all-boq-projectId', { projectId, type: 1, ...userIdParam() });

/** Loads a list that begins with the quotation's current version. */
export const getQuotation = (boqUid: string) => get('/api/main-quotation/get-boq-by-boqUid', { boqUid });
export const currentOf = ([record]: QuoData[]): QuoData | undefined => record;

/** Loads the earlier versions. */
export const getVersions = (boqUid: string) => get('/api/main-quotation/get-boq-versions', { boqUid });

export const getQuotationLogs = (boqUid: string) => get('/api/main-quotation/get-quotation-logs', { boqUid });

/** The kinds of edits, with their numbers for the services: a mark for execution, a share or a decision. */
export const edits = { execution: 0, share: 1, decision: 2 } as const;

/** The services count a share only once, however often it arrives with the same `saveId`. */
export const editQuotation = (boqId: string, kind: keyof typeof edits, record: Partial<QuoData>, saveId?: string) =>
  post('/api/main-quotation/edit-boq-items', record, { boqId, type: edits[kind], ...userIdParam() }, saveId);

export const saveWorkOrder = (workOrder: WorkOrder, saveId: string) =>
  post('/api/main-quotation/save-work-order', workOrder, userIdParam(), saveId);

export const getWorkOrders = (projectId: string) => get('/api/main-quotation/get-wo-by-projectId', { projectId });

export const pdfAddress = (id: string) => addressOf('/api/main-quotation/convert-boq-pdf', { id });

/** Loads the users to whom a project's quotations can be sent for approval. The services know quotations as "po" here. */
export const getQuotationApprovers = (projectId: string) =>
  get('/user/get-feature-approved-users', { featureName: 'po', ...userIdParam(), projectId });

/** Loads the comments on a whole quotation, for the screen of that quotation. */
export const getBoqComments = (boqUid: string) => get('/api/main-quotation/get-boq-comments', { boqUid });

export const addBoqComment = (comment: BoqComment, saveId?: string) =>
  post('/api/main-quotation/add-boq-comment', comment, {}, saveId);

/** Loads the same comments as `getBoqComments`, for the cards of a list. */
export const getCardComments = (boqUid: string) => get('/api/main-quotation/get-boq-comments-new', { boqUid });

export const saveCardComment = (comment: BoqComment & { projectId: string }, saveId?: string) =>
  post('/api/main-quotation/save-boq-comments', comment, {}, saveId);

export const getItemComments = (itemId: string) => get('/api/main-quotation/get-comments', { itemId });

export const addItemComment = (comment: ItemComment, saveId?: string) =>
  post('/api/main-quotation/comment-items', comment, { itemId: comment._uid }, saveId);

/** The request with which a client approves one item. */
type ItemApproval = {
  quotationId: string;
  workType: 4;
  categoryId: string;
  projectId: string;
  /** The id of the item's group. */
  workTypeUid: string | undefined;
  itemUid: string;
  status: 1;
  approvedStatus: 1;
};

/**
 * Approves an item for the client. `seen` has the amounts that the client saw: the services refuse the approval if they
 * have changed since.
 */
export const approveItem = (approval: ItemApproval, seen: string) =>
  postReq(addressOf('/api/main-quotation/set-approve-status'), [approval], undefined, { 'X-Seen': seen });

export const checkApproval = (quotationId: string, itemId: string) =>
  get('/api/main-quotation/check-approval', { _id: quotationId, itemId });
