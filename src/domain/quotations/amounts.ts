import type Big from 'big.js';
import { type Amount, inThrees, rounded, times } from '@/domain/money/decimal';
import { currencyFormat } from '@/services/inputChecks';

const isNumber = (amount: Amount) => amount !== null && amount !== undefined && amount !== '' && !Number.isNaN(Number(amount));

/** Without separators, as clients read it. Somebody may have typed "007" or "5.". */
export const asStored = (amount: Amount | Big) => String(amount ?? '').replace(/^0+(?=\d)/, '').replace(/\.$/, '');

/** Behind the currency's sign; "-" alone for what the user may not know. */
export const withSign = (symbol: string, amount: string | undefined) =>
  amount === undefined || amount === '-' ? '-' : `${symbol}${amount}`;

/** As it is stored, digits in threes; "-" for what is no number. */
export const shownNumber = (amount: Amount, symbol = '') => (isNumber(amount) ? `${symbol}${currencyFormat(asStored(amount))}` : '-');

const productOf = (quantity: Amount, price: Amount) => (isNumber(quantity) && isNumber(price) ? times(quantity, price) : undefined);

/** What some pieces cost together, in whole units of the currency. */
export function shownProduct(quantity: Amount, price: Amount, symbol = ''): string {
  const product = productOf(quantity, price);
  return product ? shownNumber(rounded(product, 0), symbol) : '-';
}

/** The same with its fraction, as work orders tell it. */
export function exactProduct(quantity: Amount, price: Amount): string {
  const product = productOf(quantity, price);
  return product ? inThrees(product) : '-';
}

/** What some pieces cost together, to the last digit. */
export const plainProduct = (quantity: Amount, price: Amount) => productOf(quantity, price)?.toFixed() ?? '-';
