import { z } from 'zod';
import type { PoReceiptItem } from '../../src/domain/material/types.ts';
import { sum } from '../../src/domain/money/decimal.ts';
import { getPoStatus } from '../../src/domain/orders/rules.ts';
import type { FeedbackEntry, PoLogEntry, ProjectPoSummary, PurchaseOrderRecord, Vendor } from '../../src/domain/orders/types.ts';
import { itemsOf } from '../../src/domain/quotations/totals.ts';
import { followedProjects, reachProject, recordsOf } from '../access.ts';
import type { Issue } from '../material/records.ts';
import { amountIn, type StoredOrder } from '../material/stock.ts';
import { checkRight } from '../people/rights.ts';
import { offersAmong, worthOfOffers } from '../quotations/quotations.ts';
import type { Quotation } from '../quotations/records.ts';
import { id, ignored, list, nonBlankText } from '../schemas.ts';
import { checkSelf, requireRecord, route } from '../service.ts';
import { addLog, checkLogged, decide, deleteDraft } from './changes.ts';
import { deliveriesFor, isApproved, isDraft, orderAnswers, ordersFrom, ordersOf, reachOrder, seesNoPrices, vendorsOf } from './orders.ts';
import type { Feedback, OrderLog, PurchaseOrder, StoredVendor } from './records.ts';

const ofOrder = z.object({ poId: id });

/** Which orders the list contains, by the `type` that the app requests. */
const ordersByListType: Record<string, (order: StoredOrder) => boolean> = {
  1: (order) => !isDraft(order),
  2: isApproved,
  3: (order) => getPoStatus(order) === 'Approval pending',
  4: isDraft,
};

