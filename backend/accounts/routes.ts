import { z } from 'zod';
import type { AccountEntry, AccountsSummary, AccountsSummaryRow } from '../../src/domain/accounts/types.ts';
import { rounded, sum } from '../../src/domain/money/decimal.ts';
import { getPoStatus, poNumber } from '../../src/domain/orders/rules.ts';
import type { PoPayment } from '../../src/domain/orders/types.ts';
import { calculateDiscount } from '../../src/domain/quotations/totals.ts';
import { reachProject, recordsOf } from '../access.ts';
import { ordersOf, seesNoPrices } from '../orders/orders.ts';
import type { Quotation, StoredWorkOrder } from '../quotations/records.ts';
import { id, list } from '../schemas.ts';
import { route } from '../service.ts';
import type { Credit, Debit } from './records.ts';

export const accountRoutes = [
  route('GET', '/api/accounts/get-summary', {
    right: 'accounts.view',
    query: z.object({ projectId: id }),
    run(call): AccountsSummary {
      const project = reachProject(call, call.query.projectId);
      const credits = Map.groupBy(recordsOf<Credit>(call, 'credits', [project]), ({ woId }) => woId);
      const debits = Map.groupBy(recordsOf<Debit>(call, 'debits', [project]), ({ poId }) => poId);
      const received = (woId: string) => sum((credits.get(woId) ?? []).map(({ credit }) => credit)).toNumber();
      const paid = (poId: string) => sum((debits.get(poId) ?? []).map(({ debit }) => debit)).toNumber();

      const workOrders = recordsOf<StoredWorkOrder>(call, 'workOrders', [project]);
      // Orders that weren't issued are left out, unless the firm has already paid something for them.
      const orders = ordersOf(call, [project]).filter((order) => getPoStatus(order) === 'Issued' || debits.has(order._id));
      return {
        mainDataAllWorkOrder: workOrders.map(({ _id, workOrderNo, workOrderValue, quotationId, createdAt }): AccountsSummaryRow => {
          const quotation = call.database.get<Quotation>('quotations', quotationId);
          return {
            _id,
            workOrderId: _id,
            workOrderNo,
            workOrderValue,
            Totalamount: received(_id),
            createdAt,
            workOrder: workOrderValue,
            // The app shows this field as the discount, despite its name.
            received: rounded(calculateDiscount(quotation ?? {}), 2),
          };
        }),
        mainDataPurchaseOrder: orders.map((order): AccountsSummaryRow => ({
          _id: order._id,
          projectId: order.projectId,
          issuedFor: { purchaseOrderId: order._id, purchaseOrderName: poNumber(order) },
          purchaseOrderAmount: order.grandTotal,
          Totalamount: paid(order._id),
        })),
        mainDataWorkOrder: workOrders.map(({ _id, projectId, workOrderNo, workOrderValue }): AccountsSummaryRow => ({
          _id,
          projectId,
          issuedFor: { workOrderId: _id, workOrderName: workOrderNo },
          workOrderAmount: workOrderValue,
          Totalamount: received(_id),
        })),
      };
    },
  }),
  route('GET', '/api/accounts/get-credit', {
    right: 'accounts.view',
    query: z.object({ projectId: id, woId: id }),
    run: (call): AccountEntry[] =>
      recordsOf<Credit>(call, 'credits', [reachProject(call, call.query.projectId)])
        .filter(({ woId }) => woId === call.query.woId)
        .map(({ _id, createdAt, description, credit }): AccountEntry => ({ _id, createdAt, description, credit })),
  }),
  route('GET', '/api/accounts/get-debit', {
    right: 'accounts.view',
    query: z.object({ projectId: id, poId: id }),
    run: (call): AccountEntry[] =>
      recordsOf<Debit>(call, 'debits', [reachProject(call, call.query.projectId)])
        .filter(({ poId }) => poId === call.query.poId)
        .map(({ _id, date, description, debit }): AccountEntry => ({ _id, date, description, debit })),
  }),
  route('POST', '/api/accounts/get-all-payments-by-poId', {
    right: 'purchaseOrder.view',
    body: z.object({ ids: list(id) }),
    run(call) {
      const { database, firm, body } = call;
      const debits = Map.groupBy(seesNoPrices(call) ? [] : database.list<Debit>('debits', firm), ({ poId }) => poId);
      return body.ids.map((poId): PoPayment => ({ poId, debits: (debits.get(poId) ?? []).map(({ debit }) => ({ debit })) }));
    },
  }),
];
