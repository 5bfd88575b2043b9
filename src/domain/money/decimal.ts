// Money and quantities are decimal: 1.5 × 14.35 is 21.525, which binary numbers round to 21.52.
import Big from 'big.js';

/** As records hold amounts: numbers, or what was typed. */
export type Amount = number | string | null | undefined;

/** Empty, missing and unreadable amounts are 0; a typed 1e9999999 would be written out digit by digit. */
export function decimal(amount: Amount | Big): Big {
  if (amount instanceof Big) return amount;
  const text = String(amount ?? '').trim();
  return /^[-+]?(\d+\.?\d*|\.\d+)(e[-+]?\d{1,2})?$/i.test(text) ? new Big(text.replace(/^\+/, '').replace(/\.(?=e|$)/i, '')) : new Big(0);
}

export const times = (...factors: (Amount | Big)[]): Big => factors.reduce<Big>((product, one) => product.times(decimal(one)), new Big(1));

export const sum = (amounts: (Amount | Big)[]): Big => amounts.reduce<Big>((total, one) => total.plus(decimal(one)), new Big(0));

/** Halves go away from zero. */
export const rounded = (amount: Amount | Big, places: number): string => decimal(amount).toFixed(places, Big.roundHalfUp);

/** Without trailing zeros or grouping, as it was calculated. */
export const plain = (amount: Amount | Big): string => decimal(amount).toFixed();

const grouped = (digits: string) => digits.replace(/^-?\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','));

/** One decimal, digits in threes; "-" for what is no number. */
export function numberWithCommas(amount: Amount | Big): string {
  if (amount === null || amount === undefined || (!(amount instanceof Big) && Number.isNaN(Number(amount)))) return '-';
  return grouped(rounded(amount, 1));
}

/** Digits in threes, with at most three decimals or with exactly so many. */
export const inThrees = (amount: Amount | Big, places?: number): string =>
  grouped(places === undefined ? plain(rounded(amount, 3)) : rounded(amount, places));
