import { z } from 'zod';
import { passwordRules } from '../../src/domain/people/passwordRules.ts';
import type { Contact, DesignationRecord, RoleRecord, TeamMemberRecord } from '../../src/domain/people/types.ts';
import { isSameText } from '../../src/services/textFilter.ts';
import type { Caller } from '../access.ts';
import type { Stored } from '../database.ts';
import { beginHandover } from '../handover.ts';
import { email, id, ignored, isEmail, shortText, text } from '../schemas.ts';
import { type Call, checkSeen, checkSelf, refuse, requireRecord, route } from '../service.ts';
import { addColleague, inviteAgain } from './invitations.ts';
import { hasRight } from './rights.ts';
import { addRole, changeRole, checkRoleName, type Designation, fieldsFromRole, findRole, joinByRole, joinProjects, type Role, rolesOf } from './roles.ts';
import { endSessionsOf } from './sessions.ts';
import { findByEmail, fullNameOf, hashPassword, isActive, staffOf, type User, withFullName } from './users.ts';

type AnyCall = Call<unknown, unknown>;

const member = ({ database }: Caller, user: User & Stored): TeamMemberRecord => ({
  _id: user._id,
  firstName: user.firstName,
  lastName: user.lastName,
  fullName: user.fullName,
  email: user.email,
  phoneNumber: user.phoneNumber,
  countryCode: user.countryCode ?? '',
  dateOfBirth: user.dateOfBirth ?? '',
  designation: user.designation,
  reportTo: fullNameOf(database, user.reportTo ?? ''),
  roleName: user.roleName ?? '',
});

function colleagueOf(call: Caller, userId: string): User & Stored {
  const user = requireRecord<User>(call, 'users', userId);
  return user.isClient || user.isDeleted ? refuse(404, 'No such member') : user;
}

function checkOwner({ user }: Caller) {
  if (!user.isSuperAdmin) refuse(403, 'Only for the owner');
}

/** Returns a member whom the caller may change. Only the owner may change the owner. */
function reachMember(call: Caller, userId: string) {
  const user = colleagueOf(call, userId);
  if (user.isSuperAdmin) checkOwner(call);
  return user;
}

/** Refuses to let the owner leave while others work in the firm: it would have no owner. */
export function checkCanLeave(call: Caller, user: User & Stored) {
  const others = staffOf(call).filter(({ _id }) => _id !== user._id);
  if (user.isSuperAdmin && others.length > 0 && !others.some(({ isSuperAdmin }) => isSuperAdmin)) {
    refuse(409, 'Transfer the ownership first');
  }
}

const features = z.record(shortText, z.record(shortText, z.boolean()));

const role = z.object({ roleName: shortText.trim().min(1, 'is empty'), features: features.optional(), description: text.default(''), isAddedInAllProjects: z.boolean() });

const savedRole = role.extend({ oldRoleName: ignored });

const ROLE_GONE = 'This role is gone';

/** Returns a role, or undefined if a colleague has deleted it. */
const roleWith = ({ database, firm }: AnyCall, roleId: string) => rolesOf(database, firm).find(({ _id }) => _id === roleId);

function saveRole(call: AnyCall, roleId: string, { oldRoleName: _old, features, ...changes }: z.infer<typeof savedRole>) {
  const { database, firm } = call;
  const before = roleWith(call, roleId) ?? refuse(409, ROLE_GONE);
  if (before.makes === 'owner') refuse(403, 'The owner may do everything');
  checkSeen(call, before);
  checkRoleName(database, firm, changes.roleName, roleId);
  const passOn = beginHandover(call);
  changeRole(database, before, { ...changes, features: features ?? before.features });
  passOn();
}

const details = z.object({
  firstName: shortText,
  lastName: shortText,
  fullName: shortText,
  email: email.refine((typed) => typed === '' || isEmail(typed), 'is no e-mail address'),
  phoneNumber: shortText,
  countryCode: shortText,
  dateOfBirth: shortText,
  /** The id of a designation, and that of the colleague to whom the member reports. */
  designation: id,
  reportTo: id,
  roleName: shortText,
  rolesAssigned: features,
  canAssignLead: ignored,
  canExecute: ignored,
  haveAttendence: ignored,
  addedBy: ignored,
  adminId: ignored,
  enterpriseId: ignored,
});

