import type Big from 'big.js';
import { type Amount, decimal } from '../money/decimal.ts';
import { balanceOf } from './quantities.ts';
import type {
  BomPart,
  ItemHistoryCount,
  ItemOrderCount,
  MaterialPart,
  MaterialRequestQuotationItem,
  WorkOrderItem,
} from './types.ts';

/** How much of an item was ordered so far. */
export const orderedOf = (itemUid: string | undefined, counts: readonly ItemOrderCount[]): number =>
  decimal(counts.find((count) => count.itemUid === itemUid)?.totalQuantity).toNumber();

/** A bill of materials, made ready for a request of it. */
export const bomPartsOf = (parts: readonly MaterialPart[], counts: readonly ItemOrderCount[]): BomPart[] =>
  parts.map((part) => ({
    ...part,
    itemId: String(part._id),
    isBOM: true,
    copyQuantity: part.quantity,
    quantity: '0',
    pendingQuantity: orderedOf(part.itemUid, counts),
    quantityFromMRPo: 0,
    quantityFromWOPo: 0,
  }));

/** What is known of a work order's item before somebody picks it. */
export type Offer = {
  item: WorkOrderItem;
  bomItems: BomPart[];
  /** Asked for with it before. */
  myParts: MaterialPart[];
  ordered: number;
};

export const isOnlyItem = ({ bomItems, myParts }: Offer) => bomItems.length === 0 && myParts.length === 0;

const isUsedUp = (quantity: Amount, ordered: Amount) => balanceOf(quantity, ordered).lte(0);

/** Nothing of it is left to be ordered, nor of any of its materials. */
export function isExhausted(offer: Offer): boolean {
  const { item, bomItems, ordered } = offer;
  if (isOnlyItem(offer)) return isUsedUp(item.quantity, ordered);
  return bomItems.length > 0 && bomItems.every(({ copyQuantity, pendingQuantity }) => isUsedUp(copyQuantity, pendingQuantity));
}

/** Of a material; more than the whole of it may have been ordered. */
export function partBalance({ copyQuantity, pendingQuantity }: BomPart): Big {
  const balance = balanceOf(copyQuantity, pendingQuantity);
  return balance.lt(0) ? decimal(0) : balance;
}

export function pickedItem(offer: Offer): MaterialRequestQuotationItem {
  const { item, bomItems, myParts, ordered } = offer;
  const isBOM = bomItems.length > 0;
  return {
    ...item,
    itemId: item._id,
    isOnlyItem: isOnlyItem(offer),
    isBOM,
    part: isBOM ? bomItems : myParts,
    pending: ordered,
    info: {
      isOnlyItem: isOnlyItem(offer),
      bomItems,
      myParts,
      pendingQuantity: ordered,
      quantityFromMRPo: 0,
      quantityFromWOPo: 0,
    },
  };
}

/** As it stands once others have asked for more of it. */
export const withOrdered = (items: MaterialRequestQuotationItem[], counts: readonly ItemOrderCount[]): MaterialRequestQuotationItem[] =>
  items.map((item) => ({
    ...item,
    pending: orderedOf(item.itemUid, counts),
    part: item.part.map((part) => (part.isBOM ? { ...part, pendingQuantity: orderedOf(part.itemUid, counts) } : part)),
  }));

/** Every item stays; one without a count was never ordered. */
export const withPending = (items: MaterialRequestQuotationItem[], counts: readonly ItemHistoryCount[]) =>
  items.map((item) => ({
    ...item,
    pending: counts.find(({ itemUid }) => itemUid === item.itemUid)?.historyCount ?? 0,
  }));
