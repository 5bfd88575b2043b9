import type Big from 'big.js';
import { holderOf } from '@/domain/approvals';
import { inThrees } from '@/domain/money/decimal';
import { getPoStatus, getUserIdOrYou, isPriceHidden } from '@/domain/orders/rules';
import type { NameMap, PoAccess, PurchaseOrderRecord } from '@/domain/orders/types';

const NOTHING = '-';

/** What was paid for an order; `paid` is nothing until that is known. */
export function paymentDone(order: PurchaseOrderRecord, access: PoAccess | undefined, paid: Big | undefined, currencySymbol: string | undefined) {
  if (isPriceHidden(access) || order.isDraft !== false || !paid) return NOTHING;
  return paid.eq(0) ? 'Not Received' : `${currencySymbol || '₹'} ${inThrees(paid)}`;
}

export function sentTo(order: PurchaseOrderRecord, myId: string, names: NameMap) {
  if (['Cancelled', 'Draft'].includes(getPoStatus(order))) return NOTHING;
  const { approvers = [], approvedBy, assignedTo, companyId } = order;
  const second = approvers[1];
  const holder = second?.isApproved === true ? second.userId : holderOf(approvers, [approvedBy, assignedTo, companyId]);
  return getUserIdOrYou(holder, myId, names);
}
