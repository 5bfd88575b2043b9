import { z } from 'zod';
import { changesOfDecision, effectiveVerdict, mayDecide, type Verdict, verdicts } from '../../src/domain/quotations/decisions.ts';
import { getQuotationStatus } from '../../src/domain/quotations/status.ts';
import { amountsOf, calculateTotal2, itemsOf, mapItems, markedAsOrdered, totalsOf } from '../../src/domain/quotations/totals.ts';
import type { QuotationItem } from '../../src/domain/quotations/types.ts';
import { type Caller, checkStaff, reachProject } from '../access.ts';
import { id, list, shortText } from '../schemas.ts';
import { checkApprovers } from '../people/approvers.ts';
import { checkRight, type Right } from '../people/rights.ts';
import { refuse } from '../service.ts';
import { askToDecide, endRequests, readerOf, tellClient, tellDecision, withdrawRequests } from './approvals.ts';
import { nextWorkOrderNo, type StoredQuotation, versionsOf } from './quotations.ts';
import type { Quotation, QuotationLog, StoredWorkOrder } from './records.ts';

const amount = z.union([z.number(), shortText]).nullish();
const item = z.object({
  _uid: id,
  quantity: amount,
  price: amount,
  relatedTo: list(z.object({ itemUid: id, relatedToQuantity: amount, rate: amount })).optional(),
});

// The app sends the whole quotation, maybe an outdated copy. These schemas keep only what the user has typed or decided.
export const bodies = {
  decision: z.object({ isApprovedByTM: z.literal([1, 2, 3]), updatedTime: shortText.optional() }),
  share: z.object({
    categories: list(z.object({ catergoryData: list(z.object({ item: list(item, 5000).default([]) })).default([]) })).default([]),
    clientId: id.default(''),
    assignToId: id.default(''),
    approverType: z.literal([1, 2]).optional(),
    approvers: list(z.object({ userId: id })).default([]),
    watchers: list(id).default([]),
    isLocked: z.boolean().default(false),
    updatedTime: shortText.optional(),
  }),
};

const MOST_APPROVERS = 2;

/** The right that a verdict requires. Declining requires none: every approver can do it. */
const rights: Partial<Record<Verdict, Right>> = {
  [verdicts.approve]: 'quotation.approval',
  [verdicts.execute]: 'quotation.canSendForExecution',
};

const isExecuted = (quotation: Quotation) => getQuotationStatus(quotation) === 'Approved for Execution';

function checkDecider({ user }: Caller, quotation: Quotation) {
  // The user may have approved this quotation for execution in place of a colleague who has left the firm. The user's app
  // then sends the work order, which must not be refused.
  const hasExecuted = isExecuted(quotation) && quotation.approverId === user._id;
  if (!hasExecuted && !mayDecide(quotation, user._id)) refuse(409, 'Somebody else decides on this quotation');
}

export function change(caller: Caller, quotation: StoredQuotation, changes: Partial<Quotation>): StoredQuotation {
  // Quotations that were shared before the services stored `sharedAt` get it here, before the record's own time changes.
  const { sharedAt = quotation.updatedAt } = quotation;
  const changed = caller.database.change<Quotation>('quotations', quotation._id, { sharedAt, ...changes });
  const { boqUid, projectId, BOQName, isDraft, clientId, isApproved, isApprovedByTM } = changed;
  caller.database.add<QuotationLog>('quotationLogs', caller.firm, {
    boqUid,
    projectId,
    BOQName,
    isDraft,
    clientId,
    isApproved,
    isApprovedByTM,
  });
  return changed;
}

/** Returns whether the user repeats a decision, as people do after a lost answer. */
const isRepeated = ({ isApprovedByTM, approverId, approvers }: Quotation, verdict: Verdict, userId: string) =>
  isApprovedByTM === verdict
    ? approverId === userId
    : verdict === verdicts.approve && isApprovedByTM === 0 && approvers?.some((one) => one.userId === userId && one.isApproved);

const currentOf = (caller: Caller, { boqUid }: Quotation) => versionsOf(caller, boqUid).at(-1)!;

/** Makes an earlier version the current one, because the user has approved or shared it. */
function bringBack(caller: Caller, quotation: StoredQuotation) {
  const current = currentOf(caller, quotation);
  if (current._id === quotation._id) return;
  if (isExecuted(current)) refuse(409, 'Another version is already approved for execution');
  withdrawRequests(caller, current);
  caller.database.change<Quotation>('quotations', quotation._id, { broughtBackAt: new Date().toISOString() });
}

/** `seen` is the `updatedAt` of the quotation that the user has decided on. */
export function decide(caller: Caller, quotation: StoredQuotation, chosen: Verdict, seen = quotation.updatedAt): StoredQuotation {
  const me = caller.user._id;
  const verdict = effectiveVerdict(quotation, chosen, me);
  // Approving a version that another one has replaced brings it back, even if the user has approved it before. It doesn't go
  // back to the client: nobody has shared it with them again.
  const isBroughtBack = verdict === verdicts.approve && currentOf(caller, quotation)._id !== quotation._id;
  if (!isBroughtBack && isRepeated(quotation, verdict, me)) return quotation;
  // The user hasn't seen the latest prices, or a colleague's decision.
  if (seen !== quotation.updatedAt) refuse(409, 'This quotation has changed meanwhile');
  checkDecider(caller, quotation);
  const right = rights[verdict];
  if (right) checkRight(caller, right);
  if (isExecuted(quotation)) refuse(409, 'This quotation is already approved for execution');
  if (verdict !== verdicts.decline) bringBack(caller, quotation);
  const isExecution = verdict === verdicts.execute;
  // A client who had the quotation before it was taken back can read it again once it is carried out.
  const clientId = quotation.clientId || (isExecution ? readerOf(caller, quotation) : '');
  // The author may decide on a draft without asking anybody: it is no draft any more.
  const changed = change(caller, quotation, {
    ...changesOfDecision({ ...quotation, clientId }, verdict, me),
    ...(isExecution && { clientId }),
    ...(isBroughtBack && { clientId: '' }),
    isDraft: false,
  });
  if (verdict === verdicts.decline) withdrawRequests(caller, quotation);
  else endRequests(caller, quotation);
  if (changed.isApprovedByTM === 0) askToDecide(caller, changed);
  tellDecision(caller, changed, verdict);
  // Save the work order here already. The app's next request also saves it, but if that got lost, nobody could repeat it.
  if (isExecution) saveWorkOrder(caller, changed);
  return changed;
}

