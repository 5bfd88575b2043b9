import { itemsOf, mapItems } from '../../src/domain/quotations/totals.ts';
import { charges, type Priced } from '../../src/domain/quotations/types.ts';
import type { Caller } from '../access.ts';
import { hasRight } from '../people/rights.ts';
import type { BillOfMaterials, Quotation, StoredWorkOrder } from './records.ts';

const decidesOn = ({ assignToId, initiatorId, approverId, approvers = [] }: Quotation, userId: string) =>
  [assignToId, initiatorId, approverId, ...approvers.map((one) => one.userId)].includes(userId);

const everything = { ofQuotation: () => true, ofItem: () => true };

/**
 * Returns which amounts the caller may see: all of them if the role allows it, otherwise those of quotations that the
 * caller approves. Clients only reach their own quotations, and see all amounts in these.
 */
function visibleAmounts({ database, firm, user }: Caller): { ofQuotation(boqUid: string): boolean; ofItem(itemId: string): boolean } {
  if (user.isClient || hasRight(user, 'quotation.price') || hasRight(user, 'quotation.edit')) return everything;
  const decided = database.list<Quotation>('quotations', firm).filter((quotation) => decidesOn(quotation, user._id));
  const quotations = new Set(decided.map(({ boqUid }) => boqUid));
  const items = new Set(decided.flatMap(({ categories }) => itemsOf(categories)).map(({ _id }) => _id));
  return { ofQuotation: (boqUid) => quotations.has(boqUid), ofItem: (itemId) => items.has(itemId) };
}

const unpriced = (categories: Priced['categories']) =>
  mapItems(categories, ({ price: _price, relatedTo, ...item }) => ({
    ...item,
    ...(relatedTo && { relatedTo: relatedTo.map((one): typeof one => ({ ...one, rate: undefined })) }),
  }));

/** Returns the quotations without the amounts that the caller may not see. */
export function pricedQuotations<T extends Quotation>(caller: Caller, quotations: T[]): T[] {
  const known = visibleAmounts(caller);
  const hidden = Object.fromEntries(
    [...charges.map(([name]) => name), 'discount', 'designFee', 'netTotal', 'gstAmount', 'total'].map((field) => [field, undefined]),
  );
  return quotations.map((quotation) =>
    known.ofQuotation(quotation.boqUid) ? quotation : { ...quotation, ...hidden, categories: unpriced(quotation.categories) },
  );
}

export function pricedWorkOrders<T extends StoredWorkOrder>(caller: Caller, workOrders: T[]) {
  const known = visibleAmounts(caller);
  return workOrders.map((order) =>
    known.ofQuotation(order.boqUid) ? order : { ...order, workOrderValue: undefined, categories: unpriced(order.categories) },
  );
}

export function pricedBills<T extends BillOfMaterials>(caller: Caller, bills: T[]) {
  const known = visibleAmounts(caller);
  return bills.map((bill) =>
    known.ofItem(bill.itemId)
      ? bill
      : { ...bill, costPrice: undefined, part: bill.part.map((one) => ({ ...one, costPrice: undefined })) },
  );
}
