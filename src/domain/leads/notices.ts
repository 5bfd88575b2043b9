import { formatDate } from '@/services/dates';
import { companyReceivers, type Group, groupOf, notificationServiceFunction } from '@/services/notifications';
import type { Values } from '@/services/notifications/texts';
import { getAssigners } from './requests';
import type { LeadFields, LeadRecord, LeadStatus } from './types';

type Person = { _id: string; email?: string };

const nobody: Group = {};

type LeadNotice = { reciever?: Group; values: Values; /** The names of values that are not filled into a subject. */ notInSubject?: string[] };

const notify = (action: string, { reciever = nobody, values, notInSubject = [] }: LeadNotice) =>
  notificationServiceFunction({
    featureName: 'LMS',
    action,
    to: { ...companyReceivers, reciever },
    texts({ me: { fullName }, recipients: { companyName } }) {
      const all: Values = { leadCompany: companyName, companyName, leadOwnerName: fullName, Sender: fullName, username: fullName, ...values };
      const subject = Object.fromEntries(Object.entries(all).filter(([name]) => !notInSubject.includes(name)));
      return { subject, body: all, bell: all, push: all };
    },
  });

type Saved = Partial<LeadFields>;

/** `assignee` is the person whom the user has just picked in the form. */
export function notifyLeadSaved(action: 'Add Lead' | 'Edit Lead', lead: Saved, assignee?: { memberName: string; email?: string }) {
  const leadName = `${lead.firstName} ${lead.lastName}`;
  const assigners = action === 'Add Lead' && !lead.assignedTo ? getAssigners() : undefined;
  return notify(action, {
    values: {
      clientName: leadName,
      leadName,
      leadEmail: lead.email,
      leadPhone: lead.phoneNumber || '-',
      leadSource: lead.leadSource || '-',
      SalesRep: assignee?.memberName ?? '',
    },
    notInSubject: ['username', 'leadEmail', 'leadPhone', 'leadSource', 'SalesRep'],
    reciever: {
      ids: async () => (assigners ? (await assigners).map(({ _id }) => _id) : lead.assignedTo ? [lead.assignedTo] : []),
      emails: async () => (assigners ? await assigners : assignee ? [assignee] : []).flatMap(({ email }) => email || []),
    },
  });
}

type Named = Pick<LeadRecord, 'name'>;

export const notifyLeadAssigned = ({ name: leadName }: Named, member: Person & { name: string }) =>
  notify('Assign Lead To', {
    values: { leadName, Receiver: member.name, salesRep: member.name, dateAdded: formatDate(new Date(), 'Do MMMM YYYY') },
    reciever: groupOf([member]),
  });

export const notifyLeadDeleted = ({ name: leadName }: Named) =>
  notify('Delete Lead', { values: { leadName, Receiver: '', salesRep: '', dateAdded: formatDate(new Date(), 'Do MMMM YYYY') } });

const results: Partial<Record<LeadStatus, string>> = {
  2: 'Follow Up -> Follow Up',
  3: 'Follow Up -> Interested',
  5: 'Follow Up -> Not Interested',
};

export const notifyLeadCalled = ({ name: leadName }: Named, status: LeadStatus) =>
  notify(results[status] ?? '', { values: { leadName } });

export const notifyLeadMailed = ({ name: leadName, assignedTo }: Pick<LeadRecord, 'name' | 'assignedTo'>, Status: string) =>
  notify('Send Email', { values: { leadName, Status }, notInSubject: ['companyName'], reciever: assignedTo ? groupOf([assignedTo]) : nobody });
