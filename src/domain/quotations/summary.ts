import type Big from 'big.js';
import type { Amount } from '@/domain/money/decimal';
import { calculateDiscount, calculateTotal2, categorySum } from '@/domain/quotations/totals';
import { type QuoData, charges } from '@/domain/quotations/types';

export type Summary = {
  /** The services hide the amounts from users who may not see them: then no category has a `worth`. */
  categories: { key: string; name: string; worth?: Big }[];
  /** The worth of all items together. */
  worth?: string;
  /** Undefined without a discount: then the summary has no row for it. */
  discount?: string;
  charges: { name: string; amount: Amount }[];
};

const isGiven = (amount: Amount) => Boolean(amount) && Number(amount) !== 0;

/** Returns the rows of a quotation's summary, except the totals, which the record stores. */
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
