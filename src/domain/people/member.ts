import { isValidEmail, storedPhone } from '@/services/inputChecks';
import { isSameText } from '@/services/textFilter';
import type { DesignationRecord, RoleRecord, TeamMemberRecord } from './types';

type Person = { _id: string; fullName: string };

/** State of the form for a member. */
export type MemberDraft = {
  /** The stored fields with the user's edits. A new member has no email until the user types one. */
  user: Partial<TeamMemberRecord>;
  designation?: Pick<DesignationRecord, '_id'>;
  manager?: Pick<Person, '_id'>;
  role?: Pick<RoleRecord, 'roleName' | 'features'>;
};

/** Returns a member with the phone number as the form shows it: older ones can contain blanks, which `findFault` refuses. */
export const withStoredPhone = <Member extends Partial<TeamMemberRecord>>(member: Member): Member => ({
  ...member,
  phoneNumber: storedPhone(member.phoneNumber),
});

/** Finds the row with this name. Ignores case and surrounding blanks, which can differ between lists. */
export const findNamed = <Row>(rows: Row[] | undefined, nameOf: (row: Row) => string, name = '') =>
  name.trim() === '' ? undefined : rows?.find((row) => isSameText(nameOf(row), name));

/** Returns whether a member can be saved with this e-mail address. An emptied one is allowed, a new member needs one. */
export const hasUsableEmail = ({ email }: MemberDraft['user']) => email === '' || isValidEmail(email ?? '');

export const hasUsablePhone = ({ phoneNumber = '' }: MemberDraft['user']) => /^\d{10}$/.test(phoneNumber);

/** Returns the first problem that keeps the member from being saved, as text for the user. */
export function findFault({ user, designation, manager, role }: MemberDraft, isNew: boolean): string | undefined {
  const { firstName, lastName, phoneNumber } = user;
  if (!firstName || !lastName || !phoneNumber || !manager) return isNew ? 'Enter valid details ' : 'Enter Valid Details ';
  if (!designation) return 'You have not selected any designation for the user ';
  if (!hasUsableEmail(user)) return isNew ? 'Enter valid email address ' : 'Enter Valid Enail Address ';
  if (!hasUsablePhone(user)) return isNew ? 'Enter valid phone number ' : 'Enter Valid Phone Number ';
  if (!role?.features) return 'You have not selected any role for the user';
  return undefined;
}

/** Returns the fields to send for a complete form, for a new member as for an existing one. */
export function fieldsOf({ user, designation, manager, role }: MemberDraft) {
  const { firstName = '', lastName = '', phoneNumber = '', dateOfBirth = '' } = user;
  return {
    canAssignLead: false,
    haveAttendence: false,
    firstName,
    lastName,
    fullName: `${firstName} ${lastName}`,
    phoneNumber,
    dateOfBirth,
    designation: designation?._id ?? '',
    reportTo: manager?._id ?? '',
    roleName: role?.roleName ?? '',
    rolesAssigned: role?.features ?? {},
  };
}
