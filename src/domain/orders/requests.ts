import { constants } from '@/services/constants';
import { listInData } from '@/services/loading';
import { getReq, postReq } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import { getUsers } from '@/services/userLookup';
import { getSequenence } from './rules';
import type { FeedbackEntry, NameMap, PoAccess, PoEditRequest, PoLogEntry, PoPayment, ProjectPoSummary, PurchaseOrderRecord, Vendor } from './types';

const { B2B_BASE, EMAIL_BASE, PMT_BASE, PO_BASE } = constants;

type Query = Parameters<typeof url>[2];
const order = (name: string, query?: Query) => url(PO_BASE, `/api/vendorAssign/${name}`, query);
const vendor = (name: string, query?: Query) => url(PO_BASE, `/api/vendor/${name}`, query);
const feedback = (name: string, query?: Query) => url(PO_BASE, `/api/feedback/${name}`, query);
const me = () => ({ userId: signedInUserId() });

const orderKinds = { all: 1, approved: 2, inDiscussion: 3, draft: 4 } as const;
export type OrderKind = keyof typeof orderKinds;

/** The oldest comes first. */
export const getOrders = (projectId: string, kind: OrderKind) =>
  getReq<PurchaseOrderRecord[]>(order('get-po', { projectId, type: orderKinds[kind] }));

export const getOrder = (id: string) => getReq<PurchaseOrderRecord>(order('get-specific-po', { id }));

export const editOrder = (id: string, changes: PoEditRequest | { isDeleted: true }) =>
  postReq(order('edit-po', { id, ...me() }), changes);

/** For orders with approvers. */
export const approveOrder = (id: string, poStatus: 0 | 1) => postReq(order('approve-PO', { id, ...me(), type: 1 }), { poStatus });

/** Approves or declines an order. After the first approver it is still pending. */
export function decideOrder(waiting: PurchaseOrderRecord, isApproved: boolean, myId: string) {
  const { _id, approvers, assignedTo } = waiting;
  if (isApproved && approvers?.length) return approveOrder(_id, getSequenence(waiting, myId) === 1 ? 0 : 1);
  return editOrder(_id, {
    approvedBy: myId,
    poStatus: isApproved ? 1 : 2,
    assignedTo: assignedTo || myId,
    isDraft: false,
    isSendForApproval: false,
  });
}

export const getOrderLogs = (poId: string) => getReq<PoLogEntry[]>(order('get-po-logs', { poId }));

export const saveOrderLog = (logText: string, poId: string) => postReq(order('save-po-logs'), { logText, poId });

/** What the signed-in user may do with orders. */
export const getOrderAccess = () =>
  getReq<{ data: PoAccess }>(url(B2B_BASE, '/user/get-specific-feature', { ...me(), featureName: 'purchaseOrder' }));

export const getPayments = (ids: string[]) =>
  postReq<PoPayment[]>(url(PMT_BASE, '/api/accounts/get-all-payments-by-poId'), { ids });

/** Full names by id; without an answer nobody has one. */
export async function getNames(userIds: string[]): Promise<NameMap> {
  if (userIds.length === 0) return {};
  const { data } = await getUsers(userIds);
  return Object.fromEntries((listInData(data) ?? []).map(({ _id, fullName }) => [_id, fullName]));
}

/** Sends the link of an order's document. */
export const mailOrder = (email: string, html: string) =>
  postReq(url(EMAIL_BASE, '/api/e-service/send-email'), { subject: '', email, html });

export const getProjectSummaries = () =>
  getReq<ProjectPoSummary[]>(vendor('get-boq-po', { designerId: signedInUserId() }));

/** The oldest comes first. `type` 1 asks for those that bring goods. */
export const getVendors = (type?: 1) => getReq<Vendor[]>(vendor('get-all-vendors', { ...me(), type }));

export const getVendor = (id: string) => getReq<Vendor>(vendor('veiw-vendors', { id }));

export const getVendorOrders = (vendorId: string) => getReq<PurchaseOrderRecord[]>(vendor('get-vendor-pos', { vendorId }));

export const getFeedback = (poId: string) => getReq<FeedbackEntry[]>(feedback('get-feedbacks', { poId }));

export const saveFeedback = (poId: string, text: string, vendorId: string) =>
  postReq(feedback('save-feedback'), { poId, text, ...me(), vendorId });
