import { alertLater } from '@/components/feedback/snackbar';
import { findPoint } from './places';

export const isValidEmail = (text: string) => /\S+@\S+\.\S+/.test(text);

/** Stricter than `isValidEmail`: one "@" only. */
export const validateEmail = (text: string | null | undefined) => /[^\s@]+@[^\s@]+\.[^\s@]+/.test(text ?? '');

export const isValidNumber = (text: string) => /^[0-9]*$/.test(text);

/** Also the empty text: a field asks at every letter. */
export const isCity = (text: string) => /^[A-Za-z ]*$/.test(text);

const tellNumbersOnly = () => alertLater(100, 'Only Numbers Allowed!!!', 'warning');

/** The text when it is digits only; otherwise the user is told. */
export function onlyNumbers(text: string): string | undefined {
  if (isValidNumber(text)) return text;
  tellNumbersOnly();
  return undefined;
}

// In threes, or above the thousands in twos; a comma that was typed just now stands at the end.
const GROUPED = /^\d{1,3}(,\d{2,3})*,\d{3}(?!\d)|,$/;

/**
 * An amount as it is typed or pasted, in plain digits: "1,20,000" gives "120000". Of what can't be read, as "1,5", the
 * user is told: the field should stay as it was.
 */
export function typedAmount(text: string): string | undefined {
  const typed = text.trim();
  const digits = GROUPED.test(typed) ? typed.replaceAll(',', '') : typed;
  if (/^\d*\.?\d*$/.test(digits)) return digits.replace(/^\./, '0.');
  tellNumbersOnly();
  return undefined;
}

/** Groups the whole part by thousands: 1,200,000.5 */
export function currencyFormat(amount: number | string | null | undefined): string | undefined {
  if (amount === null || amount === undefined) return undefined;
  const [whole, ...fraction] = String(amount).split('.');
  return [whole.replace(/(?<=\d)(?=(\d{3})+(?!\d))/g, ','), ...fraction].join('.');
}

/** Whether the maps service knows the address. */
export const checkAddress = async (address: string): Promise<boolean> => (await findPoint(address)) !== undefined;
