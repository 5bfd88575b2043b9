import type Big from 'big.js';
import { decimal, sum } from '../../src/domain/money/decimal.ts';
import type { Caller } from '../access.ts';
import type { Stored } from '../database.ts';
import type { PurchaseOrder } from '../orders/records.ts';
import { refuse } from '../service.ts';
import type { Issue, MaterialOrder, Receipt } from './records.ts';

export type StoredOrder = PurchaseOrder & Stored;

export const orderedIn = ({ item }: Pick<PurchaseOrder, 'item'>, itemUid: string): Big =>
  sum(item.filter((one) => one.itemUid === itemUid).map(({ quantity }) => quantity));

const least = (a: Big, b: Big) => (a.lt(b) ? a : b);

/**
 * Returns a function that tells how much of an item was received for an order. Goods for several orders fill these one
 * after another.
 */
export function deliveriesOf(orders: StoredOrder[], receipts: Receipt[]) {
  const known = new Map(orders.map((order) => [order._id, order]));
  const received = new Map<string, Big>();
  const receivedFor = (orderId: string, itemUid: string) => received.get(`${orderId} ${itemUid}`) ?? decimal(0);
  for (const { itemUid, poIds, receivedQuantity } of receipts) {
    const waiting = poIds.flatMap((poId) => known.get(poId) ?? []).filter((order) => orderedIn(order, itemUid).gt(0));
    let open = decimal(receivedQuantity);
    for (const [index, order] of waiting.entries()) {
      const before = receivedFor(order._id, itemUid);
      const outstanding = orderedIn(order, itemUid).minus(before);
      // Goods beyond the ordered quantity count for the last order, as nobody sends them back.
      const share = index === waiting.length - 1 ? open : least(open, outstanding.gt(0) ? outstanding : decimal(0));
      received.set(`${order._id} ${itemUid}`, before.plus(share));
      open = open.minus(share);
    }
  }
  return receivedFor;
}

/** Returns 0 if nothing of the order was received, 1 for a part of it, 2 for all. */
export function deliveryStatus(order: Pick<StoredOrder, '_id' | 'item'>, receivedFor: ReturnType<typeof deliveriesOf>): 0 | 1 | 2 {
  const items = order.item.map(({ itemUid }) => ({ came: receivedFor(order._id, itemUid), due: orderedIn(order, itemUid) }));
  if (items.length > 0 && items.every(({ came, due }) => came.gte(due))) return 2;
  return items.some(({ came }) => came.gt(0)) ? 1 : 0;
}

export const amountIn = (receipts: Receipt[], issues: Issue[]) => {
  const received = sum(receipts.map(({ receivedQuantity }) => receivedQuantity));
  const issued = sum(issues.map(({ issuedQuantity }) => issuedQuantity));
  return { received, issued, stock: received.minus(issued) };
};

/**
 * Returns a function that takes goods from a project's store. It refuses to take more than is left, and returns the
 * receipts with which the goods came in, the oldest first.
 */
export function goodsIssuer({ database, firm }: Caller) {
  const keyOf = ({ projectId, itemUid }: Pick<Issue, 'projectId' | 'itemUid'>) => `${projectId} ${itemUid}`;
  const receipts = Map.groupBy(database.list<Receipt>('receipts', firm), keyOf);
  const issues = Map.groupBy(database.list<Issue>('issues', firm), keyOf);
  const items = new Map<string, { itemsName: string; issued: Big; stock: Big }>();
  return (entry: Pick<Issue, 'projectId' | 'itemUid' | 'issuedQuantity'>): Pick<Issue, 'itemsName' | 'receiptIds'> => {
    const key = keyOf(entry);
    const came = receipts.get(key) ?? [];
    const { itemsName, issued, stock } = items.get(key) ?? { itemsName: came[0]?.itemsName ?? '', ...amountIn(came, issues.get(key) ?? []) };
    // A colleague may have taken the goods since the user opened the form.
    if (stock.lt(entry.issuedQuantity)) refuse(409, `Only ${stock.toFixed()} of ${itemsName} left`);
    const after = issued.plus(entry.issuedQuantity);
    items.set(key, { itemsName, issued: after, stock: stock.minus(entry.issuedQuantity) });
    let end = decimal(0);
    const receiptIds = came.flatMap(({ _id, receivedQuantity }) => {
      const start = end;
      end = start.plus(receivedQuantity);
      return start.lt(after) && end.gt(issued) ? _id : [];
    });
    return { itemsName, receiptIds };
  };
}

/** Returns all requested materials of the firm, grouped by `itemUid`. */
export const requestedMaterials = ({ database, firm }: Caller) =>
  Map.groupBy(database.list<MaterialOrder>('materialOrders', firm), ({ itemUid }) => itemUid);
