import { isCity, isValidNumber } from '@/services/inputChecks';

/** What is typed about a project and its client, when one is created as when it is edited. */
export type Details = {
  firstName: string;
  lastName: string;
  projectName: string;
  location: string;
  city: string;
  pinCode: string;
  phoneNumber: string;
  email: string;
};

const rules: Partial<Record<keyof Details, (text: string) => boolean>> = {
  city: isCity,
  pinCode: isValidNumber,
  phoneNumber: isValidNumber,
};

/**
 * Whether a field takes the text in place of the one before. One that came from elsewhere and breaks the rule,
 * as "+91 98…" does, can be deleted letter by letter.
 */
export function accepts(field: keyof Details, text: string, before: string): boolean {
  const rule = rules[field];
  return !rule || rule(text) || (!rule(before) && text.length < before.length);
}
