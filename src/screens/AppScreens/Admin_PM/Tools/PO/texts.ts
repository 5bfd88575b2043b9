import type Big from 'big.js';
import { withCommas } from '@/domain/money/decimal';
import { getPoStatus, getUserIdOrYou, isPriceHidden, poHolder } from '@/domain/orders/rules';
import type { NameMap, PoAccess, PoLogEntry, PurchaseOrderRecord } from '@/domain/orders/types';

const NOTHING = '-';

/** Returns a function that adds the firm's currency symbol to an amount. For users who may not see prices it returns "-". */
export const priceWriter = (currencySymbol: string | undefined, isHidden: boolean) => (amount: string) =>
  isHidden ? NOTHING : [currencySymbol, amount].filter(Boolean).join(' ');

export type PriceWriter = ReturnType<typeof priceWriter>;

/** Returns the text for what was paid for an order. `paid` is `undefined` until the payments are loaded. */
export function paymentDone(order: PurchaseOrderRecord, access: PoAccess | undefined, paid: Big | undefined, currencySymbol: string | undefined) {
  if (isPriceHidden(access) || order.isDraft !== false || !paid) return NOTHING;
  return paid.eq(0) ? 'Not Received' : `${currencySymbol || '₹'} ${withCommas(paid)}`;
}

export function sentTo(order: PurchaseOrderRecord, myId: string, names: NameMap) {
  if (['Cancelled', 'Draft'].includes(getPoStatus(order))) return NOTHING;
  const second = order.approvers?.[1];
  return getUserIdOrYou(second?.isApproved === true ? second.userId : poHolder(order), myId, names);
}

/** Returns the text of a log entry. An entry about feedback contains the feedback itself after a "~", which is left out. */
export function logLine({ logText = '', assignedTo = '' }: PoLogEntry, number: string, names: NameMap): string {
  const text = /[Ff]eedback/.test(logText) ? logText.split('~')[0] : logText;
  return `${number}  ${text} ${names[assignedTo] ?? ''}`;
}
