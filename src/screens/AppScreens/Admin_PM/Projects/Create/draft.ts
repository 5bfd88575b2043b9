import type { LeadRecord } from '@/domain/leads/types';
import type { NewClient, NewProject } from '@/domain/projects/requests';
import type { ProjectRecord, TeamMemberEntry } from '@/domain/projects/types';
import { validateEmail } from '@/services/inputChecks';
import type { Country } from '@/services/places';
import { containsTrimmedText } from '@/services/textFilter';
import type { Details } from '../form/details';
import { type FoundPlace, pointFor } from '@/components/places/place';

export type Attachment = { link: string };

/** Everything that is typed or picked for a new project before its team. */
export type Draft = Details & {
  /** Follows the two names each time the details are checked. */
  clientName: string;
  kycType: 0 | 1;
  companyName: string;
  /** As typed or picked. */
  country: string;
  /** As last picked from the list: only that reaches the client's record. */
  pickedCountry?: Country;
  /** Where an address was found on the map. */
  found?: FoundPlace;
  attachments: Attachment[];
  /** Whether the client gets an invitation. */
  invited: boolean;
  budget: string;
  area: string;
  areaUnit: string;
  expectedStartDate?: Date;
  expectedDeliveryDate?: Date;
  gstBillTo: string;
  note?: ProjectRecord['notes'][number];
  // Kept while the wizard is open; the services take none of what follows.
  billingAddress: string;
  billingLandmark: string;
  billingCity: string;
  gstBillingCity: string;
};

export function startDraft(lead?: LeadRecord): Draft {
  const text = (value: string | number | undefined) => String(value || '');
  return {
    firstName: text(lead?.firstName),
    lastName: text(lead?.lastName),
    projectName: '',
    location: text(lead?.address),
    city: text(lead?.city),
    pinCode: text(lead?.pinCode),
    phoneNumber: text(lead?.phoneNumber),
    email: text(lead?.email),
    clientName: '',
    kycType: 0,
    companyName: '',
    country: '',
    attachments: [],
    invited: false,
    budget: text(lead?.budget),
    area: '',
    areaUnit: 'Sqft',
    gstBillTo: '',
    billingAddress: '',
    billingLandmark: '',
    billingCity: '',
    gstBillingCity: '',
  };
}

/** Who has no first name keeps the name of an earlier check. */
export const clientNameOf = ({ firstName, lastName, clientName }: Draft) =>
  firstName === '' ? clientName : [firstName, lastName].filter(Boolean).join(' ');

/** The required fields that are empty. */
export const missingIn = (draft: Draft) =>
  (['firstName', 'projectName', 'country', 'location', 'city', 'email'] as const).filter((name) => draft[name] === '');

/** What keeps the details from being complete, as the user is told. */
export function findFault(draft: Draft, nameTaken: boolean): string | undefined {
  const required = [draft.projectName, draft.clientName, draft.email, draft.country, draft.location, draft.city];
  if (required.includes('')) return 'Please Fill The Required Details!!!';
  if (!validateEmail(draft.email)) return 'Invalid Email!!!';
  if (draft.firstName === '') return 'Please Enter Name!!!';
  return nameTaken ? 'Project Name Already Exists!!!' : undefined;
}

/** Puts a file's link after those that came before it in the same pick, ahead of all others. */
export function addUploaded(attachments: Attachment[], pick: readonly string[], link: string): Attachment[] {
  const at = attachments.findLastIndex((attachment) => pick.includes(attachment.link)) + 1;
  return attachments.toSpliced(at, 0, { link });
}

/** Countries with the typed text in their names. */
export function findCountries(countries: readonly Country[], typed: string): Country[] {
  return typed === '' ? [] : countries.filter(({ name }) => containsTrimmedText(name, typed));
}

export const clientIn = (draft: Draft): NewClient => ({
  name: draft.clientName,
  firstName: draft.firstName,
  lastName: draft.lastName,
  projectName: draft.projectName,
  location: draft.location,
  phoneNumber: draft.phoneNumber,
  email: draft.email,
  city: draft.city,
  pinCode: draft.pinCode,
  ...(draft.pickedCountry && { country: draft.pickedCountry.name, currency: draft.pickedCountry.currency }),
});

export type Team = { admin: TeamMemberEntry; members: string[] };

type Owners = { clientId: string; userId: string };

export const projectIn = (draft: Draft, { admin, members }: Team, { clientId, userId }: Owners): NewProject => ({
  clientId,
  name: draft.projectName,
  projectAdminName: admin.memberName,
  projectAdmin: admin.memberId,
  teamMembers: members,
  ...pointFor(draft.location, draft.found),
  location: draft.location,
  city: draft.city,
  userId,
  kycType: draft.kycType,
  links: draft.attachments,
  ...(draft.kycType === 1 && { companyName: draft.companyName }),
  budget: draft.budget || undefined,
  area: draft.area || undefined,
  areaUnit: draft.area ? draft.areaUnit : undefined,
  gstBillTo: draft.gstBillTo || undefined,
  expectedStartDate: draft.expectedStartDate?.toISOString(),
  expectedDeliveryDate: draft.expectedDeliveryDate?.toISOString(),
  notes: draft.note && [draft.note],
});
