import { getPoStatus, isPriceHidden } from '../../src/domain/orders/rules.ts';
import type { PurchaseOrderRecord } from '../../src/domain/orders/types.ts';
import { type Caller, reachProject, recordsOf, undeletedProjects } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Receipt } from '../material/records.ts';
import { deliveriesOf, deliveryStatus, type StoredOrder } from '../material/stock.ts';
import { ableApprovers, actorFor } from '../people/actors.ts';
import { accessTo } from '../people/rights.ts';
import type { Project } from '../projects/records.ts';
import { refuse, requireRecord } from '../service.ts';
import type { PurchaseOrder, StoredVendor } from './records.ts';

export const isDraft = (order: PurchaseOrder) => getPoStatus(order) === 'Draft';

/** If an order waits for a decision, replaces approvers who can't decide any more by those who can. */
function withDeciders(caller: Caller, order: StoredOrder): StoredOrder {
  if (order.poStatus !== 0 || isDraft(order)) return order;
  const right = 'purchaseOrder.approval';
  const approvers = order.approvers && ableApprovers(caller, order.approvers, right);
  const inTurn = approvers?.find(({ isApproved }) => !isApproved)?.userId;
  return { ...order, approvers, assignedTo: inTurn ?? (order.assignedTo && actorFor(caller, order.assignedTo, right)) };
}

export const ordersOf = (caller: Caller, projects: (Project & Stored)[]): StoredOrder[] =>
  recordsOf<PurchaseOrder>(caller, 'purchaseOrders', projects)
    .filter(({ isDeleted }) => !isDeleted)
    .map((order) => withDeciders(caller, order));

/** Only approved orders can receive goods. */
export const isApproved = (order: PurchaseOrder) => ['Approved internally', 'Issued'].includes(getPoStatus(order));

export function reachOrder(caller: Caller, id: string): StoredOrder {
  const order = requireRecord<PurchaseOrder>(caller, 'purchaseOrders', id);
  if (order.isDeleted) refuse(404, 'No such purchase order');
  reachProject(caller, order.projectId);
  return withDeciders(caller, order);
}

export const vendorsOf = ({ database, firm }: Caller) => database.list<StoredVendor>('vendors', firm);

export const ordersFrom = (caller: Caller, vendorId: string) =>
  ordersOf(caller, undeletedProjects(caller)).filter((order) => order.vendorId._id === vendorId);

/**
 * Returns a function that tells how much of an item was received for an order. Reads all orders of the same vendors,
 * because one delivery may be shared out among them.
 */
export function deliveriesFor(caller: Caller, orders: StoredOrder[]) {
  const vendors = new Set(orders.map(({ vendorId }) => vendorId._id));
  return deliveriesOf(
    ordersOf(caller, undeletedProjects(caller)).filter(({ vendorId }) => vendors.has(vendorId._id)),
    caller.database.list<Receipt>('receipts', caller.firm).filter(({ vendorId }) => vendors.has(vendorId)),
  );
}

export const seesNoPrices = ({ user }: Caller) => isPriceHidden({ access: accessTo(user, 'purchaseOrder') });

const withoutPrices = (order: PurchaseOrderRecord): PurchaseOrderRecord => ({
  ...order,
  additionalInfo: undefined,
  additionalCost: undefined,
  subTotal: undefined,
  grandTotal: undefined,
  po_amount: undefined,
  transportationCost: undefined,
  item: order.item?.map((row): typeof row => ({ ...row, boqRate: undefined, vendor_rate: undefined, margin: undefined })),
  paymentTerms: { templateItems: order.paymentTerms?.templateItems?.map((term): typeof term => ({ ...term, amount: undefined })) },
});

/**
 * Returns whether the user is an approver of the order. Approvers see its prices whatever their role allows: they mail the
 * document to the vendor.
 */
const isApproverOf = ({ approvers = [], assignedTo, approvedBy }: PurchaseOrderRecord, userId: string) =>
  [...approvers.map((one) => one.userId), assignedTo, approvedBy].includes(userId);

/** Returns orders as the app reads them: with their delivery status, and without the prices that the caller may not see. */
export function orderAnswers(caller: Caller, orders: StoredOrder[]): PurchaseOrderRecord[] {
  const receivedFor = deliveriesFor(caller, orders);
  const isHidden = seesNoPrices(caller);
  return orders.map(({ firm: _firm, ...stored }) => {
    const order = { ...stored, status: deliveryStatus(stored, receivedFor) };
    return isHidden && !isApproverOf(order, caller.user._id) ? withoutPrices(order) : order;
  });
}
