import { type Caller, follows } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { refuse } from '../service.ts';
import { accessTo, type Feature } from './rights.ts';
import type { User } from './users.ts';

/** Who can be asked to approve something in a project. */
export const approversIn = ({ database, firm }: Caller, project: Project, feature: Feature): (User & Stored)[] =>
  database
    .list<User>('users', firm)
    .filter((person) => !person.isClient && follows(person, project) && accessTo(person, feature).approval);

/** Somebody's role may have changed since they were offered. */
export function checkApprovers(caller: Caller, project: Project, feature: Feature, ids: string[]) {
  const able = new Set(approversIn(caller, project, feature).map(({ _id }) => _id));
  if (!ids.every((id) => able.has(id))) refuse(409, 'Somebody among them can’t approve this');
}
