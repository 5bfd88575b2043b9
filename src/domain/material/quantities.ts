import type Big from 'big.js';
import { type Amount, decimal } from '../money/decimal.ts';
import type { BomPart, InventoryItem, MaterialRequestQuotationItem, PoReceiptItem } from './types.ts';

/** How much a quantity field takes. */
export type Limit = {
  /** Missing where nothing can be taken at all. */
  most?: Big;
  /** Only the number that the text begins with counts. */
  leading?: boolean;
};

const NUMBER = /^[-+]?(\d+\.?\d*|\.\d+)/;

/** What was typed, as a number; nothing when it is none. The empty text is 0. */
export function typedNumber(typed: Amount, leading = false): Big | undefined {
  const text = String(typed ?? '').trim();
  const number = NUMBER.exec(text)?.[0];
  if (text === '') return decimal(0);
  return number !== undefined && (leading || number === text) ? decimal(number) : undefined;
}

export function takes(text: string, { most, leading }: Limit): boolean {
  const number = typedNumber(text, leading);
  return number !== undefined && most !== undefined && number.lte(most);
}

/** Whether something is asked for. */
export const isAboveZero = (typed: Amount) => typedNumber(typed)?.gt(0) ?? false;

const isMissing = (amount: Amount) => amount === undefined || amount === null || amount === '';

export const whole = (amount: Amount): Big => decimal(amount).round(0, 0);

/** What a bill of materials leaves to be ordered. */
export const limitOfPart = ({ copyQuantity, pendingQuantity }: Pick<BomPart, 'copyQuantity' | 'pendingQuantity'>): Limit => ({
  most: decimal(copyQuantity).minus(pendingQuantity),
  leading: true,
});

/** What a work order leaves of an item, in whole units. */
export const limitOfItem = ({ quantity, pending }: Pick<MaterialRequestQuotationItem, 'quantity' | 'pending'>): Limit => ({
  most: isMissing(quantity) ? undefined : whole(quantity).minus(whole(pending)),
});

export const stockOf = ({ receivedQuantity, issuedQuantity }: InventoryItem): Big =>
  decimal(receivedQuantity).minus(decimal(issuedQuantity));

/** All that was ordered, also when some of it came before: vendors send again what was damaged. */
export const limitOfReceipt = ({ quantity }: PoReceiptItem): Limit => ({ most: decimal(quantity) });

/** What is left of a quantity after an order; a missing quantity leaves nothing. */
export const balanceOf = (quantity: Amount, ordered: Amount): Big =>
  isMissing(quantity) ? decimal(0) : decimal(quantity).minus(decimal(ordered));
