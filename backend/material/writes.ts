import { z } from 'zod';
import { isSameDelivery } from '../../src/domain/material/inventory.ts';
import { isAboveZero, limitOfItem, limitOfPart } from '../../src/domain/material/quantities.ts';
import { decimal, sum } from '../../src/domain/money/decimal.ts';
import { itemsOf } from '../../src/domain/quotations/totals.ts';
import { type Caller, checkStaff, reachProject, recordsOf } from '../access.ts';
import { newId, type Stored } from '../database.ts';
import { isApproved, reachOrder } from '../orders/orders.ts';
import type { StoredVendor } from '../orders/records.ts';
import type { Project } from '../projects/records.ts';
import { billsOf } from '../quotations/quotations.ts';
import type { StoredWorkOrder } from '../quotations/records.ts';
import { id, link, list, type moment, shortText, text } from '../schemas.ts';
import { type Call, refuse, requireRecord, route } from '../service.ts';
import { taskAnswers } from '../tasks/answers.ts';
import { addTask } from '../tasks/changes.ts';
import { nextRequestId } from './numbers.ts';
import type { Issue, MaterialOrder, Receipt } from './records.ts';
import { goodsIssuer, orderedIn, requestedMaterials } from './stock.ts';

const amount = z
  .union([z.number(), shortText])
  .nullish()
  .transform((typed) => typed ?? '');
const above0 = z.number().positive();

/** Accepts any date format: the daily report sends "Wed Dec 23 2026 13:00:00 GMT+0530". */
const anyDay = shortText.refine((day) => !Number.isNaN(Date.parse(day))).transform((day) => new Date(day).toISOString()) as unknown as typeof moment;

const part = z.object({
  itemUid: id.optional(),
  isBOM: z.boolean().optional(),
  partName: shortText,
  unit: shortText.default(''),
  quantity: amount,
});

const requestedItem = z.object({
  itemId: id.default(''),
  itemUid: id.optional(),
  isFromBOQ: z.boolean().default(false),
  // Long text, because quotations put whole descriptions into item names.
  itemName: text.default(''),
  itemdesc: text.default(''),
  unit: shortText.default(''),
  quantity: amount,
  /** Only set when an item of a work order is requested as a whole, without its materials. */
  requestedQuantity: amount.optional(),
  part: list(part).default([]),
});

/**
 * Returns how much can still be ordered of each item in the project's work orders, and of each material in its bills of
 * materials.
 */
function leftToOrder(caller: Caller, project: Project & Stored) {
  const asked = requestedMaterials(caller);
  const orderedOf = (itemUid = '') => sum((asked.get(itemUid) ?? []).map(({ total }) => total)).toNumber();
  const items = recordsOf<StoredWorkOrder>(caller, 'workOrders', [project]).flatMap(({ categories }) => itemsOf(categories));
  const parts = billsOf(caller).filter(({ projectId }) => projectId === project._id).flatMap(({ part }) => part);
  return new Map([
    ...items.map(({ itemUid, quantity }) => [itemUid, limitOfItem({ quantity, pending: orderedOf(itemUid) })] as const),
    ...parts.map(
      ({ itemUid, quantity }) => [itemUid, limitOfPart({ copyQuantity: quantity, pendingQuantity: orderedOf(itemUid) })] as const,
    ),
  ]);
}

/**
 * Returns the items and materials of a request that count against the work orders. Materials that users have typed into a
 * daily report don't count.
 */
const takenBy = (items: z.infer<typeof requestedItem>[]) =>
  items
    .flatMap(({ itemUid, itemName, itemdesc, unit, requestedQuantity: quantity = '', part }) =>
      part.length > 0 ? part.filter(({ isBOM }) => isBOM) : [{ itemUid, partName: itemName || itemdesc, unit, quantity }],
    )
    .filter(({ itemUid, quantity }) => itemUid !== undefined && isAboveZero(quantity));

/** Refuses a request for more than is left. A colleague may have ordered since the user opened the form. */
function checkLeft(caller: Caller, project: Project & Stored, taken: ReturnType<typeof takenBy>) {
  const limits = leftToOrder(caller, project);
  for (const { itemUid, partName, quantity } of taken) {
    const most = limits.get(itemUid)?.most;
    if (most && decimal(quantity).gt(most)) refuse(409, `Less of ${partName} is left to order`);
  }
}

