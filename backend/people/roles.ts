import type { DesignationRecord, RoleRecord } from '../../src/domain/people/types.ts';
import { isSameText } from '../../src/services/textFilter.ts';
import type { Database, Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { refuse } from '../service.ts';
import { isActive, type User } from './users.ts';

/** `makes` marks the standard roles of the owner and the administrators, even after they were renamed. */
export type Role = Omit<RoleRecord, '_id' | 'createdAt'> & { makes?: 'owner' | 'admin' };

export type Designation = Omit<DesignationRecord, '_id' | 'createdAt'>;

/** Returns whether this is the role's name. Users refer to their role by its name; an empty name means no role. */
const isNamed = (name: string | undefined, { roleName }: Role) => Boolean(name && roleName) && isSameText(name, roleName);

export const rolesOf = (database: Database, firm: string) => database.list<Role>('roles', firm);

export const findRole = (database: Database, firm: string, name: string | undefined) =>
  rolesOf(database, firm).find((role) => isNamed(name, role));

export function checkRoleName(database: Database, firm: string, name: string, roleId?: string) {
  const taken = findRole(database, firm, name);
  if (taken && taken._id !== roleId) refuse(409, 'There is a role of this name already');
}

const membersOf = (database: Database, role: Role & Stored) =>
  database.list<User>('users', role.firm).filter(({ isClient, roleName }) => !isClient && isNamed(roleName, role));

const idsOf = (people: (User & Stored)[]) => people.filter(isActive).map(({ _id }) => _id);

/** Returns the fields that a user gets from their role. */
export const fieldsFromRole = (role: Role): Pick<User, 'roleName' | 'rolesAssigned' | 'isAdmin'> => ({
  roleName: role.roleName,
  rolesAssigned: role.features,
  isAdmin: role.makes === 'admin',
});

/** Adds users to the team of every project. */
export function joinProjects(database: Database, firm: string, userIds: string[]) {
  for (const { _id, isDeleted, teamMembers } of database.list<Project>('projects', firm)) {
    const team = [...new Set([...teamMembers, ...userIds])];
    if (!isDeleted && team.length > teamMembers.length) database.change<Project>('projects', _id, { teamMembers: team });
  }
}

/** Returns the ids of the users whose role puts them on the team of every project, including new projects. */
export const alwaysInTeam = (database: Database, firm: string): string[] =>
  rolesOf(database, firm)
    .filter((role) => role.isAddedInAllProjects)
    .flatMap((role) => idsOf(membersOf(database, role)));

/** Adds a user to the team of every project if their role puts them there, even if a project began before they joined. */
export function joinByRole(database: Database, { _id, firm }: Stored) {
  if (alwaysInTeam(database, firm).includes(_id)) joinProjects(database, firm, [_id]);
}

/**
 * Gives a role's rights to all users whose role has this name. A new role can have users at once, if a deleted role had the
 * same name.
 */
function updateUsersWithRole(database: Database, role: Role & Stored) {
  const members = membersOf(database, role);
  for (const { _id } of members) database.change<User>('users', _id, fieldsFromRole(role));
  if (role.isAddedInAllProjects) joinProjects(database, role.firm, idsOf(members));
}

export const addRole = (database: Database, firm: string, role: Role) => updateUsersWithRole(database, database.add<Role>('roles', firm, role));

/** Changes a role, and the name and rights of all users who have it. */
export function changeRole(database: Database, role: Role & Stored, changes: Partial<Role>) {
  const members = membersOf(database, role);
  const changed = database.change<Role>('roles', role._id, changes);
  for (const { _id } of members) database.change<User>('users', _id, { roleName: changed.roleName });
  updateUsersWithRole(database, changed);
}
