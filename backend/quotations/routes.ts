import { z } from 'zod';
import { itemsOf } from '../../src/domain/quotations/totals.ts';
import type { ItemMasterEntry, MaterialPart } from '../../src/domain/material/types.ts';
import type { ListedComment, QuoData, QuotationLog as QuotationLogEntry, WorkOrderRecord } from '../../src/domain/quotations/types.ts';
import { type Caller, reachProject, recordsOf } from '../access.ts';
import { companyOf } from '../company/routes.ts';
import type { Comment } from '../comments/records.ts';
import { checkRight } from '../people/rights.ts';
import type { User } from '../people/users.ts';
import { id, list, text, unread } from '../schemas.ts';
import { checkSelf, own, read, refuse, route } from '../service.ts';
import { pricedBills, pricedQuotations, pricedWorkOrders } from './amounts.ts';
import { bodies, decide, markExecuted, saveWorkOrder, share } from './changes.ts';
import { quotationPdf } from './pdf.ts';
import { billsOf, currentOnes, quotationAnswer, type StoredQuotation, versionsOf } from './quotations.ts';
import type { BillOfMaterials, MasterItem, Quotation, QuotationLog, StoredWorkOrder } from './records.ts';

const address = <Name extends string>(name: Name) => `/api/main-quotation/${name}` as const;
const byBoqUid = z.object({ boqUid: id });

function reachQuotation(caller: Caller, quotationId: string): StoredQuotation {
  const quotation = own<Quotation>(caller, 'quotations', quotationId);
  reachProject(caller, quotation.projectId);
  return quotation;
}

const commentsWhere = ({ database, firm }: Caller, test: (comment: Comment) => boolean) =>
  database.list<Comment>('comments', firm).filter(test);

const thread = <Path extends string>(path: Path) =>
  route('GET', address(path), {
    right: 'quotation.view',
    query: byBoqUid,
    run(call): ListedComment[] {
      const [{ boqUid }] = versionsOf(call, call.query.boqUid);
      return commentsWhere(call, (comment) => comment.boqUid === boqUid).map(({ _id, createdBy, text, createdAt }) => ({
        _id,
        userId: createdBy,
        comment: text,
        createdAt,
      }));
    },
  });

const say = (caller: Caller, comment: Pick<Comment, 'projectId' | 'text' | 'boqUid' | 'itemUid' | 'name'>) => {
  const { firm: _firm, ...said } = caller.database.add<Comment>('comments', caller.firm, {
    ...comment,
    featureName: 'Quotation',
    createdBy: caller.user._id,
  });
  return said;
};

/** Two screens comment on a quotation, each in its own way. */
const commentOnQuotation = <Path extends string>(path: Path) =>
  route('POST', address(path), {
    right: 'quotation.view',
    once: true,
    body: z.object({ boqUid: id, comment: text.min(1), userId: id }),
    run(call) {
      const { boqUid, comment, userId } = call.body;
      checkSelf(call, userId);
      const [{ projectId }] = versionsOf(call, boqUid);
      return say(call, { projectId, boqUid, text: comment });
    },
  });

