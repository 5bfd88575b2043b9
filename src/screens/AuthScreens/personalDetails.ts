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

/**
 * Returns the typed ZIP code as a number. One with a leading zero or a letter stays a text, because a number would lose
 * them.
 */
export const zipCodeOf = (typed: string) => (/^(0|[1-9]\d{0,14})$/.test(typed) ? Number(typed) : typed);
