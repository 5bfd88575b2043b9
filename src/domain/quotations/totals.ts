import type Big from 'big.js';
import { type Amount, decimal, rounded, sum, times } from '../money/decimal.ts';
import { charges, type Priced, type QuotationCategory, type QuotationGroup, type QuotationItem } from './types.ts';

export type ItemField = 'quantity' | 'price' | 'rate' | 'relatedToQuantity';

const GST_PERCENT = 18;

/** Returns all sub-groups, in order. */
export const groupsOf = <Item = QuotationItem>(categories: QuotationCategory<Item>[] | undefined): QuotationGroup<Item>[] =>
  (categories ?? []).flatMap(({ catergoryData }) => catergoryData ?? []);

export const itemsOf = <Item = QuotationItem>(categories: QuotationCategory<Item>[] | undefined): Item[] =>
  groupsOf(categories).flatMap(({ item }) => item ?? []);

/** Returns the categories with each item replaced by the result of `change`. */
export const mapItems = (
  categories: QuotationCategory[] | undefined,
  change: (item: QuotationItem) => QuotationItem,
): QuotationCategory[] =>
  (categories ?? []).map((category) => ({
    ...category,
    catergoryData: (category.catergoryData ?? []).map((group) => ({ ...group, item: (group.item ?? []).map(change) })),
  }));

/** Marks all items as approved and as part of a work order. */
export const markedAsOrdered = (categories: QuotationCategory[] | undefined): QuotationCategory[] =>
  mapItems(categories, (item) => ({ ...item, isAddedForWO: true, isApproved: 1 }));

/** Returns the quantities and prices of an item and its related items as one text, to compare items by. 5.0 equals 5. */
export const amountsOf = ({ quantity, price, relatedTo }: QuotationItem): string =>
  [quantity, price, ...(relatedTo ?? []).flatMap(({ relatedToQuantity, rate }) => [relatedToQuantity, rate])]
    .map((value) => decimal(value).toFixed())
    .join(' ');

/** Returns the amounts of all items as one text, to compare quotations by. */
export const allAmountsOf = (categories: QuotationCategory[] | undefined) => String(itemsOf(categories).map(amountsOf));

const isFilled = (amount: Amount) => amount !== undefined && amount !== null && amount !== '' && amount !== 0;

/** Returns what an item and its related items are worth together; 0 if the item has no price or no quantity. */
function worthOf({ price, quantity, relatedTo }: QuotationItem): Big {
  if (!isFilled(price) || !isFilled(quantity)) return decimal(0);
  return sum([times(quantity, price), ...(relatedTo ?? []).map((one) => times(one.relatedToQuantity, one.rate))]);
}

export const categorySum = (category: QuotationCategory): Big => sum(itemsOf([category]).map(worthOf));

export const calculateTotal2 = (categories: QuotationCategory[] | undefined): string =>
  rounded(sum(itemsOf(categories).map(worthOf)), 2);

/** Returns a quotation's discount. The lump sum counts only if there are no discounts by category. */
export function calculateDiscount({ discount }: Priced): Big {
  if (!discount?.category?.length) return decimal(discount?.lumpsum);
  return sum(
    discount.category.map(({ type, amount, total }) =>
      type === 'by value' ? decimal(amount) : times(total, amount, '0.01'),
    ),
  );
}

type Totals = { netTotal: string; gstAmount: string; total: string };

export function totalsOf(record: Priced): Totals {
  const worth = decimal(calculateTotal2(record.categories));
  const net = worth.gt(0)
    ? sum([worth, ...charges.map(([name]) => record[name]?.amount)]).minus(calculateDiscount(record))
    : decimal(0);
  const gst = times(net, GST_PERCENT, '0.01');
  return { netTotal: rounded(net, 2), gstAmount: rounded(gst, 2), total: rounded(net.plus(gst), 2) };
}

function withValue(item: QuotationItem, field: ItemField, value: string, relatedUid?: string): QuotationItem {
  if (field === 'quantity' || field === 'price') return { ...item, [field]: value };
  const relatedTo = (item.relatedTo ?? []).map((one) => (one.itemUid === relatedUid ? { ...one, [field]: value } : one));
  return { ...item, relatedTo };
}

/** Returns the record with one value as the user typed it, and with new totals. */
export function withItemValue<Record extends Priced>(
  record: Record,
  itemUid: string,
  field: ItemField,
  value: string,
  relatedUid?: string,
): Record & Totals {
  const change = (item: QuotationItem) => (item._uid === itemUid ? withValue(item, field, value, relatedUid) : item);
  const changed = { ...record, categories: mapItems(record.categories, change) };
  return { ...changed, ...totalsOf(changed) };
}
