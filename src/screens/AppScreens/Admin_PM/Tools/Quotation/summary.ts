import type Big from 'big.js';
import type { Amount } from '@/domain/money/decimal';
import { calculateDiscount, calculateTotal2, categorySum } from '@/domain/quotations/totals';
import { type QuoData, charges } from '@/domain/quotations/types';

export type Summary = {
  categories: { key: string; name: string; worth: Big }[];
  /** Of all items. */
  worth: string;
  /** Without one there is no row. */
  discount?: string;
  charges: { name: string; amount: Amount }[];
};

const isGiven = (amount: Amount) => Boolean(amount) && Number(amount) !== 0;

/** The rows that sum up a quotation, but its stored totals. */
export function summaryOf(record: QuoData): Summary {
  const discount = calculateDiscount(record);
  return {
    categories: (record.categories ?? []).map((category) => ({
      key: category._id,
      name: category.categoryName || '-',
      worth: categorySum(category),
    })),
    worth: calculateTotal2(record.categories),
    discount: discount.gt(0) ? discount.toFixed() : undefined,
    charges: charges.map(([field, name]) => ({ name, amount: record[field]?.amount })).filter(({ amount }) => isGiven(amount)),
  };
}
