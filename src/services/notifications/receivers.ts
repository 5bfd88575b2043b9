import type { SignedInUser } from '@/store/userInfo/types';
import type { ProjectRecipients, UserSummary } from './lookups';
import type { ReceiverFlag } from './types';

/** Who and what is known when a notice goes out. */
export type Known = {
  /** The signed-in user, whose action it tells of. */
  me: SignedInUser;
  recipients: ProjectRecipients;
  /** The main receiver; empty texts without one. */
  receiver: UserSummary & { _id: string };
  /** The addresses of everybody in the company. */
  teamEmails: () => Promise<string[]>;
};

type People = (known: Known) => string[] | Promise<string[]>;

/** Bells and pushes go to ids, mails to addresses. */
export type Group = { ids?: People; emails?: People };

/** Whom each flag of a template adds, in this order. A flag that isn't here adds nobody. */
export type Groups = Partial<Record<ReceiverFlag, Group>>;

export const mainReceiver: Group = { ids: ({ receiver }) => [receiver._id], emails: ({ receiver }) => [receiver.email] };
export const sender: Group = { ids: ({ me }) => [me._id], emails: ({ me }) => [me.email ?? ''] };
export const admins: Group = {
  ids: ({ recipients }) => recipients.adminIds,
  emails: ({ recipients }) => recipients.adminEmails,
};
export const superAdmins: Group = {
  ids: ({ recipients }) => recipients.superAdminIds,
  emails: ({ recipients }) => recipients.superAdminEmails,
};
export const projectAdmin: Group = {
  ids: ({ recipients }) => [recipients.projectAdmin],
  emails: ({ recipients }) => [recipients.projectAdminEmail],
};
export const client: Group = { emails: ({ recipients }) => [recipients.clientEmail] };
/** The main receiver and everybody in the company. */
export const mainReceiverAndTeam: Group = {
  ids: ({ receiver, recipients }) => [receiver._id, ...recipients.teamIds],
  emails: async ({ receiver, teamEmails }) => [receiver.email, ...(await teamEmails())],
};

/** Those of them who have an id, and those who have an address. */
export const these = (people: { _id?: string; email?: string }[]): Group => ({
  ids: () => people.flatMap(({ _id }) => _id || []),
  emails: () => people.flatMap(({ email }) => email || []),
});

/** What most notices about one item use. `{ ...itemReceivers, reciever: … }` keeps the order. */
export const itemReceivers: Groups = {
  reciever: mainReceiver,
  sender,
  admin: admins,
  superAdmin: superAdmins,
  projectAdmin,
  client,
};

/** What most company-wide notices use; `reciever` and `otherReceivers` are for the notice to name. */
export const companyReceivers: Groups = {
  admin: admins,
  superAdmin: superAdmins,
  otherReceivers: {},
  sender,
  reciever: {},
  projectAdmin,
  client,
};
