import { z } from 'zod';
import { itemsOf } from '../../src/domain/quotations/totals.ts';
import type { ItemMasterEntry, MaterialPart } from '../../src/domain/material/types.ts';
import type { ListedComment, QuoData, QuotationLog as QuotationLogEntry, WorkOrderRecord } from '../../src/domain/quotations/types.ts';
import { type Caller, followedProjects, projectFor, reachProject, recordsOf } from '../access.ts';
import { companyOf } from '../company/routes.ts';
import { commentsWhere } from '../comments/comments.ts';
import type { Comment } from '../comments/records.ts';
import { checkRight } from '../people/rights.ts';
import { fullNameOf, type User } from '../people/users.ts';
import { id, ignored, list, nonBlankText } from '../schemas.ts';
import { type Call, checkSelf, parseInput, refuse, requireRecord, route, sharedRoute } from '../service.ts';
import { pricedBills, pricedQuotations, pricedWorkOrders } from './amounts.ts';
import { tellComment } from './approvals.ts';
import { bodies, decide, markExecuted, saveWorkOrder, share } from './changes.ts';
import {
  approval,
  approveItem,
  commentsFor,
  isItemApproved,
  itemsFor,
  openQuotation,
  openQuotations,
  quotationFor,
} from './clients.ts';
import { quotationPdf } from './pdf.ts';
import { billsOf, quotationAnswer, type StoredQuotation, versionsOf, withDeciders } from './quotations.ts';
import type { BillOfMaterials, MasterItem, Quotation, QuotationLog, StoredWorkOrder } from './records.ts';

const address = <Name extends string>(name: Name) => `/api/main-quotation/${name}` as const;
const byBoqUid = z.object({ boqUid: id });

function reachQuotation(caller: Caller, quotationId: string): StoredQuotation {
  const quotation = requireRecord<Quotation>(caller, 'quotations', quotationId);
  reachProject(caller, quotation.projectId);
  return withDeciders(caller, quotation);
}

const thread = {
  right: 'quotation.view',
  query: byBoqUid,
  run(call: Call<z.infer<typeof byBoqUid>, unknown>): ListedComment[] {
    const { boqUid } = openQuotation(call, call.query.boqUid);
    const said = commentsWhere(call, (comment) => comment.boqUid === boqUid);
    return commentsFor(call, boqUid, said).map(({ _id, createdBy, text, createdAt }): ListedComment => ({
      _id,
      userId: createdBy,
      comment: text,
      createdAt,
    }));
  },
} as const;

const addComment = (caller: Caller, comment: Pick<Comment, 'projectId' | 'text' | 'boqUid' | 'itemUid'>) => {
  const { firm: _firm, ...said } = caller.database.add<Comment>('comments', caller.firm, {
    ...comment,
    featureName: 'Quotation',
    createdBy: caller.user._id,
  });
  return said;
};

const quotationComment = z.object({ boqUid: id, comment: nonBlankText, userId: id });

const commentOnQuotation = {
  right: 'quotation.view',
  once: true,
  body: quotationComment,
  run(call: Call<unknown, z.infer<typeof quotationComment>>) {
    const { boqUid, comment, userId } = call.body;
    checkSelf(call, userId);
    const quotation = openQuotation(call, boqUid);
    tellComment(call, quotation, comment);
    return addComment(call, { projectId: quotation.projectId, boqUid, text: comment });
  },
} as const;

const containsItem = ({ categories }: Quotation, itemId: string) => itemsOf(categories).some(({ _uid }) => _uid === itemId);

/** Returns the `boqUid` of the client's quotation that contains an item. */
const quotationWith = (caller: Caller, itemId: string): string =>
  openQuotations(caller, followedProjects(caller)).find((one) => containsItem(one, itemId))?.boqUid ?? refuse(404, 'No such item');

/** Returns the project's quotations that the caller may read. */
const quotationsIn = (caller: Caller, projectId: string) => openQuotations(caller, projectFor(caller, projectId));

