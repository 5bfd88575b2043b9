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

/** Whether a field may hold the text; otherwise it keeps the one before. */
export const accepts = (field: keyof Details, text: string) => rules[field]?.(text) ?? true;
