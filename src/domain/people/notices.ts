import { companyReceivers, groupOf, type Notice, notificationServiceFunction } from '@/services/notifications';
import { formatDate } from '@/services/dates';
import type { RoleRecord, TeamMemberRecord } from './types';

const featureName = 'Team Management';

type Person = Pick<TeamMemberRecord, '_id' | 'fullName' | 'email'>;

const tell = (action: string, people: Partial<Person>[], notice: Pick<Notice, 'texts' | 'personal'>) =>
  notificationServiceFunction({ featureName, action, to: { ...companyReceivers, reciever: groupOf(people) }, ...notice });

const firm = (company: string) => ({ systemName: company, company, companyName: company });

export const notifyMemberArchived = (member: Person) =>
  tell('Archive Member', [member], {
    texts({ me: { fullName }, recipients: { companyName } }) {
      const values = { ...firm(companyName), Sender: fullName, User1: fullName, User2: member.fullName };
      return { body: values, bell: values, push: values };
    },
  });

type Member = Pick<TeamMemberRecord, 'fullName' | 'email' | 'roleName'>;

const aboutMember =
  (member: Member, isNew: boolean): Notice['texts'] =>
  ({ me: { fullName }, recipients: { companyName } }) => {
    const values = { ...firm(companyName), Sender: fullName, newUserName: member.fullName, emailAddress: member.email, Role: member.roleName };
    const notice = { ...values, username: member.fullName };
    return { subject: { ...values, username: fullName }, body: isNew ? { ...values, username: fullName } : notice, bell: notice, push: notice };
  };

// `tell` gets the member's e-mail address but no user id: the member gets a mail, and no notification in the app.
export const notifyMemberAdded = (member: Member) =>
  tell('Add New User', [{ email: member.email }], { texts: aboutMember(member, true), personal: 'Receiver' });

export const notifyMemberEdited = (member: Member) => tell('Edit Member', [{ email: member.email }], { texts: aboutMember(member, false) });

type Role = Pick<RoleRecord, 'roleName'> & { /** The full name of the role's creator. */ fullName?: string };

const aboutRole =
  ({ roleName, fullName: maker }: Role, Date?: string): Notice['texts'] =>
  ({ me: { fullName = '' }, recipients: { companyName } }) => {
    const common = { ...firm(companyName), Sender: fullName, Role: roleName, roleName };
    // The template asks for a person's name and address. A role has no address, and a standard role has no creator.
    const named = { newUserName: maker, emailAddress: '' };
    const told = { ...common, "person'sName": fullName, ...(Date && { Date }) };
    return {
      subject: { ...common, ...named, username: fullName },
      body: { ...told, newUserName: maker, username: fullName },
      bell: { ...told, emailAddress: '', username: maker || fullName },
      push: { ...told, ...named, username: maker || fullName },
    };
  };

/** Returns the members with a role. Members refer to their role by its exact name. */
const membersWithRole = (members: TeamMemberRecord[], name: string) => members.filter(({ roleName }) => roleName === name);

export const notifyRoleAdded = (role: Role) => tell('Add, Save', [], { texts: aboutRole(role), personal: 'Recipient' });

/** `role.roleName` is the name from before the edit, which `members` still have. */
export const notifyRoleEdited = (role: Role, members: TeamMemberRecord[]) =>
  tell('Edit Role', membersWithRole(members, role.roleName), { texts: aboutRole(role) });

export const notifyRoleDeleted = (role: Role, members: TeamMemberRecord[]) =>
  tell('Delete Role', membersWithRole(members, role.roleName), {
    texts: aboutRole(role, formatDate(new Date(), 'Do MMMM YYYY')),
    personal: 'Recipient',
  });