export const quotationRoutes = [
  sharedRoute('GET', address('get-all-boq-projectId'), {
    right: 'quotation.view',
    query: z.object({ projectId: id, type: ignored }),
    run: (call): Omit<QuoData, 'categories'>[] =>
      pricedQuotations(call, quotationsIn(call, call.query.projectId)).map((version) => {
        // Leave out the items: each card in the app loads its own.
        const { categories: _categories, ...listed } = quotationAnswer(quotationFor(call, version));
        return listed;
      }),
  }),
  sharedRoute('GET', address('get-boq-by-boqUid'), {
    right: 'quotation.view',
    query: byBoqUid,
    run: (call): QuoData[] =>
      pricedQuotations(call, [openQuotation(call, call.query.boqUid)]).map((one) => quotationAnswer(quotationFor(call, one))),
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
        .map(({ firm: _firm, ...log }, at, all) => {
          // The author has approved the quotation while the client had it. The app names an entry with a client by what the client did.
          const isByAuthor = log.isApprovedByTM === 1 && all[at - 1]?.isApprovedByTM !== 1;
          return { ...log, clientId: isByAuthor ? '' : log.clientId, createdTime: log.createdAt };
        });
    },
  }),

  route('POST', address('edit-boq-items'), {
    right: 'quotation.view',
    once: true,
    // 0 marks the items that went into a work order, 1 shares the quotation, 2 decides on it.
    query: z.object({ boqId: id, type: z.enum(['0', '1', '2']) }),
    body: z.looseObject({}),
    run(call) {
      const { boqId, type } = call.query;
      const quotation = reachQuotation(call, boqId);
      if (type === '0') {
        checkRight(call, 'quotation.canSendForExecution');
        return quotationAnswer(markExecuted(call, quotation));
      }
      if (type === '1') return quotationAnswer(share(call, quotation, parseInput(bodies.share, call.body)));
      const { isApprovedByTM, updatedTime } = parseInput(bodies.decision, call.body);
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

  // Staff have two screens with comments on a quotation, and each uses addresses of its own.
  sharedRoute('POST', address('add-boq-comment'), commentOnQuotation),
  route('POST', address('save-boq-comments'), commentOnQuotation),
  sharedRoute('GET', address('get-boq-comments'), thread),
  route('GET', address('get-boq-comments-new'), thread),
  sharedRoute('POST', address('comment-items'), {
    once: true,
    right: 'quotation.view',
    query: z.object({ itemId: id }),
    body: z.object({ projectId: id, text: nonBlankText, user_id: id }),
    run(call) {
      const { projectId, text: said, user_id } = call.body;
      const { itemId } = call.query;
      checkSelf(call, user_id);
      const quotation = quotationsIn(call, projectId).find((one) => containsItem(one, itemId)) ?? refuse(404, 'No such item');
      tellComment(call, quotation, said, itemId);
      return addComment(call, { projectId, itemUid: itemId, text: said });
    },
  }),
  sharedRoute('GET', address('get-comments'), {
    right: 'quotation.view',
    query: z.object({ itemId: id }),
    run(call): ListedComment[] {
      const { itemId } = call.query;
      const said = commentsWhere(call, (comment) => comment.itemUid === itemId);
      return (call.user.isClient ? commentsFor(call, quotationWith(call, itemId), said) : said).map(
        ({ _id, createdBy, text: words, createdAt }): ListedComment => ({
          _id,
          name: fullNameOf(call.database, createdBy),
          text: words,
          createdAt,
        }),
      );
    },
  }),
  sharedRoute('POST', address('set-approve-status'), {
    right: 'quotation.view',
    body: z.tuple([approval]),
    run: (call) => approveItem(call, call.body[0]),
  }),
  sharedRoute('GET', address('check-approval'), {
    right: 'quotation.view',
    query: z.object({ _id: id, itemId: id }),
    run: (call) => ({ isApproved: isItemApproved(call, call.query._id, call.query.itemId) }),
  }),

  // Requires no right: everybody who requests material on site picks it from the work orders.
  sharedRoute('GET', address('get-wo-by-projectId'), {
    query: z.object({ projectId: id }),
    run: (call): WorkOrderRecord[] =>
      pricedWorkOrders(call, recordsOf<StoredWorkOrder>(call, 'workOrders', projectFor(call, call.query.projectId))).map(
        ({ firm: _firm, ...workOrder }): WorkOrderRecord => ({ ...workOrder, categories: itemsFor(call, workOrder.categories) }),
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
