import { alertLater } from '@/components/feedback/snackbar';
import { findPoint } from './places';

export const isValidEmail = (text: string) => /\S+@\S+\.\S+/.test(text);

/** Stricter than `isValidEmail`: refuses "a@@b.com". */
export const validateEmail = (text: string | null | undefined) => /[^\s@]+@[^\s@]+\.[^\s@]+/.test(text ?? '');

export const isValidNumber = (text: string) => /^[0-9]*$/.test(text);

/** Refuses only digits: the postal code has its own field. Accepts an empty text, because fields check it after every key. */
export const isCity = (text: string) => !/\d/.test(text);

export const tellNumbersOnly = () => alertLater(100, 'Only Numbers Allowed!!!', 'warning');

/** Returns the text if it consists of digits. Otherwise warns the user and returns undefined. */
export function onlyNumbers(text: string): string | undefined {
  if (isValidNumber(text)) return text;
  tellNumbersOnly();
  return undefined;
}

/** Whether people write one and a half as "1,5". */
const hasDecimalComma = () => (1.5).toLocaleString().includes(',');

const swapSigns = (text: string) => text.replace(/[.,]/g, (sign) => (sign === ',' ? '.' : ','));

/** Returns an amount in plain digits as people in the user's country write it. */
export const writtenAmount = (amount: string) => (hasDecimalComma() ? swapSigns(amount) : amount);

// The digits of Arabic and of the scripts of India.
const OTHER_DIGITS = /[٠-٩۰-۹०-९০-৯੦-੯૦-૯୦-୯௦-௯౦-౯೦-೯൦-൯]/g;

/**
 * Returns a text with the digits 0 to 9 in place of other scripts' ones: the number keys of some phones type only those. In
 * Unicode, the last four bits of Arabic digits count from 0, those of Indian digits from 6.
 */
export const plainDigits = (text: string) =>
  text.replace(OTHER_DIGITS, (digit) => String((digit.charCodeAt(0) & 15) - (digit < '०' ? 0 : 6)));

// An amount with a decimal comma. Points may group the digits before it.
const DECIMAL_COMMA = /^(\d*|\d{1,3}(?:\.\d{2,3})*\.\d{3}),(\d*)$/;
// Commas that group the digits: "1,20,000.50". While the user is typing or correcting, groups have any length.
const GROUPED = /^\d{1,3}(,\d*)*,(\d*|\d{3}\.\d*)$/;
// Points that group them: "1.200.000". A single one is a decimal point. The last group may be unfinished.
const GROUPED_BY_POINTS = /^\d{1,3}(\.\d{2,3})+\.\d+$/;

/**
 * Reads an amount as people write it in any country: "1,20,000" is 120000, and "12,5" is 12.5. Returns undefined if the text is
 * no amount.
 */
export function readAmount(text: string): string | undefined {
  // Another sign at the end means nothing yet: "12.50." is 12.5.
  const digits = plainDigits(text).replace(/[\s٬]/g, '').replace('٫', '.').replace(/[.,]$/, '');
  const typed = hasDecimalComma() ? swapSigns(digits) : digits;
  const [, whole, fraction] = DECIMAL_COMMA.exec(typed) ?? [];
  // Three digits after a comma are thousands, but not in "0,125".
  const isDecimal = fraction !== undefined && (fraction.length < 3 || /^0?$/.test(whole));
  let plain = typed;
  if (isDecimal) plain = `${whole.replaceAll('.', '')}.${fraction}`;
  else if (GROUPED_BY_POINTS.test(typed)) plain = typed.replaceAll('.', '');
  else if (GROUPED.test(typed)) plain = typed.replaceAll(',', '');
  return /^\d*\.?\d*$/.test(plain) ? plain.replace(/^\./, '0.') : undefined;
}

/**
 * Like `readAmount`, for what is counted in whole numbers: "12.5" is 12. Three digits after the point are thousands: many people
 * type 1000 as "1.000".
 */
export const readWhole = (text: string): string | undefined => readAmount(text)?.replace(/^([1-9]\d{0,2})\.(?=\d{3}$)/, '$1').replace(/\..*/, '');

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
  const typed = plainDigits(text).replace(/[\s\p{Pd}\p{Cf}().]/gu, '');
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

/**
 * Returns a stored phone number as its field shows it. One that isn't a number stays as it is. A firm's own services may store
 * the digits as a number.
 */
export const storedPhone = (stored: string | number = '') => phoneDigits(String(stored)) ?? String(stored);

/** Groups the whole part by thousands: 1,200,000.5 */
export function currencyFormat(amount: number | string | null | undefined): string | undefined {
  if (amount === null || amount === undefined) return undefined;
  const [whole, ...fraction] = String(amount).split('.');
  return [whole.replace(/\d(?=(\d{3})+(?!\d))/g, '$&,'), ...fraction].join('.');
}

/** Returns whether the maps service knows the address. */
export const checkAddress = async (address: string): Promise<boolean> => (await findPoint(address)) !== undefined;
