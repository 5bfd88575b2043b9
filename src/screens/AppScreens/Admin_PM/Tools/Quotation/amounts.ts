import { type Amount, rounded, times } from '@/domain/money/decimal';
import { currencyFormat } from '@/services/inputChecks';

const isNumber = (amount: Amount) => amount !== null && amount !== undefined && !Number.isNaN(Number(amount));

/** As it is stored, digits in threes; "-" for what is no number. */
export const shownNumber = (amount: Amount, symbol = '') => (isNumber(amount) ? `${symbol}${currencyFormat(amount)}` : '-');

/** What some pieces cost together, in whole units of the currency. */
export const shownProduct = (quantity: Amount, price: Amount, symbol = '') =>
  isNumber(quantity) && isNumber(price) ? shownNumber(rounded(times(quantity, price), 0), symbol) : '-';