/** Returns the fields to store for what the app has sent about a member. */
function fieldsToStore(call: AnyCall, sent: Partial<z.infer<typeof details>>, user?: User & Stored): Partial<User> {
  const { firstName, lastName, fullName, email, phoneNumber, countryCode, dateOfBirth, designation, reportTo } = sent;
  const taken = email === undefined ? undefined : findByEmail(call.database, email);
  if (taken && taken._id !== user?._id) {
    const isFormer = taken.firm === call.firm && !taken.isClient && taken.isDeactivated;
    refuse(409, isFormer ? `${taken.fullName} is archived with this address. Activate them instead` : 'This e-mail address is in use');
  }
  const kept = {
    firstName,
    lastName,
    fullName,
    email,
    phoneNumber,
    countryCode,
    dateOfBirth,
    designation: designation && requireRecord<Designation>(call, 'designations', designation).designationName,
    reportTo: reportTo && colleagueOf(call, reportTo)._id,
    ...roleFor(call, sent, user),
  };
  return Object.fromEntries(Object.entries(kept).filter(([, value]) => value !== undefined));
}

/**
 * Returns the role and rights to store for a member: those of the role that the app has sent, or the member's current ones.
 * Rights that the app has sent one by one replace them.
 */
function roleFor({ database, firm }: AnyCall, { roleName, rolesAssigned = {} }: Partial<z.infer<typeof details>>, user?: User) {
  const named = roleName === undefined ? undefined : (findRole(database, firm, roleName) ?? refuse(409, ROLE_GONE));
  if (user?.isSuperAdmin) return named && named.makes !== 'owner' ? refuse(409, 'Transfer the ownership first') : {};
  if (named?.makes === 'owner') refuse(409, 'Transfer the ownership instead');
  const given = named ? fieldsFromRole(named) : { rolesAssigned: user?.rolesAssigned ?? {} };
  const switched = Object.entries(rolesAssigned).map(([feature, flags]) => [feature, { ...given.rolesAssigned[feature], ...flags }]);
  return { ...given, rolesAssigned: { ...given.rolesAssigned, ...Object.fromEntries(switched) } };
}

/** Returns the role that a request names, as a list. It is empty if the request names none. */
const namedRole = ({ database, firm, body }: Call<unknown, { roleName?: string }>) =>
  [findRole(database, firm, body.roleName)].filter((role) => role !== undefined);

/** The app sends these ids of the caller; the services ignore them. */
const callerIds = z.object({ enterpriseId: ignored, adminId: ignored });

