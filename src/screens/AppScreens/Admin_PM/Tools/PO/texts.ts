import type Big from 'big.js';
import { inThrees } from '@/domain/money/decimal';
import { getPoStatus, getUserIdOrYou, isPriceHidden, poHolder } from '@/domain/orders/rules';
import type { NameMap, PoAccess, PoLogEntry, PurchaseOrderRecord } from '@/domain/orders/types';

const NOTHING = '-';

/** Writes an amount with the firm's symbol, if it has one; "-" for who may not see it. */
export const priceWriter = (currencySymbol: string | undefined, isHidden: boolean) => (amount: string) =>
  isHidden ? NOTHING : [currencySymbol, amount].filter(Boolean).join(' ');

export type PriceWriter = ReturnType<typeof priceWriter>;

/** What was paid for an order; `paid` is nothing until that is known. */
export function paymentDone(order: PurchaseOrderRecord, access: PoAccess | undefined, paid: Big | undefined, currencySymbol: string | undefined) {
  if (isPriceHidden(access) || order.isDraft !== false || !paid) return NOTHING;
  return paid.eq(0) ? 'Not Received' : `${currencySymbol || '₹'} ${inThrees(paid)}`;
}

export function sentTo(order: PurchaseOrderRecord, myId: string, names: NameMap) {
  if (['Cancelled', 'Draft'].includes(getPoStatus(order))) return NOTHING;
  const second = order.approvers?.[1];
  return getUserIdOrYou(second?.isApproved === true ? second.userId : poHolder(order), myId, names);
}

/** Behind the first "~" of a line on feedback stands what was said. */
export function logLine({ logText = '', assignedTo = '' }: PoLogEntry, number: string, names: NameMap): string {
  const text = /[Ff]eedback/.test(logText) ? logText.split('~')[0] : logText;
  return `${number}  ${text} ${names[assignedTo] ?? ''}`;
}
