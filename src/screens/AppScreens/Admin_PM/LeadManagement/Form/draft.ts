import type { LeadFields, LeadRecord } from '@/domain/leads/types';
import { storedPhone } from '@/services/inputChecks';

export type Draft = LeadFields;
type Field = keyof Draft;

const empty: Draft = {
  firstName: '',
  lastName: '',
  email: '',
  phoneNumber: '',
  address: '',
  city: '',
  pinCode: '',
  budget: '',
  area: '',
  leadSource: '',
  sourceName: '',
  requirements: '',
  message: '',
  possessionStatus: '',
  assignedTo: '',
};
const fields = Object.keys(empty) as Field[];

/** Returns the form's fields of an existing lead. For a new lead all are empty. */
function textsOf(lead?: LeadRecord): Draft {
  // A firm's own services may store some fields as numbers.
  const texts = Object.fromEntries(fields.map((field) => [field, String(lead?.[field] ?? '')])) as Draft;
  return { ...texts, phoneNumber: storedPhone(lead?.phoneNumber), assignedTo: lead?.assignedTo?._id ?? '' };
}

export function draftOf(lead?: LeadRecord): Draft {
  const texts = textsOf(lead);
  return { ...texts, budget: texts.budget.replaceAll(',', '') };
}

/** Returns the fields that the user has changed, emptied ones as ''. Only these are sent, so that colleagues' changes stay. */
export function changesOf(draft: Draft, lead?: LeadRecord): Partial<Draft> {
  const before = textsOf(lead);
  return Object.fromEntries(fields.filter((field) => draft[field] !== before[field]).map((field) => [field, draft[field]]));
}

/** Fixed options of the form's select fields. */
export const choices = {
  city: ['Bangalore', 'Shimoga', 'Others'],
  budget: ['2-5 Lakh', '5-10 Lakh', '10-15 Lakh', '15-20 Lakh', 'Above 25 Lakh'],
  ostavelScopes: ['DOS - Design Only Service', 'Only Execution', 'Turnkey Project'],
  scopes: [
    'Full Design services',
    'Architecture Design Services',
    'Interior Design Services',
    'Landscape Service',
    'FFE',
    'Renovation of the house',
    'Styling of house',
  ],
  possession: [
    'Possession unclear',
    'Possession ready',
    'Possession in a month',
    'Possession in 3-6 months',
    'Possession in 6-12 months',
    'Possession under construction',
  ],
};
