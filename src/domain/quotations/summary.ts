import type Big from 'big.js';
import type { Amount } from '@/domain/money/decimal';
import { calculateDiscount, calculateTotal2, categorySum } from '@/domain/quotations/totals';
import { type QuoData, charges } from '@/domain/quotations/types';

export type Summary = {
  /** Who may not know the amounts of a quotation gets none: then nothing here has a worth. */
  categories: { key: string; name: string; worth?: Big }[];
  /** Of all items. */
  worth?: string;
  /** Without one there is no row. */
  discount?: string;
  charges: { name: string; amount: Amount }[];
};

const isGiven = (amount: Amount) => Boolean(amount) && Number(amount) !== 0;

/** The rows that sum up a quotation, but its stored totals. */
export function summaryOf(record: QuoData): Summary {
  const discount = calculateDiscount(record);
  const isPriced = record.netTotal !== undefined;
  return {
    categories: (record.categories ?? []).map((category) => ({
      key: category._id,
      name: category.categoryName || '-',
      worth: isPriced ? categorySum(category) : undefined,
    })),
    worth: isPriced ? calculateTotal2(record.categories) : undefined,
    discount: discount.gt(0) ? discount.toFixed() : undefined,
    charges: charges.map(([field, name]) => ({ name, amount: record[field]?.amount })).filter(({ amount }) => isGiven(amount)),
  };
}
