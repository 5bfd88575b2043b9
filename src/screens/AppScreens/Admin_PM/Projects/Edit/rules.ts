import type { ProjectEditRecord } from '@/domain/projects/types';
import { validateEmail } from '@/services/inputChecks';
import type { Details } from '../form/details';

/** What the details start with. A client without names of their own has them from the project's record. */
export function detailsOf(project: ProjectEditRecord): Details {
  const { firstName, lastName, clientName = '', address, location, clientEmail } = project;
  const [first, ...others] = clientName.split(' ');
  return {
    firstName: firstName || first,
    lastName: lastName || others.join(' '),
    projectName: project.name ?? '',
    location: address ?? location ?? '',
    city: project.city ?? '',
    pinCode: project.pinCode ?? '',
    phoneNumber: project.phoneNumber ?? '',
    email: clientEmail ?? '',
  };
}

export const missingIn = (details: Details) => (['firstName', 'email'] as const).filter((name) => details[name] === '');

export function findFault(details: Details): string | undefined {
  if (missingIn(details).length > 0) return 'Please Fill The Required Details!!!';
  return validateEmail(details.email) ? undefined : 'Invalid Email!!!';
}

/** Where the project is, and whether that was found for the address that it has now. */
export function placeOf({ address, location, latitude, longitude }: ProjectEditRecord) {
  const known = typeof latitude === 'number' && typeof longitude === 'number';
  return {
    address: address ?? location ?? '',
    place: known ? { latitude, longitude } : undefined,
    placed: known && (address ?? location) === location,
  };
}

export const teamChanges = (before: readonly string[], now: readonly string[]) => ({
  added: now.filter((id) => !before.includes(id)),
  removed: before.filter((id) => !now.includes(id)),
});
