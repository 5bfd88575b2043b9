import { z } from 'zod';
import type {
  InventoryEntry,
  InventoryItem,
  ItemHistoryCount,
  ItemOrderCount,
  ItemPartsEntry,
  MaterialOrderHistoryEntry,
} from '../../src/domain/material/types.ts';
import { decimal, sum } from '../../src/domain/money/decimal.ts';
import { type Caller, reachProject, recordsOf, undeletedProjects } from '../access.ts';
import { ordersOf, vendorsOf } from '../orders/orders.ts';
import { fullNameOf } from '../people/users.ts';
import { billsOf } from '../quotations/quotations.ts';
import { id, list } from '../schemas.ts';
import { route } from '../service.ts';
import { tasksOf } from '../tasks/tasks.ts';
import { nextRequestId } from './numbers.ts';
import type { Issue, Receipt } from './records.ts';
import { amountIn, requestedMaterials } from './stock.ts';

const request = <Name extends string>(name: Name) => `/api/material-request/${name}` as const;
const inventory = <Name extends string>(name: Name) => `/api/inventory/${name}` as const;

/** Builds an answer for each item from its total requested quantity, which may be 0. */
function countsOf<Count>(caller: Caller, itemUids: string[], answer: (itemUid: string, count: number) => Count): Count[] {
  const asked = requestedMaterials(caller);
  return itemUids.map((itemUid) => answer(itemUid, sum((asked.get(itemUid) ?? []).map(({ total }) => total)).toNumber()));
}

/**
 * Returns a function that lists the requests for an item, each with the quantity that has left the store. Issued goods
 * count for the oldest requests first.
 */
function requestHistories(caller: Caller) {
  const issues = Map.groupBy(caller.database.list<Issue>('issues', caller.firm), ({ itemUid }) => itemUid);
  const asked = requestedMaterials(caller);
  return (itemUid: string) => {
    let open = amountIn([], issues.get(itemUid) ?? []).issued;
    return (asked.get(itemUid) ?? []).map(({ materialName, orderedBy, unit, total, createdAt }): MaterialOrderHistoryEntry & { createdAt: string } => {
      const wanted = decimal(total);
      const issued = open.lt(wanted) ? open : wanted;
      open = open.minus(issued);
      return {
        materialName,
        orderedByName: fullNameOf(caller.database, orderedBy),
        unit,
        total,
        issued: issued.toNumber(),
        pending: wanted.minus(issued).toNumber(),
        createdAt,
      };
    });
  };
}

const itemUids = z.object({ itemUid: list(id, 5000) });

export const materialRoutes = [
  route('GET', request('get-mReq-prefix'), {
    run: ({ database, firm }) => ({ MaterialRequestId: nextRequestId(database, firm) }),
  }),
  route('POST', request('get-items-order-count'), {
    body: itemUids,
    run: (call): ItemOrderCount[] => countsOf(call, call.body.itemUid, (itemUid, totalQuantity): ItemOrderCount => ({ itemUid, totalQuantity, poArr: [] })),
  }),
  route('POST', request('get-item-history-count'), {
    body: itemUids,
    run: (call): ItemHistoryCount[] => countsOf(call, call.body.itemUid, (itemUid, historyCount) => ({ itemUid, historyCount })),
  }),
  route('POST', request('get-multiple-item-order-history'), {
    body: z.object({ itemUids: list(id) }),
    run(call): { itemUid: string; data: MaterialOrderHistoryEntry[] }[] {
      const bills = new Map(billsOf(call).map(({ itemUid, part }) => [itemUid, part]));
      const historyOf = requestHistories(call);
      return call.body.itemUids.map((itemUid) => {
        // People request the materials of an item's bill of materials one by one: add the history of each.
        const ordered = [{ itemUid }, ...(bills.get(itemUid) ?? [])].flatMap((one) => historyOf(one.itemUid));
        return { itemUid, data: ordered.sort((a, b) => a.createdAt.localeCompare(b.createdAt)) };
      });
    },
  }),
  // Returns the materials that earlier requests added to each item. Leaves out those of the bill of materials, which the
  // app has already, and the blank rows of daily reports.
  route('POST', request('get-parts-of-item'), {
    body: z.object({ itemIds: list(id, 5000) }),
    run(call): ItemPartsEntry[] {
      const items = tasksOf(call, undeletedProjects(call)).flatMap((task) => task.items ?? []);
      const parts = Map.groupBy(items, ({ itemId }) => itemId);
      return call.body.itemIds.map((itemId) => {
        const asked = (parts.get(itemId) ?? []).flatMap(({ part }) => part).filter(({ isBOM, partName }) => !isBOM && partName);
        return { itemId, parts: [...new Map(asked.map((one) => [`${one.partName} ${one.unit}`, one])).values()] };
      });
    },
  }),

  route('GET', inventory('get-inventory-items'), {
    query: z.object({ projectId: id }),
    run(call): InventoryItem[] {
      const project = reachProject(call, call.query.projectId);
      const receipts = Map.groupBy(recordsOf<Receipt>(call, 'receipts', [project]), ({ itemUid }) => itemUid);
      const issues = Map.groupBy(recordsOf<Issue>(call, 'issues', [project]), ({ itemUid }) => itemUid);
      const ordered = Map.groupBy(ordersOf(call, [project]).flatMap(({ item }) => item), ({ itemUid }) => itemUid);
      return [...receipts].map(([itemUid, came]): InventoryItem => {
        const { received, issued, stock } = amountIn(came, issues.get(itemUid) ?? []);
        const lines = ordered.get(itemUid) ?? [];
        return {
          itemUid,
          itemsName: lines[0]?.itemsName ?? came[0].itemsName,
          receivedQuantity: received.toNumber(),
          issuedQuantity: issued.toNumber(),
          quantity: stock.toNumber(),
          orderedQuantity: sum(lines.map(({ quantity }) => quantity)).toNumber(),
        };
      });
    },
  }),
  route('GET', inventory('get-specific-item'), {
    // 1 = all entries, 2 = issued goods, 3 = received goods.
    query: z.object({ itemUid: id, type: z.enum(['1', '2', '3']) }),
    run(call): InventoryEntry[] {
      const { itemUid, type } = call.query;
      const ofItem = <T extends { itemUid: string }>(collection: string) =>
        call.database.list<T>(collection, call.firm).filter((entry) => entry.itemUid === itemUid);
      const vendors = new Map(vendorsOf(call).map(({ _id, name, companyName }) => [_id, { _id, name, companyName }]));
      const receipts = ofItem<Receipt>('receipts').map(({ firm: _firm, ...one }): InventoryEntry => ({ ...one, vendorId: vendors.get(one.vendorId) }));
      const issues = ofItem<Issue>('issues').map(({ firm: _firm, receiptIds: _from, ...one }): InventoryEntry => ({ ...one, assignedTo: fullNameOf(call.database, one.assignedTo) }));
      const entries = [...(type === '2' ? [] : receipts), ...(type === '3' ? [] : issues)];
      return entries.sort((a, b) => a.createdAt.localeCompare(b.createdAt));
    },
  }),
];
