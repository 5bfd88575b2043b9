import { z } from 'zod';
import { type Caller, reachProject, recordsOf } from '../access.ts';
import type { Comment } from '../comments/records.ts';
import type { User } from '../people/users.ts';
import { id, list } from '../schemas.ts';
import { own, refuse, type Route, route } from '../service.ts';
import { currentOnes, quotationAnswer, type StoredQuotation } from './quotations.ts';
import type { BillOfMaterials, MasterItem, Quotation, QuotationLog, StoredWorkOrder } from './records.ts';

const address = (name: string) => `/api/main-quotation/${name}`;
const byBoqUid = z.object({ boqUid: id });

/** All versions of a quotation, the current one last. */
function versionsOf(caller: Caller, boqUid: string): StoredQuotation[] {
  const versions = caller.database.list<Quotation>('quotations', caller.firm).filter((one) => one.boqUid === boqUid);
  if (versions.length === 0) refuse(404, 'No such quotation');
  reachProject(caller, versions[0].projectId);
  return versions;
}

export function reachQuotation(caller: Caller, quotationId: string): StoredQuotation {
  const quotation = own<Quotation>(caller, 'quotations', quotationId);
  reachProject(caller, quotation.projectId);
  return quotation;
}

const commentsWhere = ({ database, firm }: Caller, test: (comment: Comment) => boolean) =>
  database.list<Comment>('comments', firm).filter(test);

const thread = (path: string) =>
  route('GET', address(path), {
    right: 'quotation.view',
    query: byBoqUid,
    run(call) {
      const [{ boqUid }] = versionsOf(call, call.query.boqUid);
      return commentsWhere(call, (comment) => comment.boqUid === boqUid).map(({ _id, createdBy, text, createdAt }) => ({
        _id,
        userId: createdBy,
        comment: text,
        createdAt,
      }));
    },
  });

const billsOf = ({ database, firm }: Caller) => database.list<BillOfMaterials>('billsOfMaterials', firm);

export const quotationRoutes: Route[] = [
  route('GET', address('get-all-boq-projectId'), {
    right: 'quotation.view',
    query: z.object({ projectId: id }),
    run: (call) =>
      currentOnes(recordsOf<Quotation>(call, 'quotations', [reachProject(call, call.query.projectId)])).map((version) => {
        // Each card asks for its items itself.
        const { categories: _categories, ...listed } = quotationAnswer(version);
        return listed;
      }),
  }),
  route('GET', address('get-boq-by-boqUid'), {
    right: 'quotation.view',
    query: byBoqUid,
    run: (call) => versionsOf(call, call.query.boqUid).slice(-1).map(quotationAnswer),
  }),
  route('GET', address('get-boq-versions'), {
    right: 'quotation.view',
    query: byBoqUid,
    run: (call) => versionsOf(call, call.query.boqUid).slice(0, -1).map(quotationAnswer),
  }),
  route('GET', address('get-quotation-logs'), {
    right: 'quotation.view',
    query: byBoqUid,
    run(call) {
      const [{ boqUid }] = versionsOf(call, call.query.boqUid);
      return call.database
        .list<QuotationLog>('quotationLogs', call.firm)
        .filter((log) => log.boqUid === boqUid)
        .map(({ firm: _firm, ...log }) => ({ ...log, createdTime: log.createdAt }));
    },
  }),

  thread('get-boq-comments'),
  thread('get-boq-comments-new'),
  route('GET', address('get-comments'), {
    right: 'quotation.view',
    query: z.object({ itemId: id }),
    run: (call) =>
      commentsWhere(call, (comment) => comment.itemUid === call.query.itemId).map(({ _id, createdBy, text, createdAt }) => ({
        _id,
        name: call.database.get<User>('users', createdBy)?.fullName ?? '',
        text,
        createdAt,
      })),
  }),

  // Whoever needs material on site picks it from these.
  route('GET', address('get-wo-by-projectId'), {
    query: z.object({ projectId: id }),
    run: (call) =>
      recordsOf<StoredWorkOrder>(call, 'workOrders', [reachProject(call, call.query.projectId)]).map(
        ({ firm: _firm, ...workOrder }) => workOrder,
      ),
  }),
  route('POST', address('get-item-by-ids'), {
    body: z.object({ itemIds: list(id, 5000) }),
    run(call) {
      const bills = new Map(billsOf(call).map((bill) => [bill.itemId, bill]));
      return call.body.itemIds.map((itemId) => ({ _id: itemId, itemId, part: bills.get(itemId)?.part ?? [] }));
    },
  }),
  route('GET', address('get-item-by-itemUid'), {
    query: z.object({ itemUid: id }),
    run(call) {
      const bill = billsOf(call).find(({ itemUid }) => itemUid === call.query.itemUid);
      if (!bill) return [{}];
      const { itemId, itemUid, costPrice, quantity, part } = bill;
      return [{ itemId, itemUid, costPrice, quantity, part }];
    },
  }),
  route('GET', address('get-item-master-by-id'), {
    run: ({ database, firm }) => [
      {
        items: database
          .list<MasterItem>('itemMaster', firm)
          .map(({ _id, itemName, itemdesc, part }) => ({ _id, itemName, itemdesc, part })),
      },
    ],
  }),
];
