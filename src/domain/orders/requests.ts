import { listInData } from '@/services/loading';
import { get, post } from '@/services/operations';
import { signedInUserId, userIdParam } from '@/services/signedInUser';
import { getUsers } from '@/services/userLookup';
import { getSequenence } from './rules';
import type { NameMap, PoEditRequest, PurchaseOrderRecord } from './types';

const orderKinds = { all: 1, approved: 2, inDiscussion: 3, draft: 4 } as const;
export type OrderKind = keyof typeof orderKinds;

/** Loads the orders, oldest first. */
export const getOrders = (projectId: string, kind: OrderKind) =>
  get('/api/vendorAssign/get-po', { projectId, type: orderKinds[kind] });

export const getOrder = (id: string) => get('/api/vendorAssign/get-specific-po', { id });

export const editOrder = (id: string, changes: PoEditRequest | { isDeleted: true }) =>
  post('/api/vendorAssign/edit-po', changes, { id, ...userIdParam() });

/**
 * Stores the approval of one of the order's approvers. `poStatus` is 0 if the order then waits for the next approver,
 * otherwise 1.
 */
export const approveOrder = (id: string, poStatus: 0 | 1) => 
  post('/api/vendorAssign/approve-PO', { poStatus }, { id, ...userIdParam(), type: 1 });

/** Approves or declines an order. After the first of two approvers it is still pending. */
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

export const getOrderLogs = (poId: string) => get('/api/vendorAssign/get-po-logs', { poId });

export const saveOrderLog = (logText: 'was Approved' | 'was not Approved', poId: string) =>
  post('/api/vendorAssign/save-po-logs', { logText, poId });

/** Loads the signed-in user's rights for purchase orders. */
export const getOrderAccess = () =>
  get('/user/get-specific-feature', { ...userIdParam(), featureName: 'purchaseOrder' });

export const getPayments = (ids: string[]) =>
  post('/api/accounts/get-all-payments-by-poId', { ids });

/** Returns full names by user id; an empty record when the request fails. */
export async function getNames(userIds: string[]): Promise<NameMap> {
  if (userIds.length === 0) return {};
  const { data } = await getUsers(userIds);
  return Object.fromEntries((listInData(data) ?? []).map(({ _id, fullName }) => [_id, fullName]));
}

/** Sends a mail with the link to an order's document. */
export const mailOrder = (email: string, html: string, saveId: string) =>
  post('/api/e-service/send-email', { subject: '', email, html }, {}, saveId);

export const getProjectSummaries = () =>
  get('/api/vendor/get-boq-po', { designerId: signedInUserId() });

/** Loads the vendors, oldest first. `type` 1 asks for vendors that supply goods. */
export const getVendors = (type?: 1) => get('/api/vendor/get-all-vendors', { ...userIdParam(), type });

export const getVendor = (id: string) => get('/api/vendor/veiw-vendors', { id });

export const getVendorOrders = (vendorId: string) => get('/api/vendor/get-vendor-pos', { vendorId });

export const getFeedback = (poId: string) => get('/api/feedback/get-feedbacks', { poId });

export const saveFeedback = (poId: string, text: string, vendorId: string, saveId?: string) =>
  post('/api/feedback/save-feedback', { poId, text, ...userIdParam(), vendorId }, {}, saveId);