/** Refuses a delivery if a colleague has entered goods of it meanwhile: they would count twice in the stock. */
function checkDelivery({ database, firm, seenState, body }: Call<unknown, Pick<Receipt, 'itemUid' | 'vendorId' | 'challanNumber'>[]>) {
  if (seenState === undefined) return;
  const isKnown = (receipt: Receipt) => body.some((entry) => entry.itemUid === receipt.itemUid && isSameDelivery(entry, receipt));
  const known = database.list<Receipt>('receipts', firm).filter(isKnown).length;
  if (known > Number(seenState)) refuse(409, 'Goods of this challan have come in meanwhile');
}

export const materialWrites = [
  route('POST', '/api/material-request/save-material-request', {
    once: true,
    body: z.object({
      projectId: id,
      taskName: shortText,
      dueDate: anyDay,
      assignee: z.object({ userId: id }),
      items: list(requestedItem),
    }),
    run(call) {
      const { database, firm, user, body } = call;
      const project = reachProject(call, body.projectId);
      const taken = takenBy(body.items);
      checkLeft(call, project, taken);
      for (const { itemUid, partName, unit, quantity } of taken) {
        const order = { itemUid, orderedBy: user._id, materialName: partName, unit, total: quantity };
        database.add<MaterialOrder>('materialOrders', firm, { ...order, awaitsEntry: true });
      }
      const items = body.items.map(({ itemdesc, requestedQuantity: _requested, ...item }) => ({ ...item, _id: newId(), itemDes: itemdesc }));
      const task = addTask(
        call,
        { taskType: 'Material Request', projectId: project._id, MaterialRequestId: nextRequestId(database, firm), items },
        {
          // The daily report has no field for the request's name.
          name: body.taskName || 'Material Request',
          assignedTo: body.assignee.userId,
          startDate: new Date().toISOString(),
          endDate: body.dueDate,
        },
      );
      return { ...taskAnswers(call, [project]).listed(task), projectId: [project._id] };
    },
  }),
  route('POST', '/api/material-request/save-material-req-history', {
    body: list(z.object({ itemUid: id.optional(), materialName: text, unit: shortText, total: amount.refine(isAboveZero) })),
    run({ database, firm, user, body }) {
      const keyOf = ({ itemUid, total }: Pick<MaterialOrder, 'itemUid' | 'total'>) => JSON.stringify([itemUid, total]);
      const waiting = database.list<MaterialOrder>('materialOrders', firm).filter((one) => one.awaitsEntry && one.orderedBy === user._id);
      const byContent = Map.groupBy(waiting, keyOf);
      for (const entry of body) {
        const counted = byContent.get(keyOf(entry))?.shift();
        if (counted) database.change<MaterialOrder>('materialOrders', counted._id, { awaitsEntry: false });
        else database.add<MaterialOrder>('materialOrders', firm, { ...entry, orderedBy: user._id });
      }
    },
  }),

  route('POST', '/api/inventory/save-issued-items', {
    once: true,
    body: list(z.object({ assignedTo: id, projectId: id, itemUid: id, issuedQuantity: above0 })),
    run(call) {
      checkStaff(call, call.body.map(({ assignedTo }) => assignedTo));
      const take = goodsIssuer(call);
      for (const entry of call.body) {
        reachProject(call, entry.projectId);
        call.database.add<Issue>('issues', call.firm, { ...entry, ...take(entry) });
      }
    },
  }),
  route('POST', '/api/inventory/save-received-items', {
    once: true,
    body: list(
      z.object({
        itemUid: id,
        projectId: id,
        itemsName: shortText,
        receivedQuantity: above0,
        poIds: list(id),
        location: shortText,
        challanNumber: shortText.min(1),
        challanFile: link.min(1),
        vendorId: id,
      }),
    ),
    run(call) {
      checkDelivery(call);
      for (const entry of call.body) {
        const { projectId, vendorId, poIds } = entry;
        reachProject(call, projectId);
        requireRecord<StoredVendor>(call, 'vendors', vendorId);
        const orders = poIds.map((poId) => reachOrder(call, poId));
        if (!orders.every((order) => isApproved(order) && order.vendorId._id === vendorId && order.projectId === projectId)) {
          refuse(400, 'Goods come for a project’s approved orders of their vendor');
        }
        if (sum(orders.map((order) => orderedIn(order, entry.itemUid))).lt(entry.receivedQuantity)) {
          refuse(400, 'No more can come than was ordered');
        }
        call.database.add<Receipt>('receipts', call.firm, entry);
      }
    },
  }),
];
