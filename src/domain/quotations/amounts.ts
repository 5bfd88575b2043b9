import type Big from 'big.js';
import { type Amount, rounded, times, withCommas } from '@/domain/money/decimal';
import { currencyFormat } from '@/services/inputChecks';

const isNumber = (amount: Amount) => amount !== null && amount !== undefined && amount !== '' && !Number.isNaN(Number(amount));

/** Returns an amount without separators, as clients see it. A typed "007" or "5." becomes "7" or "5". */
export const asStored = (amount: Amount | Big) => String(amount ?? '').replace(/^0+(?=\d)/, '').replace(/\.$/, '');

/** Puts the currency's sign before an amount. Returns "-" for an amount that the user may not know. */
export const withCurrencySymbol = (symbol: string, amount: string | undefined) =>
  amount === undefined || amount === '-' ? '-' : `${symbol}${amount}`;

/** Returns an amount with all its decimals, its digits in groups of three; "-" if it is no number. */
export const shownNumber = (amount: Amount, symbol = '') => (isNumber(amount) ? `${symbol}${currencyFormat(asStored(amount))}` : '-');

const productOf = (quantity: Amount, price: Amount) => (isNumber(quantity) && isNumber(price) ? times(quantity, price) : undefined);

/** Returns quantity times price, rounded to whole units of the currency. */
export function shownProduct(quantity: Amount, price: Amount, symbol = ''): string {
  const product = productOf(quantity, price);
  return product ? shownNumber(rounded(product, 0), symbol) : '-';
}

/** Like `shownProduct`, but with decimals, for work orders. */
export function exactProduct(quantity: Amount, price: Amount): string {
  const product = productOf(quantity, price);
  return product ? withCommas(product) : '-';
}

/** Like `exactProduct`, but without separators. */
export const plainProduct = (quantity: Amount, price: Amount) => productOf(quantity, price)?.toFixed() ?? '-';
