import { isCity, isValidNumber } from '@/services/inputChecks';

/** What the user enters about a project and its client, when creating the project and when editing it. */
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

/** Returns the whole address: many streets exist in several cities. */
export const addressIn = ({ location, city }: Details) => [location, city].filter(Boolean).join(', ');

const rules: Partial<Record<keyof Details, (text: string) => boolean>> = {
  city: isCity,
  pinCode: isValidNumber,
};

/**
 * Returns whether a field takes the text in place of the one before. A stored text that breaks the field's rule, such as
 * "560 038", can still be deleted letter by letter.
 */
export function accepts(field: keyof Details, text: string, before: string): boolean {
  const rule = rules[field];
  return !rule || rule(text) || (!rule(before) && text.length < before.length);
}
