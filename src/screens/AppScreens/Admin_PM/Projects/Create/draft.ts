import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { LeadRecord } from '@/domain/leads/types';
import type { NewClient, NewProject } from '@/domain/projects/requests';
import type { ProjectRecord, TeamMemberEntry } from '@/domain/projects/types';
import { storedPhone, validateEmail } from '@/services/inputChecks';
import type { Country } from '@/services/places';
import { furtherId } from '@/services/saveId';
import { containsTrimmedText } from '@/services/textFilter';
import { addressIn, type Details } from '../form/details';
import { type FoundPlace, pointFor } from '@/components/places/place';

export type Attachment = { link: string };

/** Everything that the user enters for a new project, except its team. */
export type Draft = Details & {
  /** First and last name together, updated whenever the app checks the details. */
  clientName: string;
  kycType: 0 | 1;
  companyName: string;
  /** The country as typed or picked. */
  country: string;
  /** The country that the user last picked from the list. Only this one reaches the client's record. */
  pickedCountry?: Country;
  /** The place that was found on the map, with the address that it belongs to. */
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
  // The services have no use for the fields below: the app only keeps them while the form is open.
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
    phoneNumber: storedPhone(lead?.phoneNumber),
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

/** Returns the client's full name. While the first name is empty, this is the name from the last check. */
export const clientNameOf = ({ firstName, lastName, clientName }: Draft) =>
  firstName === '' ? clientName : [firstName, lastName].filter(Boolean).join(' ');

/** Returns the required fields that are empty or, for the e-mail address, invalid. */
export const missingIn = (draft: Draft) =>
  (['firstName', 'projectName', 'country', 'location', 'city', 'email'] as const).filter((name) =>
    name === 'email' ? !validateEmail(draft.email) : draft[name] === '',
  );

/** Returns the message about the first fault in the details, or undefined. */
export function findFault(draft: Draft, nameTaken: boolean): string | undefined {
  const required = [draft.projectName, draft.clientName, draft.email, draft.country, draft.location, draft.city];
  if (required.includes('')) return 'Please Fill The Required Details!!!';
  if (!validateEmail(draft.email)) return 'Invalid Email!!!';
  if (draft.firstName === '') return 'Please Enter Name!!!';
  return nameTaken ? 'Project Name Already Exists!!!' : undefined;
}

/** Inserts an uploaded file after the earlier files of the same pick, and before all others. */
export function addUploaded(attachments: Attachment[], pick: readonly string[], link: string): Attachment[] {
  const at = attachments.findLastIndex((attachment) => pick.includes(attachment.link)) + 1;
  return attachments.toSpliced(at, 0, { link });
}

/** Returns the countries whose names contain the typed text. */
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

/**
 * Returns the save id for the client of a project. It changes with the client's details: under the same id, the services
 * would refuse a correction once the project is stored, since the project refers to the client.
 */
export const saveIdOfClient = (draft: Draft, projectSaveId: string) =>
  furtherId(projectSaveId, bytesToHex(sha256(utf8ToBytes(JSON.stringify([draft.invited, clientIn(draft)])))));

/** Returns the place that was found or picked for the address, or undefined if there is none, or the address has changed since. */
export const placeIn = (draft: Draft) => pointFor(addressIn(draft), draft.found);

export type Team = { admin: TeamMemberEntry; members: string[] };

type Owners = { clientId: string; userId: string };

export const projectIn = (draft: Draft, { admin, members }: Team, { clientId, userId }: Owners): NewProject => ({
  clientId,
  name: draft.projectName,
  projectAdminName: admin.memberName,
  projectAdmin: admin.memberId,
  teamMembers: members,
  ...placeIn(draft),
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
