import { getFirm } from '@/domain/company/requests';

/** Returns a phone number with its country's code, as WhatsApp needs it. Ten digits alone are one of the firm's own country. */
export function whatsappNumber(phoneNumber: string, countryCode = ''): string {
  const digits = phoneNumber.replace(/\D/g, '');
  const [, national] = /^0?(\d{10})$/.exec(digits) ?? [];
  return national && !phoneNumber.trim().startsWith('+') ? countryCode.replace(/\D/g, '') + national : digits;
}

/** Returns the calling code of the firm's country, such as "+91". */
export const firmsCallingCode = async (): Promise<string | undefined> => (await getFirm())?.countryCode;
