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

/** Returns how much of an item was requested so far. */
export const requestedQuantityOf = (itemUid: string | undefined, counts: readonly ItemOrderCount[]): number =>
  decimal(counts.find((count) => count.itemUid === itemUid)?.totalQuantity).toNumber();

/** Turns a bill of materials into the rows of a new request, which begin with a quantity of 0. */
export const bomPartsOf = (parts: readonly MaterialPart[], counts: readonly ItemOrderCount[]): BomPart[] =>
  parts.map((part) => ({
    ...part,
    itemId: String(part._id),
    isBOM: true,
    copyQuantity: part.quantity,
    quantity: '0',
    pendingQuantity: requestedQuantityOf(part.itemUid, counts),
    quantityFromMRPo: 0,
    quantityFromWOPo: 0,
  }));

/** An item of a work order that the user can pick for a request. */
export type Offer = {
  item: WorkOrderItem;
  bomItems: BomPart[];
  /** Materials that earlier requests have added to the item. */
  myParts: MaterialPart[];
  ordered: number;
};

export const isOnlyItem = ({ bomItems, myParts }: Offer) => bomItems.length === 0 && myParts.length === 0;

const isUsedUp = (quantity: Amount, ordered: Amount) => balanceOf(quantity, ordered).lte(0);

/** Returns whether nothing is left to request, neither of the item nor of any material in its bill of materials. */
export function isExhausted(offer: Offer): boolean {
  const { item, bomItems, ordered } = offer;
  if (isOnlyItem(offer)) return isUsedUp(item.quantity, ordered);
  return bomItems.length > 0 && bomItems.every(({ copyQuantity, pendingQuantity }) => isUsedUp(copyQuantity, pendingQuantity));
}

/** Returns how much of a material is left to request: 0 if more than the whole of it was requested. */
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

/** Updates how much of the picked items was requested so far: colleagues may have requested more of them meanwhile. */
export const withRequestedCounts = (items: MaterialRequestQuotationItem[], counts: readonly ItemOrderCount[]): MaterialRequestQuotationItem[] =>
  items.map((item) => ({
    ...item,
    pending: requestedQuantityOf(item.itemUid, counts),
    part: item.part.map((part) => (part.isBOM ? { ...part, pendingQuantity: requestedQuantityOf(part.itemUid, counts) } : part)),
  }));

/** Sets how much of the picked items was requested before: 0 for an item that has no count. */
export const withHistoryCounts = (items: MaterialRequestQuotationItem[], counts: readonly ItemHistoryCount[]) =>
  items.map((item) => ({
    ...item,
    pending: counts.find(({ itemUid }) => itemUid === item.itemUid)?.historyCount ?? 0,
  }));
