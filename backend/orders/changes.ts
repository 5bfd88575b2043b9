import { changesOfDecision } from '../../src/domain/orders/decisions.ts';
import { enableTakeAction, poNumber } from '../../src/domain/orders/rules.ts';
import type { Caller } from '../access.ts';
import type { StoredOrder } from '../material/stock.ts';
import { addNotification } from '../notifications/routes.ts';
import { checkRight } from '../people/rights.ts';
import { fullNameOf } from '../people/users.ts';
import { refuse } from '../service.ts';
import { isDraft } from './orders.ts';
import type { OrderLog, PurchaseOrder } from './records.ts';

const hasDecided = ({ poStatus, approvedBy, approvers = [] }: StoredOrder, isApproved: boolean, userId: string) =>
  poStatus === 0
    ? isApproved && approvers.some((one) => one.userId === userId && one.isApproved)
    : approvedBy === userId && poStatus === (isApproved ? 1 : 2);

function notify(caller: Caller, order: StoredOrder, receiverId: string | undefined, words: string, senderId = caller.user._id) {
  if (receiverId === senderId) return;
  const notification = `${fullNameOf(caller.database, senderId)} ${words} “${poNumber(order)}”`;
  addNotification(caller, { projectId: order.projectId, receiverId, extraUserIds: [], featureName: 'PO', notification }, senderId);
}

/** Asks the colleague whose turn it is to decide on an order. */
export const askToDecide = (caller: Caller, order: StoredOrder, askerId?: string) =>
  notify(caller, order, order.assignedTo, 'asks you to approve', askerId);

export function decide(caller: Caller, order: StoredOrder, isApproved: boolean) {
  const { database, user } = caller;
  // The user has made this decision already: the app has repeated the request after a lost answer.
  if (hasDecided(order, isApproved, user._id)) return;
  if (!enableTakeAction(order, user._id)) refuse(409, 'It isn’t your turn to decide on this order');
  const changed = database.change<PurchaseOrder>('purchaseOrders', order._id, changesOfDecision(order, isApproved, user._id));
  // Log nothing while the order still waits for its second approver.
  if (changed.poStatus !== 0) addLog(caller, order, isApproved ? 'was Approved' : 'was not Approved');
  notify(caller, order, order.companyId, isApproved ? 'approved' : 'did not approve');
  if (changed.poStatus === 0) askToDecide(caller, changed);
}

export function deleteDraft(caller: Caller, order: StoredOrder) {
  checkRight(caller, 'purchaseOrder.edit');
  if (!isDraft(order)) refuse(409, 'Only drafts can be deleted');
  caller.database.change<PurchaseOrder>('purchaseOrders', order._id, { isDeleted: true });
}

export const addLog = ({ database, firm, user }: Caller, { _id, projectId }: StoredOrder, logText: string) =>
  database.add<OrderLog>('orderLogs', firm, { poId: _id, projectId, logText, assignedTo: user._id });

/**
 * Checks the log entry that the app sends after a decision. `decide` has already stored it, because this request may get
 * lost.
 */
export function checkLogged(caller: Caller, order: StoredOrder, logText: 'was Approved' | 'was not Approved') {
  if (!hasDecided(order, logText === 'was Approved', caller.user._id)) refuse(409, 'You didn’t decide so on this order');
}
