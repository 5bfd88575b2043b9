import type { ProjectEditRecord } from '@/domain/projects/types';
import type { Position } from '@/platform/position';
import { storedPhone, validateEmail } from '@/services/inputChecks';
import type { Details } from '../form/details';
import { isNear } from '@/components/places/place';

/** Returns what the fields start with. If the client's account has no names, they come from the project's record. */
export function detailsOf(project: ProjectEditRecord): Details {
  const { firstName, lastName, clientName = '', address, location, clientEmail } = project;
  const [first, ...others] = clientName.split(' ');
  const isNamed = Boolean(firstName || lastName);
  return {
    firstName: isNamed ? firstName : first,
    lastName: isNamed ? lastName : others.join(' '),
    projectName: project.name ?? '',
    location: address ?? location ?? '',
    city: project.city ?? '',
    pinCode: project.pinCode ?? '',
    phoneNumber: storedPhone(project.phoneNumber),
    email: clientEmail ?? '',
  };
}

/** Returns the fields that the user has changed. Sending the others too would undo what colleagues have changed. */
export const changesIn = (before: Details, now: Details): Partial<Details> =>
  Object.fromEntries(Object.entries(now).filter(([field, text]) => text !== before[field as keyof Details]));

export const missingIn = (details: Details) => (['firstName', 'email'] as const).filter((name) => details[name] === '');

export function findFault(details: Details): string | undefined {
  if (missingIn(details).length > 0) return 'Please Fill The Required Details!!!';
  return validateEmail(details.email) ? undefined : 'Invalid Email!!!';
}

const storedPlace = ({ latitude, longitude }: ProjectEditRecord): Position | undefined =>
  typeof latitude === 'number' && typeof longitude === 'number' ? { latitude, longitude } : undefined;

/** Returns the project's address and place. `placed` tells whether that place was found for this address, or set by hand. */
export function placeOf(project: ProjectEditRecord) {
  const { address, location, city, foundIn = city, newPlace = storedPlace(project) } = project;
  return {
    address: address ?? location ?? '',
    place: newPlace,
    placed: newPlace !== undefined && (address ?? location) === location && foundIn === city,
  };
}

/** Returns whether the point is away from the project's stored place. */
export function isElsewhere(project: ProjectEditRecord, point: Position) {
  const stored = storedPlace(project);
  return !stored || !isNear(point, stored);
}

type TeamChanges = { added: string[]; removed: string[] };

/** What the user has changed in a project's team. Members are user ids. */
export type TeamEdits = TeamChanges & { admin?: { id: string; name: string } };

export const noTeamEdits: TeamEdits = { added: [], removed: [] };

export const teamChanges = (before: readonly string[], now: readonly string[]): TeamChanges => ({
  added: now.filter((id) => !before.includes(id)),
  removed: before.filter((id) => !now.includes(id)),
});

export const withTeamChanges = (members: readonly string[], { added, removed }: TeamChanges) => [
  ...members.filter((id) => !removed.includes(id)),
  ...added.filter((id) => !members.includes(id)),
];