export const teamRoutes = [
  route('GET', '/user/get-all-members', {
    // Type 1 asks for the active members, 2 for archived ones. Without a type, the answer lists the people to chat with.
    query: z.object({ type: z.enum(['1', '2']).optional() }),
    run(call): { data: TeamMemberRecord[] | Contact[] | { message: string } } {
      const { database, firm, user, query } = call;
      if (!query.type) {
        return { data: staffOf(call).map(({ _id, fullName, email, imageUrl }) => ({ _id, fullName, email, imageUrl: imageUrl?.original ?? '' })) };
      }
      if (!hasRight(user, 'accessPanel.view')) return { data: { message: "you don't have permission" } };
      const archived = () => database.list<User>('users', firm).filter((one) => !one.isClient && one.isDeactivated && !one.isDeleted);
      return { data: (query.type === '2' ? archived() : staffOf(call)).map((one) => member(call, one)) };
    },
  }),

  route('GET', '/user/getAllUsers', {
    run: (call) => ({ data: staffOf(call).map(({ _id, fullName, email }) => ({ _id, fullName, email })) }),
  }),

  route('GET', '/api/enterprise/get-all-admins', {
    run: (call) => ({
      data: staffOf(call)
        .filter(({ isAdmin, isSuperAdmin }) => isAdmin || isSuperAdmin)
        .map(({ _id, fullName }) => ({ _id, fullName })),
    }),
  }),

  route('POST', '/api/enterprise/edit-member', {
    right: 'accessPanel.edit',
    body: z.object({ userId: id, isDeactivated: z.boolean(), isDeleted: z.boolean() }),
    run(call) {
      const { userId, ...state } = call.body;
      // The member is removed already: the app has repeated the request after a lost answer.
      if (state.isDeleted && requireRecord<User>(call, 'users', userId).isDeleted) return;
      const user = reachMember(call, userId);
      const passOn = beginHandover(call);
      if (!isActive({ ...user, ...state })) {
        // Nobody could restore an owner who has archived themselves. To close their own account, users send
        // `edit-user-details`.
        if (userId === call.user._id) refuse(409, 'You can’t archive yourself');
        endSessionsOf({ ...call, sessionId: undefined }, user);
      }
      call.database.change<User>('users', userId, state);
      joinByRole(call.database, user);
      passOn();
    },
  }),

  route('POST', '/api/enterprise/add-team-member', {
    right: 'accessPanel.edit',
    once: true,
    body: details.partial().extend({ email: details.shape.email, fullName: shortText.trim().min(1), roleName: shortText, isAddedInAllProjects: z.boolean().default(false) }),
    run(call) {
      const kept = fieldsToStore(call, call.body);
      checkSeen(call, ...namedRole(call));
      const names = withFullName({ fullName: '', firstName: '', lastName: '' }, kept);
      const { _id } = addColleague(call, { designation: '', ...kept, ...names } as Parameters<typeof addColleague>[1]);
      if (call.body.isAddedInAllProjects) joinProjects(call.database, call.firm, [_id]);
    },
  }),

  route('POST', '/api/enterprise/edit-user-access', {
    right: 'accessPanel.edit',
    body: details.partial().extend({ teamMemberId: id, rolesAssigned: features }),
    run(call) {
      const { database } = call;
      const user = reachMember(call, call.body.teamMemberId);
      const fields = fieldsToStore(call, call.body, user);
      checkSeen(call, user, ...namedRole(call));
      const passOn = beginHandover(call);
      const changed = database.change<User>('users', user._id, withFullName(user, fields));
      joinByRole(database, user);
      passOn();
      if (changed.tempPassword && !isSameText(changed.email, user.email)) inviteAgain(call, changed);
    },
  }),

  route('POST', '/api/enterprise/change-password-by-superAdmin', {
    body: z.object({ userId: id, password: z.string().min(1, 'is empty').max(200) }),
    run(call) {
      checkOwner(call);
      const user = colleagueOf(call, call.body.userId);
      const broken = passwordRules.filter(({ holds }) => !holds(call.body.password));
      if (broken.length > 0) refuse(409, `The password must contain: ${broken.map(({ text }) => text).join(' ')}`);
      call.database.change<User>('users', user._id, { password: hashPassword(call.body.password), tempPassword: undefined });
      endSessionsOf(call, user);
    },
  }),

  route('POST', '/user/changeOwnership', {
    query: z.object({ transferorId: id, tranfereeId: id }),
    run(call) {
      const { database, firm, user, query } = call;
      checkSelf(call, query.transferorId);
      const heir = colleagueOf(call, query.tranfereeId);
      // There is nothing to do if the owner chose themselves, or if the app has repeated the request after a lost answer.
      if (heir.isSuperAdmin) return;
      checkOwner(call);
      if (!isActive(heir)) refuse(409, 'This member is archived');
      // The heir's address may be wrong or missing. Once they own the firm, nobody else can correct it, or take the firm back.
      if (heir.tempPassword || !heir.email) refuse(409, `${heir.fullName} has to sign in and choose a password first`);
      const passOn = beginHandover(call);
      const roles = rolesOf(database, firm);
      const given = (makes: Role['makes']) => fieldsFromRole(roles.find((role) => role.makes === makes)!);
      database.change<User>('users', heir._id, { ...given('owner'), isSuperAdmin: true });
      database.change<User>('users', user._id, { ...given('admin'), rolesAssigned: given('owner').rolesAssigned, isSuperAdmin: false });
      joinByRole(database, user);
      passOn();
    },
  }),

  route('GET', '/api/enterprise/get-roles', {
    right: 'accessPanel.view',
    query: callerIds,
    run: ({ database, firm }): { data: RoleRecord[] } => ({ data: rolesOf(database, firm).filter(({ roleType }) => !roleType) }),
  }),

  route('GET', '/api/enterprise/get-default-roles', {
    right: 'accessPanel.view',
    run: ({ database, firm }): { data: RoleRecord[] } => ({ data: rolesOf(database, firm).filter(({ roleType }) => roleType) }),
  }),

  route('GET', '/api/enterprise/get-designations', {
    right: 'accessPanel.view',
    run: ({ database, firm }): { data: DesignationRecord[] } => ({ data: database.list<Designation>('designations', firm) }),
  }),

  route('POST', '/api/enterprise/add-role', {
    right: 'accessPanel.edit',
    once: true,
    body: role.extend(callerIds.shape),
    run(call) {
      const { database, firm, user } = call;
      const { enterpriseId: _firm, adminId: _user, ...made } = call.body;
      checkRoleName(database, firm, made.roleName);
      const passOn = beginHandover(call);
      addRole(database, firm, { ...made, features: made.features ?? {}, haveAttendence: true, adminId: user._id });
      passOn();
    },
  }),

  route('POST', '/api/enterprise/edit-role', {
    right: 'accessPanel.edit',
    query: z.object({ id, enterpriseId: ignored }),
    body: z.union([z.object({ isDeleted: z.literal(true) }), savedRole]),
    run(call) {
      const { database, query, body } = call;
      const known = roleWith(call, query.id);
      if (known?.roleType) refuse(403, 'This is a standard role');
      if (!('isDeleted' in body)) saveRole(call, query.id, body);
      else if (known) database.remove('roles', known._id);
    },
  }),

  route('POST', '/api/enterprise/edit-default-role', {
    right: 'accessPanel.edit',
    query: z.object({ id }),
    body: savedRole,
    run: (call) => saveRole(call, call.query.id, call.body),
  }),
];
