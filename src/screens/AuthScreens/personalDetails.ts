import type { KnownUser } from '@/domain/people/requests';
import { isValidEmail } from '@/services/inputChecks';
import { isValidPhone, type Phone } from '@/services/phone';

/** Returns the first problem that keeps the user from saving the details, or undefined. */
export function problemOf({ email = '', firstName = '' }: KnownUser, phone: Phone) {
  if (!isValidEmail(email)) return 'email';
  if (firstName === '') return 'firstName';
  if (phone.number === '') return 'noPhone';
  return isValidPhone(phone) ? undefined : 'wrongPhone';
}

/** Returns a number only if it keeps all that the user typed. A leading zero or a letter needs text. */
export const zipCodeOf = (typed: string) => (/^(0|[1-9]\d{0,14})$/.test(typed) ? Number(typed) : typed);