export function markExecuted(caller: Caller, quotation: StoredQuotation): StoredQuotation {
  checkDecider(caller, quotation);
  if (!isExecuted(quotation)) refuse(409, 'This quotation is not approved for execution');
  // Leave `isApproved` as it is: it tells clients which items they have approved themselves.
  const categories = mapItems(quotation.categories, (one) => ({ ...one, isAddedForWO: true }));
  return caller.database.change<Quotation>('quotations', quotation._id, { categories });
}

type Typed = z.infer<typeof item>;

/** Returns the item with the typed amounts. If they change it, the client has to approve the item again. */
function withTyped(stored: QuotationItem, typed: Typed | undefined): QuotationItem {
  const changed = withAmounts(stored, typed);
  return stored.isApproved && amountsOf(changed) !== amountsOf(stored) ? { ...changed, isApproved: 0 } : changed;
}

function withAmounts(stored: QuotationItem, typed: Typed | undefined): QuotationItem {
  const { quantity = stored.quantity, price = stored.price, relatedTo = [] } = typed ?? {};
  const related = new Map(relatedTo.map((one) => [one.itemUid, one]));
  return {
    ...stored,
    quantity,
    price,
    ...(stored.relatedTo && {
      relatedTo: stored.relatedTo.map((one) => {
        const { relatedToQuantity = one.relatedToQuantity, rate = one.rate } = related.get(one.itemUid) ?? {};
        return { ...one, relatedToQuantity, rate };
      }),
    }),
  };
}

export function share(caller: Caller, quotation: StoredQuotation, body: z.infer<typeof bodies.share>): StoredQuotation {
  if (quotation.initiatorId !== caller.user._id) refuse(403, 'Only who made the quotation shares it');
  if (isExecuted(quotation)) refuse(409, 'This quotation is already approved for execution');
  // The app sends the prices of all items: if it loaded them before the quotation was last shared, they would undo later ones.
  if (body.updatedTime && quotation.sharedAt && body.updatedTime < quotation.sharedAt) {
    refuse(409, 'The prices may have changed meanwhile. Check them before you submit again');
  }
  const { watchers, isLocked, approverType = 2 } = body;
  // Ignore the client while a colleague is asked first: a draft may name the client already.
  const clientId = body.assignToId ? '' : body.clientId;
  const asked = clientId || approverType === 2 ? [] : body.approvers.slice(0, MOST_APPROVERS);
  const assignToId = clientId ? '' : (asked[0]?.userId ?? body.assignToId);
  const project = reachProject(caller, quotation.projectId);
  if (clientId) checkRight(caller, 'quotation.clientShare');
  if (clientId && project.clientId !== clientId) refuse(400, 'clientId: not this project’s client');
  checkStaff(caller, watchers);
  checkApprovers(caller, project, 'quotation', [...asked.map(({ userId }) => userId), ...(assignToId ? [assignToId] : [])]);

  const typed = new Map(
    body.categories.flatMap(({ catergoryData }) => catergoryData.flatMap((group) => group.item)).map((one) => [one._uid, one]),
  );
  const categories = mapItems(quotation.categories, (one) => withTyped(one, typed.get(one._uid)));
  const before = currentOf(caller, quotation);
  bringBack(caller, quotation);
  const changed = change(caller, quotation, {
    categories,
    ...totalsOf({ ...quotation, categories }),
    sharedAt: new Date().toISOString(),
    // The user who shares the quotation can be the owner, in place of an author who has left the firm.
    initiatorId: caller.user._id,
    isDraft: false,
    isApprovedByTM: 0,
    isApproved: clientId ? 0 : undefined,
    clientId,
    assignToId,
    approverId: '',
    approvers: asked.map(({ userId }) => ({ userId, isApproved: false })),
    approverType,
    watchers,
    isLocked,
    isNewApprover: false,
  });
  withdrawRequests(caller, quotation);
  askToDecide(caller, changed);
  if (clientId) tellClient(caller, before, changed);
  return changed;
}

/** Saves the quotation as a work order. Each quotation has one: a later approval replaces its content. */
export function saveWorkOrder(caller: Caller, quotation: StoredQuotation) {
  const { database, firm } = caller;
  checkDecider(caller, quotation);
  if (!isExecuted(quotation)) refuse(409, 'This quotation is not approved for execution');
  const { _id: quotationId, projectId, boqUid } = quotation;
  if (itemsOf(quotation.categories).length === 0) refuse(400, 'This quotation has no items');
  const content = {
    quotationId,
    categories: markedAsOrdered(quotation.categories),
    workOrderValue: calculateTotal2(quotation.categories),
  };
  const known = database.list<StoredWorkOrder>('workOrders', firm).find((one) => one.boqUid === boqUid);
  if (known) return database.change<StoredWorkOrder>('workOrders', known._id, content);
  const workOrderNo = nextWorkOrderNo(database, firm, projectId);
  return database.add<StoredWorkOrder>('workOrders', firm, { projectId, boqUid, isDraft: false, workOrderNo, ...content });
}
