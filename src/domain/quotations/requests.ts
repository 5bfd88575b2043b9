import { constants } from '@/services/constants';
import { getReq, postReq } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type { BoqComment, ItemComment, ListedComment, QuoData, QuotationLog, QuotationMember, WorkOrder, WorkOrderRecord } from './types';

const quotation = (name: string, query?: Parameters<typeof url>[2]) =>
  url(constants.QUOTATION_BASE, `/api/main-quotation/${name}`, query);
const me = () => ({ userId: signedInUserId() });

export const getQuotations = (projectId: string) =>
  getReq<QuoData[]>(quotation('get-all-boq-projectId', { projectId, type: 1, ...me() }));

/** The current version comes first. */
export const getQuotation = (boqUid: string) => getReq<QuoData[]>(quotation('get-boq-by-boqUid', { boqUid }));
export const currentOf = ([record]: QuoData[]): QuoData | undefined => record;

/** The earlier ones. */
export const getVersions = (boqUid: string) => getReq<QuoData[]>(quotation('get-boq-versions', { boqUid }));

export const getQuotationLogs = (boqUid: string) => getReq<QuotationLog[]>(quotation('get-quotation-logs', { boqUid }));

/** What an edit means: an execution mark, a share or a decision. */
export const edits = { execution: 0, share: 1, decision: 2 } as const;

/** A share that comes again under the same `saveId` counts once. */
export const editQuotation = (boqId: string, kind: keyof typeof edits, record: Partial<QuoData>, saveId?: string) =>
  postReq(quotation('edit-boq-items', { boqId, type: edits[kind], ...me() }), record, undefined, saveId ? saveHeader(saveId) : {});

export const saveWorkOrder = (workOrder: WorkOrder, saveId: string) =>
  postReq(quotation('save-work-order', me()), workOrder, undefined, saveHeader(saveId));

export const getWorkOrders = (projectId: string) =>
  getReq<WorkOrderRecord[]>(quotation('get-wo-by-projectId', { projectId }));

export const pdfAddress = (id: string) => quotation('convert-boq-pdf', { id });

/** Whom a project's quotations can be sent to for approval. */
export const getQuotationApprovers = (projectId: string) =>
  getReq<{ data: QuotationMember[] }>(
    url(constants.B2B_BASE, '/user/get-feature-approved-users', { featureName: 'quotation', ...me(), projectId }),
  );

/** The comments on a whole quotation as its own screen asks for them. */
export const getBoqComments = (boqUid: string) => getReq<ListedComment[]>(quotation('get-boq-comments', { boqUid }));

export const addBoqComment = (comment: BoqComment) => postReq(quotation('add-boq-comment'), comment);

/** The same comments, as the cards of a list ask for them. */
export const getCardComments = (boqUid: string) => getReq<ListedComment[]>(quotation('get-boq-comments-new', { boqUid }));

export const saveCardComment = (comment: BoqComment & { projectId: string }) =>
  postReq(quotation('save-boq-comments'), comment);

export const getItemComments = (itemId: string) => getReq<ListedComment[]>(quotation('get-comments', { itemId }));

export const addItemComment = (comment: ItemComment) =>
  postReq(quotation('comment-items', { itemId: comment._uid }), comment);
