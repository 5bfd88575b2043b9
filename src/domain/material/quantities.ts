import type Big from 'big.js';
import { type Amount, decimal } from '../money/decimal.ts';
import type { BomPart, InventoryItem, MaterialRequestQuotationItem, PoReceiptItem } from './types.ts';

/** The limit of a quantity field. */
export type Limit = {
  /** The highest quantity. If it is undefined, the field accepts none at all. */
  most?: Big;
  /** Whether only the number at the beginning of the text counts. */
  leading?: boolean;
};

const NUMBER = /^[-+]?(\d+\.?\d*|\.\d+)/;

/** Returns a typed text as a number: 0 if it is empty, undefined if it isn't a number. */
export function typedNumber(typed: Amount, leading = false): Big | undefined {
  const text = String(typed ?? '').trim();
  const number = NUMBER.exec(text)?.[0];
  if (text === '') return decimal(0);
  return number !== undefined && (leading || number === text) ? decimal(number) : undefined;
}

export function isWithinLimit(text: string, { most, leading }: Limit): boolean {
  const number = typedNumber(text, leading);
  return number !== undefined && most !== undefined && number.lte(most);
}

export const isAboveZero = (typed: Amount) => typedNumber(typed)?.gt(0) ?? false;

const isMissing = (amount: Amount) => amount === undefined || amount === null || amount === '';

export const whole = (amount: Amount): Big => decimal(amount).round(0, 0);

/** Returns how much of a material in a bill of materials can still be requested. */
export const limitOfPart = ({ copyQuantity, pendingQuantity }: Pick<BomPart, 'copyQuantity' | 'pendingQuantity'>): Limit => ({
  most: decimal(copyQuantity).minus(pendingQuantity),
  leading: true,
});

/** Returns how much of a work order's item can still be requested, in whole units. */
export const limitOfItem = ({ quantity, pending }: Pick<MaterialRequestQuotationItem, 'quantity' | 'pending'>): Limit => ({
  most: isMissing(quantity) ? undefined : whole(quantity).minus(whole(pending)),
});

export const stockOf = ({ receivedQuantity, issuedQuantity }: InventoryItem): Big =>
  decimal(receivedQuantity).minus(decimal(issuedQuantity));

/** Returns the whole ordered quantity, even if some of it has already come: vendors replace damaged goods. */
export const limitOfReceipt = ({ quantity }: PoReceiptItem): Limit => ({ most: decimal(quantity) });

/** Returns what is left of a quantity after an order: 0 if the quantity is missing. */
export const balanceOf = (quantity: Amount, ordered: Amount): Big =>
  isMissing(quantity) ? decimal(0) : decimal(quantity).minus(decimal(ordered));
