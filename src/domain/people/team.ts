import { changeLatest } from '@/services/changeLatest';
import { listInData } from '@/services/loading';
import { get, post } from '@/services/operations';
import { readAnswer, type RequestResult } from '@/services/requests';
import { mergeFields } from '@/services/mergeEdits';
import { userIdParam } from '@/services/signedInUser';
import { mergeRights } from './rights';
import type { RoleRecord, TeamMemberRecord } from './types';

/** Loads the members of the firm: `type` 1 the active ones, 2 the archived ones. */
export const getMembers = (type: 1 | 2) => get('/user/get-all-members', { ...userIdParam(), type });

type Members = { data: object[] | { message: string } };

/** Returns the members in an answer; undefined when the user may not see the team. */
export const membersIn = ({ data }: Members) => (Array.isArray(data) ? (data as TeamMemberRecord[]) : undefined);

/** Like `membersIn`, but without members who have no name. */
export const namedMembersIn = (body: Members) => membersIn(body)?.filter(({ fullName }) => fullName);

/** Returns the members of a loaded list. Loads them if the user was quicker than the list. */
export const allMembers = async (loaded: TeamMemberRecord[] | undefined) =>
  loaded ?? readAnswer(await getMembers(1), namedMembersIn).data ?? [];

export const editMember = (userId: string, isDeactivated: boolean, isDeleted = false) =>
  post('/api/enterprise/edit-member', { userId, isDeactivated, isDeleted });

type NewMember = Parameters<typeof post<'/api/enterprise/add-team-member'>>[1];
type MemberChanges = Parameters<typeof post<'/api/enterprise/edit-user-access'>>[1];

export function addMember(member: NewMember, saveId: string, seen?: string) {
  const { userId } = userIdParam();
  return post('/api/enterprise/add-team-member', { ...member, addedBy: userId, adminId: userId, enterpriseId: userId }, {}, saveId, seen);
}

export const editUserAccess = (changes: MemberChanges, query: { userId?: string } = {}, seen?: string) =>
  post('/api/enterprise/edit-user-access', changes, query, undefined, seen);

/** Loads all colleagues whom a member can report to. */
export const getAllUsers = () => get('/user/getAllUsers', userIdParam());

export const getAllAdmins = () => get('/api/enterprise/get-all-admins', userIdParam());

export const getDesignations = () => get('/api/enterprise/get-designations', userIdParam());

export type Roles = { own: RoleRecord[]; /** Undefined when the standard roles could not be loaded. */ standard?: RoleRecord[] };

async function getOwnRoles() {
  const { userId } = userIdParam();
  return readAnswer(await get('/api/enterprise/get-roles', { userId, enterpriseId: userId, adminId: userId }), listInData<RoleRecord>);
}

const getStandardRoles = async () => readAnswer(await get('/api/enterprise/get-default-roles', userIdParam()), listInData<RoleRecord>);

export async function getRoles(): Promise<RequestResult<Roles>> {
  const own = await getOwnRoles();
  if (own.error) return own;
  const standard = await getStandardRoles();
  return { ...own, data: { own: own.data, standard: standard.data } };
}

type RoleFields = Pick<RoleRecord, 'roleName' | 'features' | 'isAddedInAllProjects'> & { description?: string };

export function addRole(role: RoleFields, saveId: string) {
  const { userId } = userIdParam();
  return post('/api/enterprise/add-role', { enterpriseId: userId, adminId: userId, ...role }, {}, saveId);
}

/**
 * Saves what the user has changed in a role. `read` is the role that the form had loaded: what colleagues have changed since
 * then stays. Standard roles and the firm's own roles have separate requests.
 */
export async function editRole(read: RoleRecord, edited: RoleFields) {
  const { _id: id, roleName: oldRoleName, roleType } = read;
  const isStandard = roleType === 'Pre-defined';
  // If somebody has deleted the role, go on with the old copy: the services refuse it with the reason.
  const load = async () => readAnswer(await (isStandard ? getStandardRoles() : getOwnRoles()), (roles) => roles.find(({ _id }) => _id === id) ?? read);
  return changeLatest(load, (stored, seen) => {
    const { roleName, description, isAddedInAllProjects } = mergeFields<RoleFields>(stored, read, edited);
    const features = mergeRights(stored.features, read.features, edited.features);
    const body = { roleName, description, isAddedInAllProjects, features, oldRoleName };
    return isStandard
      ? post('/api/enterprise/edit-default-role', body, { id }, undefined, seen)
      : post('/api/enterprise/edit-role', body, { id, enterpriseId: userIdParam().userId }, undefined, seen);
  });
}

export const deleteRole = (id: string) => post('/api/enterprise/edit-role', { isDeleted: true }, { id });

export const resetPassword = (userId: string, password: string) =>
  post('/api/enterprise/change-password-by-superAdmin', { userId, password });

export const changeOwnership = (tranfereeId: string) =>
  post('/user/changeOwnership', undefined, { transferorId: userIdParam().userId, tranfereeId });
