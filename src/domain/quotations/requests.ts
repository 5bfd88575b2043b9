import { addressOf, get, post } from '@/services/operations';
import { postReq } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';
import type { BoqComment, ItemComment, QuoData, WorkOrder } from './types';

export const getQuotations = (projectId: string) =>
  get('/api/main-quotation/get-all-boq-projectId', { projectId, type: 1, ...userIdParam() });

/** The current version comes first. */
export const getQuotation = (boqUid: string) => get('/api/main-quotation/get-boq-by-boqUid', { boqUid });
export const currentOf = ([record]: QuoData[]): QuoData | undefined => record;

/** The earlier ones. */
export const getVersions = (boqUid: string) => get('/api/main-quotation/get-boq-versions', { boqUid });

export const getQuotationLogs = (boqUid: string) => get('/api/main-quotation/get-quotation-logs', { boqUid });

/** What an edit means: an execution mark, a share or a decision. */
export const edits = { execution: 0, share: 1, decision: 2 } as const;

/** A share that comes again under the same `saveId` counts once. */
export const editQuotation = (boqId: string, kind: keyof typeof edits, record: Partial<QuoData>, saveId?: string) =>
  post('/api/main-quotation/edit-boq-items', record, { boqId, type: edits[kind], ...userIdParam() }, saveId);

export const saveWorkOrder = (workOrder: WorkOrder, saveId: string) =>
  post('/api/main-quotation/save-work-order', workOrder, userIdParam(), saveId);

export const getWorkOrders = (projectId: string) => get('/api/main-quotation/get-wo-by-projectId', { projectId });

export const pdfAddress = (id: string) => addressOf('/api/main-quotation/convert-boq-pdf', { id });

/** Whom a project's quotations can be sent to for approval. */
export const getQuotationApprovers = (projectId: string) =>
  get('/user/get-feature-approved-users', { featureName: 'quotation', ...userIdParam(), projectId });

/** The comments on a whole quotation as its own screen asks for them. */
export const getBoqComments = (boqUid: string) => get('/api/main-quotation/get-boq-comments', { boqUid });

export const addBoqComment = (comment: BoqComment, saveId?: string) =>
  post('/api/main-quotation/add-boq-comment', comment, {}, saveId);

/** The same comments, as the cards of a list ask for them. */
export const getCardComments = (boqUid: string) => get('/api/main-quotation/get-boq-comments-new', { boqUid });

export const saveCardComment = (comment: BoqComment & { projectId: string }, saveId?: string) =>
  post('/api/main-quotation/save-boq-comments', comment, {}, saveId);

export const getItemComments = (itemId: string) => get('/api/main-quotation/get-comments', { itemId });

export const addItemComment = (comment: ItemComment, saveId?: string) =>
  post('/api/main-quotation/comment-items', comment, { itemId: comment._uid }, saveId);

/** One item, as its client approves it. */
type ItemApproval = {
  quotationId: string;
  workType: 4;
  categoryId: string;
  projectId: string;
  /** Of the item's group. */
  workTypeUid: string | undefined;
  itemUid: string;
  status: 1;
  approvedStatus: 1;
};

/** `seen` are the amounts that the client was shown: the service refuses when they are others by now. */
export const approveItem = (approval: ItemApproval, seen: string) =>
  postReq(addressOf('/api/main-quotation/set-approve-status'), [approval], undefined, { 'X-Seen': seen });

export const checkApproval = (quotationId: string, itemId: string) =>
  get('/api/main-quotation/check-approval', { _id: quotationId, itemId });
