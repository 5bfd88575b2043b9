import type { Stored } from './database.ts';
import { isActive, type User } from './people/users.ts';
import type { Project } from './projects/records.ts';
import { type Call, refuse, requireRecord } from './service.ts';

export type Caller = Pick<Call<unknown, unknown>, 'database' | 'firm' | 'user'>;

export const followsAll = ({ user }: Pick<Caller, 'user'>) => user.isSuperAdmin || user.isAdmin;

export const worksOn = (project: Project, userId: string) =>
  [project.userId, project.projectAdmin, ...project.teamMembers].includes(userId);

export const undeletedProjects = ({ database, firm }: Caller): (Project & Stored)[] =>
  database.list<Project>('projects', firm).filter((project) => !project.isDeleted);

/**
 * Returns whether the user follows the project, so that it appears in their lists. Owners and administrators follow all
 * projects, other staff those on which they work, clients their own.
 */
export const follows = (user: User & Stored, project: Project) =>
  user.isClient ? project.clientId === user._id : followsAll({ user }) || worksOn(project, user._id);

export const followedProjects = (caller: Caller) =>
  undeletedProjects(caller).filter((project) => follows(caller.user, project));

/** Returns a project. Staff may open every project of their firm, clients only their own. */
export function reachProject(caller: Caller, id: string): Project & Stored {
  const project = requireRecord<Project>(caller, 'projects', id);
  const hidden = project.isDeleted || (caller.user.isClient && project.clientId !== caller.user._id);
  return hidden ? refuse(404, 'No such project') : project;
}

/** Returns the project as a list. A client who has no project yet sends an empty id and gets an empty list. */
export const projectFor = (caller: Caller, id: string): (Project & Stored)[] =>
  caller.user.isClient && id === '' ? [] : [reachProject(caller, id)];

/** For more projects than this, reading all records is faster than finding those of each project by index. */
const MANY = 60;

const byCreation = (a: Stored, b: Stored) => (a.createdAt < b.createdAt ? -1 : Number(a.createdAt > b.createdAt));

/** Returns the records that belong to these projects, in the order in which they were added. */
export function recordsOf<T extends { projectId: string }>(caller: Caller, collection: string, projects: Stored[]) {
  const ofProject = ({ _id }: Stored) => caller.database.where<T>(collection, 'projectId', _id);
  if (projects.length === 1) return ofProject(projects[0]);
  if (projects.length <= MANY) return projects.flatMap(ofProject).sort(byCreation);
  const ids = new Set(projects.map(({ _id }) => _id));
  return caller.database.list<T>(collection, caller.firm).filter(({ projectId }) => ids.has(projectId));
}

/** Refuses the request unless all ids belong to staff of the firm. */
export function checkStaff(caller: Caller, ids: string[]) {
  for (const userId of ids) {
    if (requireRecord<User>(caller, 'users', userId).isClient) refuse(400, 'A client is no member of the team');
  }
}

/** Refuses to assign work to somebody who has left the firm: they can't sign in, and nobody would do it. */
export function checkAssignee(caller: Caller, userId: string) {
  checkStaff(caller, [userId]);
  const user = requireRecord<User>(caller, 'users', userId);
  if (!isActive(user)) refuse(403, `${user.fullName} has left the team. Choose somebody else`);
}

/** Returns a copy of the record with only these fields, so that clients don't get the firm's internal data. */
export const pickFields = <Full extends object, Field extends keyof Full>(record: Full, fields: readonly Field[]) =>
  Object.fromEntries(fields.flatMap((field) => (record[field] === undefined ? [] : [[field, record[field]]]))) as Pick<Full, Field>;