export const quotationRoutes = [
  route('GET', address('get-all-boq-projectId'), {
    right: 'quotation.view',
    query: z.object({ projectId: id, type: unread }),
    run: (call): Omit<QuoData, 'categories'>[] =>
      pricedQuotations(
        call,
        currentOnes(recordsOf<Quotation>(call, 'quotations', [reachProject(call, call.query.projectId)])),
      ).map((version) => {
        // Each card asks for its items itself.
        const { categories: _categories, ...listed } = quotationAnswer(version);
        return listed;
      }),
  }),
  route('GET', address('get-boq-by-boqUid'), {
    right: 'quotation.view',
    query: byBoqUid,
    run: (call): QuoData[] => pricedQuotations(call, versionsOf(call, call.query.boqUid).slice(-1)).map(quotationAnswer),
  }),
  route('GET', address('get-boq-versions'), {
    right: 'quotation.view',
    query: byBoqUid,
    run: (call): QuoData[] => pricedQuotations(call, versionsOf(call, call.query.boqUid).slice(0, -1)).map(quotationAnswer),
  }),
  route('GET', address('convert-boq-pdf'), {
    right: 'quotation.view',
    query: z.object({ id }),
    run(call) {
      const [quotation] = pricedQuotations(call, [reachQuotation(call, call.query.id)]);
      const project = reachProject(call, quotation.projectId);
      const client = call.database.get<User>('users', project.clientId);
      return quotationPdf(quotation, companyOf(call.database, call.firm), project, client?.fullName);
    },
  }),
  route('GET', address('get-quotation-logs'), {
    right: 'quotation.view',
    query: byBoqUid,
    run(call): QuotationLogEntry[] {
      const [{ boqUid }] = versionsOf(call, call.query.boqUid);
      return call.database
        .list<QuotationLog>('quotationLogs', call.firm)
        .filter((log) => log.boqUid === boqUid)
        .map(({ firm: _firm, ...log }) => ({ ...log, createdTime: log.createdAt }));
    },
  }),

  route('POST', address('edit-boq-items'), {
    right: 'quotation.view',
    once: true,
    // Marks what went into a work order, shares, or decides.
    query: z.object({ boqId: id, type: z.enum(['0', '1', '2']) }),
    body: z.looseObject({}),
    run(call) {
      const { boqId, type } = call.query;
      const quotation = reachQuotation(call, boqId);
      if (type === '0') {
        checkRight(call, 'quotation.canSendForExecution');
        return quotationAnswer(markExecuted(call, quotation));
      }
      if (type === '1') return quotationAnswer(share(call, quotation, read(bodies.share, call.body)));
      const { isApprovedByTM, updatedTime } = read(bodies.decision, call.body);
      return quotationAnswer(decide(call, quotation, isApprovedByTM, updatedTime));
    },
  }),
  route('POST', address('save-work-order'), {
    right: 'quotation.canSendForExecution',
    once: true,
    body: z.object({ quotationId: id }),
    run(call) {
      const { firm: _firm, ...workOrder } = saveWorkOrder(call, reachQuotation(call, call.body.quotationId));
      return workOrder;
    },
  }),

  commentOnQuotation('add-boq-comment'),
  commentOnQuotation('save-boq-comments'),
  route('POST', address('comment-items'), {
    once: true,
    right: 'quotation.view',
    query: z.object({ itemId: id }),
    body: z.object({ projectId: id, text: text.min(1), user_id: id }),
    run(call) {
      const { projectId, text: said, user_id } = call.body;
      const { itemId } = call.query;
      checkSelf(call, user_id);
      const quotations = recordsOf<Quotation>(call, 'quotations', [reachProject(call, projectId)]);
      if (!quotations.some(({ categories }) => itemsOf(categories).some(({ _uid }) => _uid === itemId))) refuse(404, 'No such item');
      return say(call, { projectId, itemUid: itemId, text: said, name: call.user.fullName });
    },
  }),
  thread('get-boq-comments'),
  thread('get-boq-comments-new'),
  route('GET', address('get-comments'), {
    right: 'quotation.view',
    query: z.object({ itemId: id }),
    run: (call): ListedComment[] =>
      commentsWhere(call, (comment) => comment.itemUid === call.query.itemId).map(({ _id, name, text: said, createdAt }) => ({
        _id,
        name,
        text: said,
        createdAt,
      })),
  }),

  // Whoever needs material on site picks it from these.
  route('GET', address('get-wo-by-projectId'), {
    query: z.object({ projectId: id }),
    run: (call): WorkOrderRecord[] =>
      pricedWorkOrders(call, recordsOf<StoredWorkOrder>(call, 'workOrders', [reachProject(call, call.query.projectId)])).map(
        ({ firm: _firm, ...workOrder }) => workOrder,
      ),
  }),
  route('POST', address('get-item-by-ids'), {
    body: z.object({ itemIds: list(id, 5000) }),
    run(call): { _id: string; part: MaterialPart[] }[] {
      const bills = new Map(pricedBills(call, billsOf(call)).map((bill) => [bill.itemId, bill]));
      return call.body.itemIds.map((itemId) => ({ _id: itemId, itemId, part: bills.get(itemId)?.part ?? [] }));
    },
  }),
  route('GET', address('get-item-by-itemUid'), {
    query: z.object({ itemUid: id }),
    run(call): Partial<BillOfMaterials>[] {
      const found = billsOf(call).find(({ itemUid }) => itemUid === call.query.itemUid);
      if (!found) return [{}];
      const [bill] = pricedBills(call, [found]);
      const { itemId, itemUid, costPrice, quantity, part } = bill;
      return [{ itemId, itemUid, costPrice, quantity, part }];
    },
  }),
  route('GET', address('get-item-master-by-id'), {
    run: ({ database, firm }): { items: ItemMasterEntry[] }[] => [
      {
        items: database
          .list<MasterItem>('itemMaster', firm)
          .map(({ _id, itemName, itemdesc, part }) => ({ _id, itemName, itemdesc, part })),
      },
    ],
  }),
];
