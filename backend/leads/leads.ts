import type { LeadRecord } from '../../src/domain/leads/types.ts';
import { getQuotationStatus } from '../../src/domain/quotations/status.ts';
import { isSameText } from '../../src/services/textFilter.ts';
import { type Caller, undeletedProjects } from '../access.ts';
import type { Stored } from '../database.ts';
import { contact, type User } from '../people/users.ts';
import { pricedQuotations } from '../quotations/amounts.ts';
import { offersAmong } from '../quotations/quotations.ts';
import type { Quotation } from '../quotations/records.ts';
import type { Lead } from './records.ts';

/** Returns the firm's leads, the newest first. Leaves out deleted ones. */
export const undeletedLeads = ({ database, firm }: Caller): (Lead & Stored)[] =>
  database
    .list<Lead>('leads', firm)
    .filter(({ isDeleted }) => !isDeleted)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

export const leadWith = (caller: Caller, email: string) => undeletedLeads(caller).find((lead) => isSameText(lead.email ?? '', email));

const SENT = ['Sent to client', 'Part Approved', 'Approved for Execution'];

/**
 * Returns leads as the app reads them: with the colleague in charge, the project that was created for the lead, and its
 * quotations.
 */
export function leadAnswers(caller: Caller, leads: (Lead & Stored)[]): LeadRecord[] {
  const { database, firm } = caller;
  const projects = new Set(undeletedProjects(caller).map(({ _id }) => _id));
  const won = new Set(leads.flatMap(({ projectId }) => (projectId && projects.has(projectId) ? projectId : [])));
  const versions = won.size > 0 ? database.list<Quotation>('quotations', firm).filter(({ projectId }) => won.has(projectId)) : [];
  const offers = Map.groupBy(pricedQuotations(caller, offersAmong(versions)), ({ projectId }) => projectId);
  return leads.map(({ firm: _firm, isDeleted: _isDeleted, deletedBy: _deletedBy, assignedTo, projectId = '', ...lead }): LeadRecord => {
    const member = assignedTo ? database.get<User>('users', assignedTo) : undefined;
    const isProjectCreated = won.has(projectId);
    const quotations = offers.get(isProjectCreated ? projectId : '') ?? [];
    return {
      ...lead,
      clientName: lead.name,
      ...(member && ({ assignedTo: contact(member) } satisfies Partial<LeadRecord>)),
      isProjectCreated,
      projectId: isProjectCreated ? projectId : '',
      isQuotationSent: quotations.some((quotation) => SENT.includes(getQuotationStatus(quotation) ?? '')),
      quotations: quotations.map(({ total }) => ({ total })),
    };
  });
}

/**
 * Marks the lead with this e-mail address as won. Called when a project is created for a client, or the client's address is
 * corrected. A lead that was won by the wrong address is open again.
 */
export function winLead(caller: Caller, email: string, projectId: string) {
  const lead = leadWith(caller, email);
  if (!lead || leadAnswers(caller, [lead])[0].isProjectCreated) return;
  const before = undeletedLeads(caller).find((one) => one.projectId === projectId);
  if (before) caller.database.change<Lead>('leads', before._id, { projectId: '' });
  caller.database.change<Lead>('leads', lead._id, { projectId });
}
