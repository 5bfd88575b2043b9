import type Big from 'big.js';
import { responsibleUserOf } from '../approvals.ts';
import { type Amount, decimal, sum, times, withCommas } from '../money/decimal.ts';
import type { NameMap, PoAccess, PoItem, PurchaseOrderRecord } from './types.ts';

type Order = Partial<PurchaseOrderRecord>;

const ISSUED = 3;
const NOBODY = ' -';

export const poNumber = ({ poStatus, newPOId, po_number }: Order): string =>
  (poStatus === ISSUED ? newPOId : po_number) || '-';

const labels = ['Approval pending', 'Approved internally', 'Not approved', 'Issued'] as const;
type PoStatus = 'Draft' | 'Cancelled' | (typeof labels)[number] | 'Approval Pending';

export function getPoStatus({ isDraft, isDecline, poStatus }: Order): PoStatus {
  if (isDraft === true || isDraft === 'true') return 'Draft';
  if (isDecline === true) return 'Cancelled';
  return labels[poStatus ?? -1] ?? 'Approval Pending';
}

export const getUserIdOrYou = (userId: string | undefined, myId: string | undefined, names: NameMap): string =>
  userId !== undefined && userId === myId ? 'You' : (names[userId ?? ''] ?? NOBODY);

const peopleOf = ({ approvedBy, assignedTo, companyId }: Order) => [approvedBy, assignedTo, companyId];

/**
 * Returns the id of the user responsible for an order: the approver whose turn it is, or else the user who decided on it, to
 * whom it was assigned or who created it.
 */
export const poHolder = (order: Order): string | undefined => responsibleUserOf(order.approvers, peopleOf(order));

/** Returns an order's status line: the status and the user responsible. */
export function poStatusLine(order: Order, myId: string | undefined, names: NameMap): string {
  const person = (userId: string | undefined) => getUserIdOrYou(userId, myId, names);
  const holder = person(poHolder(order));
  const [first, second] = order.approvers ?? [];
  const approvedByFirst = `\n(Approved by ${names[first?.userId] ?? NOBODY})`;

  const status = getPoStatus(order);
  switch (status) {
    case 'Draft':
    case 'Cancelled':
      return status;
    case 'Issued':
      return `Issued by ${person(peopleOf(order).find(Boolean))}`;
    case 'Approved internally':
      return `Approved Internally by ${second?.isApproved === true ? person(second.userId) : holder}`;
    case 'Not approved':
      return first?.isApproved === true
        ? ` Not Approved by ${person(second?.userId)}${approvedByFirst}`
        : `Not Approved by ${holder}`;
    case 'Approval pending':
      return first?.isApproved === true
        ? `Approval Pending with ${person(second?.userId)}${approvedByFirst}`
        : `Approval Pending with ${holder}`;
    default:
      return `Approval Pending with ${holder}`;
  }
}

const entryOf = ({ approvers = [] }: Order, myId: string | undefined) =>
  approvers.findIndex(({ userId }) => userId === myId);

/** Returns the user's `sequence` among the order's approvers. */
export const getSequenence = (order: Order, myId: string | undefined): number | undefined =>
  order.approvers?.[entryOf(order, myId)]?.sequence;

/** Whether it is this user's turn to approve or decline. */
export function enableTakeAction(order: Order, myId: string | undefined): boolean {
  if (myId === undefined || order.poStatus !== 0 || order.isDraft !== false) return false;
  if (order.assignedTo === myId) return true;
  const at = entryOf(order, myId);
  const mine = order.approvers?.[at];
  if (mine?.sequence === 1) return mine.isApproved === false;
  return mine?.sequence === 2 && order.approvers?.[at - 1]?.isApproved === true;
}

/** Whether the app hides prices from the user. A role can hide them only from users who may view orders but not edit them. */
export function isPriceHidden(access: PoAccess | undefined): boolean {
  const { view, edit, price } = access?.access ?? {};
  return view === true && edit === false && price === false;
}

export const poAmount = ({ grandTotal, po_amount }: Order): Amount => (decimal(grandTotal).eq(0) ? po_amount : grandTotal);

/** Returns an order's amount as text; "-" for a draft, and when the user may not see prices. */
export function poValue(order: Order, access: PoAccess | undefined, currencySymbol: string | undefined): string {
  if (order.isDraft === true || isPriceHidden(access)) return '-';
  return `${currencySymbol || '₹'} ${withCommas(poAmount(order))}`;
}

type Row = Pick<PoItem, 'vendor_rate' | 'quantity' | 'GST'>;

const rowAmount = ({ vendor_rate, quantity }: Row) => times(vendor_rate, quantity);

export const getNetTotal = (item: Row[] = [], additionalInfo: Row[] = []): Big =>
  sum([...item, ...additionalInfo].map(rowAmount));

export const getGst = (item: Row[] = [], additionalInfo: Row[] = []): Big =>
  sum([...item, ...additionalInfo].map((row) => rowAmount(row).times(decimal(row.GST)).div(100)));

export const getGrandTotal = (item: Row[] = [], additionalInfo: Row[] = [], additionalCost?: Amount): Big =>
  sum([getNetTotal(item, additionalInfo), getGst(item, additionalInfo), additionalCost]);

/** Returns an item's margin. Only whole numbers count, any other margin is 0. */
export const marginOf = ({ margin }: Pick<PoItem, 'margin'>): Big => {
  const amount = decimal(margin);
  return amount.eq(amount.round(0)) ? amount : decimal(0);
};

export const getTotalMargin = (item: Pick<PoItem, 'margin'>[] = []): Big => sum(item.map(marginOf));

export const paymentLabel = (paymentStatus: number | undefined): string =>
  ({ 0: '-', 1: 'Requested' })[paymentStatus ?? -1] ?? 'Completed';

export const deliveryLabel = (status: number | undefined): string =>
  ({ 1: 'Part. Delivered', 2: 'Delivered' })[status ?? -1] ?? '-';
