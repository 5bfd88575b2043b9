import { alertLater } from '@/components/feedback/snackbar';
import { findPoint } from './places';

export const isValidEmail = (text: string) => /\S+@\S+\.\S+/.test(text);

/** Stricter than `isValidEmail`: one "@" only. */
export const validateEmail = (text: string | null | undefined) => /[^\s@]+@[^\s@]+\.[^\s@]+/.test(text ?? '');

export const isValidNumber = (text: string) => /^[0-9]*$/.test(text);

/** Also the empty text: a field asks at every letter. */
export const isCity = (text: string) => /^[A-Za-z ]*$/.test(text);

/** The text when it is digits only; otherwise the user is told. */
export function onlyNumbers(text: string): string | undefined {
  if (isValidNumber(text)) return text;
  alertLater(100, 'Only Numbers Allowed!!!', 'warning');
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
