import type { SignedInUser } from '@/store/userInfo/types';
import type { ProjectRecipients, UserSummary } from './lookups';
import type { ReceiverFlag } from './types';

/** The people and names that are known when a notice is sent. */
export type NoticeContext = {
  /** The signed-in user, whose action the notice is about. */
  me: SignedInUser;
  recipients: ProjectRecipients;
  /** The main receiver. Without one its texts are empty. */
  receiver: UserSummary & { _id: string };
  /** Returns the e-mail addresses of everybody in the company. */
  teamEmails: () => Promise<string[]>;
};

type People = (known: NoticeContext) => string[] | Promise<string[]>;

/** People who receive a notice. Bell and push notifications go to user ids, mails to e-mail addresses. */
export type Group = { ids?: People; emails?: People };

/** The people whom each flag of a template adds, in this order. A flag that is missing here adds nobody. */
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

/** Returns a group of the given people. Those without an id get only mails, those without an address get no mail. */
export const groupOf = (people: { _id?: string; email?: string }[]): Group => ({
  ids: () => people.flatMap(({ _id }) => _id || []),
  emails: () => people.flatMap(({ email }) => email || []),
});

/** The receivers of most notices about one item. `{ ...itemReceivers, reciever: … }` replaces one group and keeps the order. */
export const itemReceivers: Groups = {
  reciever: mainReceiver,
  sender,
  admin: admins,
  superAdmin: superAdmins,
  projectAdmin,
  client,
};

/** The receivers of most company-wide notices. Each notice sets `reciever` and `otherReceivers` itself. */
export const companyReceivers: Groups = {
  admin: admins,
  superAdmin: superAdmins,
  otherReceivers: {},
  sender,
  reciever: {},
  projectAdmin,
  client,
};
