// Money and quantities are decimal numbers: binary ones would round 1.5 × 14.35 = 21.525 to 21.52.
import Big from 'big.js';

/** An amount as records hold it: a number, or what a user has typed. */
export type Amount = number | string | null | undefined;

/**
 * Returns an amount as a decimal number, or 0 if it is missing or unreadable. Refuses long exponents: 1e9999999 would be
 * written out digit by digit.
 */
export function decimal(amount: Amount | Big): Big {
  if (amount instanceof Big) return amount;
  const text = String(amount ?? '').trim();
  return /^[-+]?(\d+\.?\d*|\.\d+)(e[-+]?\d{1,2})?$/i.test(text) ? new Big(text.replace(/^\+/, '').replace(/\.(?=e|$)/i, '')) : new Big(0);
}

export const times = (...factors: (Amount | Big)[]): Big => factors.reduce<Big>((product, one) => product.times(decimal(one)), new Big(1));

export const sum = (amounts: (Amount | Big)[]): Big => amounts.reduce<Big>((total, one) => total.plus(decimal(one)), new Big(0));

/** Rounds an amount; halves are rounded away from zero. */
export const rounded = (amount: Amount | Big, places: number): string => decimal(amount).toFixed(places, Big.roundHalfUp);

/** Returns the exact amount as text, without trailing zeros or commas. */
export const exactText = (amount: Amount | Big): string => decimal(amount).toFixed();

const grouped = (digits: string) => digits.replace(/^-?\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','));

/** Returns an amount with one decimal and a comma after every three digits, or "-" if it isn't a number. */
export function numberWithCommas(amount: Amount | Big): string {
  if (amount === null || amount === undefined || (!(amount instanceof Big) && Number.isNaN(Number(amount)))) return '-';
  return grouped(rounded(amount, 1));
}

/** Returns an amount with a comma after every three digits and with `places` decimals, by default at most three. */
export const withCommas = (amount: Amount | Big, places?: number): string =>
  grouped(places === undefined ? exactText(rounded(amount, 3)) : rounded(amount, places));
