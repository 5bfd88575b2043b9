import { alertLater } from '@/components/feedback/snackbar';
import { findPoint } from './places';

export const isValidEmail = (text: string) => /\S+@\S+\.\S+/.test(text);

/** Stricter than `isValidEmail`: refuses "a@@b.com". */
export const validateEmail = (text: string | null | undefined) => /[^\s@]+@[^\s@]+\.[^\s@]+/.test(text ?? '');

export const isValidNumber = (text: string) => /^[0-9]*$/.test(text);

/** Accepts an empty text too, because fields check the text after every key. */
export const isCity = (text: string) => /^[A-Za-z ]*$/.test(text);

const tellNumbersOnly = () => alertLater(100, 'Only Numbers Allowed!!!', 'warning');

/** Returns the text if it consists of digits. Otherwise warns the user and returns undefined. */
export function onlyNumbers(text: string): string | undefined {
  if (isValidNumber(text)) return text;
  tellNumbersOnly();
  return undefined;
}

/** Whether the phone's number keypad has a comma instead of a point, as in many countries. */
const hasDecimalComma = () => (1.5).toLocaleString().includes(',');

// Commas may group the digits in threes, or in twos above the thousands. A comma at the end has just been typed.
const GROUPED = /^\d{1,3}(,\d{2,3})*,\d{3}(?!\d)|,$/;

/**
 * Converts a typed or pasted amount into plain digits: "1,20,000" becomes "120000", and "1,5" becomes "1.5" where people write
 * it so. If it can't read the text, it warns the user and returns undefined; the field should then keep its old value.
 */
export function typedAmount(text: string): string | undefined {
  const typed = hasDecimalComma() ? text.trim().replace(/^(\d*),(\d{0,2})$/, '$1.$2') : text.trim();
  const digits = GROUPED.test(typed) ? typed.replaceAll(',', '') : typed;
  if (/^\d*\.?\d*$/.test(digits)) return digits.replace(/^\./, '0.');
  tellNumbersOnly();
  return undefined;
}

// "+" or "00" with the calling code of any country. No code is the beginning of another one.
const CALLING_CODE = /^(\+|00)(1|7|2[07]|3[0-469]|4[013-9]|5[1-8]|6[0-6]|8[1246]|9[0-58]|\d{3})/;

/** Returns whether the text is the beginning of a calling code, such as "+9" of "+91". */
const isUnfinishedCode = (typed: string, callingCode?: string) =>
  typed.startsWith('+') && (callingCode ? callingCode.startsWith(typed) && typed !== callingCode : typed.length < 4 && !CALLING_CODE.test(typed));

/**
 * Returns the digits of a typed, pasted or stored phone number, without its calling code: "+91 98450-12345" becomes
 * "9845012345". Returns undefined if the text holds anything else, such as letters; a field should then keep its old value.
 * If the form itself shows a `callingCode` in front of the field, only that one is left out.
 */
export function phoneDigits(text: string, most = 10, callingCode?: string): string | undefined {
  // Numbers copied from an address book can contain invisible characters.
  const typed = text.replace(/[\s\p{Pd}\p{Cf}().]/gu, '');
  if (!/^\+?\d*$/.test(typed)) return undefined;
  // While the user types a calling code, its "+" has to stay: without it, the code would count as part of the number.
  if (isUnfinishedCode(typed, callingCode)) return typed;
  const code = callingCode ?? CALLING_CODE.exec(typed)?.[0] ?? '';
  const digits = (typed.startsWith(code) ? typed.slice(code.length) : typed).replace('+', '');
  // If there are too many digits, either a zero or a calling code without "+" comes before the number, or the user has
  // typed too many at the end.
  const hasPrefix = digits.startsWith('0') || digits.length > most + 1;
  return hasPrefix ? digits.slice(-most) : digits.slice(0, most);
}

/** Returns a stored phone number as its field shows it. One that isn't a number stays as it is. */
export const storedPhone = (stored = '') => phoneDigits(stored) ?? stored;

/** Groups the whole part by thousands: 1,200,000.5 */
export function currencyFormat(amount: number | string | null | undefined): string | undefined {
  if (amount === null || amount === undefined) return undefined;
  const [whole, ...fraction] = String(amount).split('.');
  return [whole.replace(/(?<=\d)(?=(\d{3})+(?!\d))/g, ','), ...fraction].join('.');
}

/** Returns whether the maps service knows the address. */
export const checkAddress = async (address: string): Promise<boolean> => (await findPoint(address)) !== undefined;
