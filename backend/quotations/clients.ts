import { z } from 'zod';
import { amountsOf, itemsOf, mapItems } from '../../src/domain/quotations/totals.ts';
import { charges, type QuotationCategory, type QuotationItem } from '../../src/domain/quotations/types.ts';
import { type Caller, pickFields, recordsOf } from '../access.ts';
import type { Comment } from '../comments/records.ts';
import type { Stored } from '../database.ts';
import { id, ignored } from '../schemas.ts';
import { type Call, refuse } from '../service.ts';
import { tellItemsApproved } from './approvals.ts';
import { change } from './changes.ts';
import { currentOnes, type StoredQuotation, versionsOf, withDeciders } from './quotations.ts';
import type { Quotation, QuotationLog } from './records.ts';

type Standing = Pick<Quotation, 'clientId' | 'isDraft'>;

/** Staff may read every quotation, clients only those that were sent to them. */
const mayRead = ({ user }: Caller, { clientId, isDraft }: Standing) =>
  !user.isClient || (clientId === user._id && String(isDraft) !== 'true');

/** Returns the current version of each quotation that the caller may read. */
export const openQuotations = (caller: Caller, projects: Stored[]): StoredQuotation[] =>
  currentOnes(recordsOf<Quotation>(caller, 'quotations', projects))
    .filter((one) => mayRead(caller, one))
    .map((one) => withDeciders(caller, one));

export function openQuotation(caller: Caller, boqUid: string): StoredQuotation {
  const current = versionsOf(caller, boqUid).at(-1)!;
  return mayRead(caller, current) ? current : refuse(404, 'No such quotation');
}

/**
 * Returns the comments that the caller may read. Approvers write in the same thread, so clients get only comments from
 * times when the quotation was with them.
 */
export function commentsFor(caller: Caller, boqUid: string, comments: (Comment & Stored)[]) {
  if (!caller.user.isClient) return comments;
  const logs = caller.database.list<QuotationLog>('quotationLogs', caller.firm).filter((log) => log.boqUid === boqUid);
  return comments.filter(({ createdAt }) => {
    const then = logs.findLast((log) => log.createdAt <= createdAt);
    return then !== undefined && mayRead(caller, then);
  });
}

const itemFields = [
  '_id', '_uid', 'itemName', 'itemdesc', 'image', 'unit', 'quantity', 'price', 'relatedTo', 'isApproved',
  'isAdditionalInfo', 'newSize', 'newFabric', 'cI', 'itemSpec',
] as const satisfies (keyof QuotationItem)[];

export const itemsFor = (caller: Caller, categories: QuotationCategory[] | undefined) =>
  caller.user.isClient ? mapItems(categories, (item) => pickFields(item, itemFields)) : (categories ?? []);

const fields = [
  '_id', 'boqUid', 'quotationName', 'BOQName', 'versionName', 'projectId', 'clientId', 'isDraft', 'isApproved', 'categories',
  'discount', 'designFee', 'netTotal', 'gstAmount', 'total', ...charges.map(([name]) => name),
] as const satisfies (keyof StoredQuotation)[];

/** Returns the quotation as the caller may read it: clients don't see its approvers and watchers. */
export function quotationFor(caller: Caller, quotation: StoredQuotation): StoredQuotation {
  if (!caller.user.isClient) return quotation;
  const { createdAt, updatedAt, firm, categories } = quotation;
  return { ...pickFields(quotation, fields), categories: itemsFor(caller, categories), createdAt, updatedAt, firm } as StoredQuotation;
}

/**
 * The app's request when a client approves an item. The services only need the quotation's id and the item's unique
 * `itemUid`.
 */
export const approval = z.object({
  quotationId: id,
  itemUid: id,
  workType: ignored,
  categoryId: ignored,
  projectId: ignored,
  workTypeUid: ignored,
  status: ignored,
  approvedStatus: ignored,
});

function findItem(caller: Caller, quotationId: string, itemUid: string) {
  const boqUid = caller.database.get<Quotation>('quotations', quotationId)?.boqUid ?? '';
  const quotation = openQuotation(caller, boqUid);
  const item = itemsOf(quotation.categories).find(({ _uid }) => _uid === itemUid);
  return item ? { quotation, item } : refuse(404, 'No such item');
}

export const isItemApproved = (caller: Caller, quotationId: string, itemUid: string) =>
  Boolean(findItem(caller, quotationId, itemUid).item.isApproved);

/**
 * Approves an item for the client. `call.seenState` has the amounts that the app showed: if they have changed since, the client
 * must look again.
 */
export function approveItem(call: Call<unknown, unknown>, { quotationId, itemUid }: z.infer<typeof approval>) {
  if (!call.user.isClient) refuse(403, 'Only for the client');
  const { quotation, item } = findItem(call, quotationId, itemUid);
  if (quotation._id !== quotationId || call.seenState !== amountsOf(item)) refuse(409, 'This item has changed meanwhile');
  if (item.isApproved) return;
  change(call, quotation, {
    categories: mapItems(quotation.categories, (one) => (one._uid === itemUid ? { ...one, isApproved: 1 } : one)),
    // Keep 2: it means that the whole quotation is approved for execution.
    isApproved: quotation.isApproved === 2 ? 2 : 1,
  });
  tellItemsApproved(call, quotation);
}
