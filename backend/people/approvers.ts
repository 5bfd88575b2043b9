import { type Caller, follows } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { refuse } from '../service.ts';
import { accessTo, type Feature } from './rights.ts';
import { activeUsers, type User } from './users.ts';

/** Returns the staff who have the project in their lists, and whose role allows them to view or approve this feature. */
const staffWith = (flag: 'view' | 'approval', { database, firm }: Caller, project: Project, feature: Feature) =>
  activeUsers(database, firm).filter(
    (person) => !person.isClient && follows(person, project) && accessTo(person, feature)[flag],
  );

/** Returns the staff who can be asked to approve something in the project. */
export const approversIn = (caller: Caller, project: Project, feature: Feature): (User & Stored)[] =>
  staffWith('approval', caller, project, feature);

export const viewersIn = (caller: Caller, project: Project, feature: Feature): (User & Stored)[] =>
  staffWith('view', caller, project, feature);

function checkAmong(able: Stored[], ids: string[], refusal: string) {
  const known = new Set(able.map(({ _id }) => _id));
  if (!ids.every((id) => known.has(id))) refuse(409, refusal);
}

/** Refuses people who can't approve. Their role may have changed since the app offered them. */
export const checkApprovers = (caller: Caller, project: Project, feature: Feature, ids: string[]) =>
  checkAmong(approversIn(caller, project, feature), ids, 'Somebody among them can’t approve this');

export const checkViewers = (caller: Caller, project: Project, feature: Feature, ids: string[]) =>
  checkAmong(viewersIn(caller, project, feature), ids, 'Somebody among them can’t see this');
