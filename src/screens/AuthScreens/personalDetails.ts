import type { KnownUser } from '@/domain/people/requests';
import { isValidEmail } from '@/services/inputChecks';
import { isValidPhone, type Phone } from '@/services/phone';

/** What keeps the details from being saved; the first that applies. */
export function problemOf({ email = '', firstName = '' }: KnownUser, phone: Phone) {
  if (!isValidEmail(email)) return 'email';
  if (firstName === '') return 'firstName';
  if (phone.number === '') return 'noPhone';
  return isValidPhone(phone) ? undefined : 'wrongPhone';
}

/** A number where one can hold what was typed: a leading zero or a letter must not get lost. */
export const zipCodeOf = (typed: string) => (/^(0|[1-9]\d{0,14})$/.test(typed) ? Number(typed) : typed);