export const orderRoutes = [
  route('GET', '/api/vendorAssign/get-po', {
    right: 'purchaseOrder.view',
    query: z.object({ projectId: id, type: z.enum(['1', '2', '3', '4']) }),
    run: (call) =>
      orderAnswers(call, ordersOf(call, [reachProject(call, call.query.projectId)]).filter(ordersByListType[call.query.type])),
  }),
  route('GET', '/api/vendorAssign/get-specific-po', {
    right: 'purchaseOrder.view',
    query: z.object({ id }),
    run: (call) => orderAnswers(call, [reachOrder(call, call.query.id)])[0],
  }),
  route('POST', '/api/vendorAssign/edit-po', {
    right: 'purchaseOrder.view',
    query: z.object({ id }),
    body: z.union([z.object({ isDeleted: z.literal(true) }), z.object({ poStatus: z.literal([1, 2]) })]),
    run(call) {
      if ('poStatus' in call.body) {
        const isApproved = call.body.poStatus === 1;
        if (isApproved) checkRight(call, 'purchaseOrder.approval');
        return decide(call, reachOrder(call, call.query.id), isApproved);
      }
      // A first request, whose answer was lost, may have deleted the draft already.
      const { isDeleted } = requireRecord<PurchaseOrder>(call, 'purchaseOrders', call.query.id);
      if (!isDeleted) deleteDraft(call, reachOrder(call, call.query.id));
    },
  }),
  // The app also sends the status that it expects. The services ignore it: the status depends on the remaining approvers.
  route('POST', '/api/vendorAssign/approve-PO', {
    right: 'purchaseOrder.approval',
    query: z.object({ id, type: ignored }),
    body: z.object({ poStatus: z.literal([0, 1]) }),
    run: (call) => decide(call, reachOrder(call, call.query.id), true),
  }),
  route('POST', '/api/vendorAssign/save-po-logs', {
    right: 'purchaseOrder.view',
    body: z.object({ poId: id, logText: z.enum(['was Approved', 'was not Approved']) }),
    run: (call) => checkLogged(call, reachOrder(call, call.body.poId), call.body.logText),
  }),
  route('GET', '/api/vendorAssign/get-po-logs', {
    right: 'purchaseOrder.view',
    query: ofOrder,
    run(call): PoLogEntry[] {
      const { _id } = reachOrder(call, call.query.poId);
      const logs = call.database.list<OrderLog>('orderLogs', call.firm).filter(({ poId }) => poId === _id);
      return logs.map(({ logText, assignedTo, createdAt }): PoLogEntry => ({ logText, assignedTo, createdAt }));
    },
  }),
  route('GET', '/api/feedback/get-feedbacks', {
    right: 'purchaseOrder.view',
    query: ofOrder,
    run(call): FeedbackEntry[] {
      const order = reachOrder(call, call.query.poId);
      const entries = call.database.list<Feedback>('orderFeedback', call.firm).filter(({ poId }) => poId === order._id);
      return entries.map(({ _id, text: said, userId, createdAt }) => ({ _id, text: said, userId, createdAt }));
    },
  }),
  route('POST', '/api/feedback/save-feedback', {
    right: 'purchaseOrder.view',
    once: true,
    body: z.object({ poId: id, text: nonBlankText, userId: id, vendorId: ignored }),
    run(call) {
      const { poId, text: said, userId } = call.body;
      checkSelf(call, userId);
      const order = reachOrder(call, poId);
      const { projectId, vendorId } = order;
      call.database.add<Feedback>('orderFeedback', call.firm, { poId, projectId, text: said, userId, vendorId: vendorId._id });
      addLog(call, order, `Feedback was added by~${said}`);
    },
  }),

  route('GET', '/api/vendor/get-all-vendors', {
    query: z.object({ type: ignored }),
    run: (call): Vendor[] => vendorsOf(call).map(({ _id, name, companyName, createdAt }): Vendor => ({ _id, name, companyName, createdAt })),
  }),
  route('GET', '/api/vendor/get-vendor-pos', {
    query: z.object({ vendorId: id, type: z.literal('1').optional(), projectId: id.optional() }),
    run(call): PurchaseOrderRecord[] {
      const { vendorId, projectId, type } = call.query;
      const orders = ordersFrom(call, vendorId).filter((order) => !projectId || order.projectId === projectId).reverse();
      // The form for received goods only needs the order numbers, and its users may have no right to view orders.
      if (type) return orders.filter(isApproved).map(({ _id, po_number }): PurchaseOrderRecord => ({ _id, po_number }));
      checkRight(call, 'purchaseOrder.view');
      return orderAnswers(call, orders.filter((order) => !isDraft(order)));
    },
  }),
  route('GET', '/api/vendor/veiw-vendors', {
    right: 'purchaseOrder.view',
    query: z.object({ id }),
    run(call): Vendor {
      const { firm: _firm, ...vendor } = requireRecord<StoredVendor>(call, 'vendors', call.query.id);
      return vendor;
    },
  }),
  route('GET', '/api/vendor/get-boq-po', {
    right: 'purchaseOrder.view',
    query: z.object({ designerId: ignored }),
    run(call): ProjectPoSummary[] {
      const projects = followedProjects(call);
      const quotations = Map.groupBy(recordsOf<Quotation>(call, 'quotations', projects), ({ projectId }) => projectId);
      const orders = Map.groupBy(ordersOf(call, projects), ({ projectId }) => projectId);
      const isHidden = seesNoPrices(call);
      return projects.reverse().map(({ _id, name }): ProjectPoSummary => {
        const offers = quotations.get(_id) ?? [];
        const issued = (orders.get(_id) ?? []).filter((order) => getPoStatus(order) === 'Issued');
        return {
          projectId: _id,
          projectName: name,
          noOfItems: offersAmong(offers).flatMap(({ categories }) => itemsOf(categories)).length,
          poIssued: issued.length,
          ...(!isHidden &&
            ({
              boqAmount: worthOfOffers(offers).toNumber(),
              totalPoAmount: sum(issued.map(({ grandTotal }) => grandTotal)).toNumber(),
            } satisfies Partial<ProjectPoSummary>)),
        };
      });
    },
  }),

  route('POST', '/api/vendorAssign/get-items-by-pos', {
    body: z.object({ poIds: list(id) }),
    run(call) {
      const orders = [...new Set(call.body.poIds)].map((poId) => reachOrder(call, poId));
      const receivedFor = deliveriesFor(call, orders);
      const issues = Map.groupBy(call.database.list<Issue>('issues', call.firm), ({ itemUid }) => itemUid);
      const items = Map.groupBy(orders.flatMap((order) => order.item.map((item) => ({ order, item }))), ({ item }) => item.itemUid);
      return [...items].map(([itemUid, lines]): PoReceiptItem => {
        const [{ item }] = lines;
        const inOrders = [...new Set(lines.map(({ order }) => order._id))];
        return {
          itemUid,
          itemsName: item.itemsName,
          itemName: item.itemName,
          quantity: sum(lines.map((line) => line.item.quantity)).toNumber(),
          receivedQuantity: sum(inOrders.map((orderId) => receivedFor(orderId, itemUid))).toNumber(),
          issuedQuantity: amountIn([], issues.get(itemUid) ?? []).issued.toNumber(),
        };
      });
    },
  }),
];
