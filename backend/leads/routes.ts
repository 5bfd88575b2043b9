import { isDeepStrictEqual } from 'node:util';
import { z } from 'zod';
import type { LeadCounts } from '../../src/domain/dashboard/types.ts';
import type { EmailTemplate, LeadRecord, LeadUpdate } from '../../src/domain/leads/types.ts';
import { escapeHtml } from '../../src/services/html.ts';
import { checkAssignee, pickFields } from '../access.ts';
import type { Stored } from '../database.ts';
import { checkRight, hasRight } from '../people/rights.ts';
import { activeUsers, isActive, type User } from '../people/users.ts';
import { email, id, ignored, isEmail, list, moment, shortText, text } from '../schemas.ts';
import { type Call, checkSeen, checkSelf, refuse, requireRecord, route } from '../service.ts';
import { leadAnswers, leadWith, undeletedLeads } from './leads.ts';
import type { Lead, LeadMailTemplate, SourceName } from './records.ts';
import { sourcesOf } from './sources.ts';

const number = z.coerce.number<number>();
const pageNo = number.int().min(0);
const none = new Set<unknown>(['', undefined]);

/** What the picker for a new project shows of a lead, and what the project's form takes over. */
const pickerFields = [
  '_id', 'name', 'clientName', 'projectId', 'firstName', 'lastName', 'email', 'phoneNumber', 'address', 'city', 'pinCode', 'budget',
] as const;

/** The values of the `type` filter that aren't a lead's status. */
const UNASSIGNED = 8;
const WON = 9;

const outcome = z.literal([2, 3, 5, 6, 10]);
const call = z.object({
  isEmailSend: z.literal(false),
  callLeadStatus: outcome,
  updateDate: shortText,
  updateTime: shortText,
  text: text.optional(),
});
const comment = z.object({ createdDate: moment, isComment: z.literal(true), text: text.min(1), senderId: id });
/** The history of a lead. The app sends all its entries back as it got them, with the new ones at the end. */
const history = list(z.union([comment, call.extend({ createdDate: moment.optional() })]), 5000);

const details = {
  firstName: shortText.trim(),
  lastName: shortText.trim(),
  phoneNumber: shortText,
  address: shortText,
  city: shortText,
  pinCode: shortText,
  budget: shortText,
  area: shortText,
  leadSource: shortText,
  sourceName: shortText,
  requirements: shortText,
  message: text,
  possessionStatus: shortText,
};

type AnyCall = Call<unknown, unknown>;

function ownLead(caller: AnyCall, leadId: string): Lead & Stored {
  const lead = requireRecord<Lead>(caller, 'leads', leadId);
  return lead.isDeleted ? refuse(404, 'No such lead') : lead;
}

/** The app recognises this `responseType` and tells the user. */
const refuseDuplicateEmail = () => refuse(409, 'Another lead has this e-mail address', { responseType: 'ALREADY_EXIST' });

/** Returns a mail's HTML for the plain text that the user wrote to a lead. */
const mailHtml = (written: string) => `<p>${escapeHtml(written.trim()).replaceAll(/\r?\n/g, '<br>\n')}</p>`;

export const leadRoutes = [
  route('GET', '/user/newLeadCount', {
    right: 'crm.view',
    run(caller) {
      const leads = undeletedLeads(caller);
      const count = (status: number) => leads.filter(({ leadStatus }) => leadStatus === status).length;
      const data: LeadCounts = {
        totalCount: leads.length,
        followUpLeadsCount: count(2),
        interestedLeadsCount: count(3),
        notInterestedLeadsCount: count(5),
        noResponseLeadsCount: count(6),
      };
      return { data };
    },
  }),

  /**
   * If the app sends `flag`, lists the leads that have a project, the oldest first. Otherwise lists all leads on the first page,
   * the newest first, because the app never asks for a second one. It loads them each time the picker opens, so they are short.
   */
  route('GET', '/user/newleads', {
    right: 'crm.view',
    query: z.object({ pageNo, flag: z.literal('1').optional(), filter: ignored, state: ignored }),
    run(caller): { data: LeadRecord[] | { data: LeadRecord[] } } {
      const { flag, pageNo: page } = caller.query;
      const leads = undeletedLeads(caller);
      // The app sends `flag` for the pickers in its forms, in which users choose a project by its lead.
      if (flag !== undefined) {
        const won = leadAnswers(caller, leads.reverse().filter(({ projectId }) => projectId));
        return { data: won.filter(({ projectId }) => projectId).map((lead) => pickFields(lead, ['_id', 'name', 'clientName', 'projectId'])) };
      }
      return { data: { data: page > 0 ? [] : leadAnswers(caller, leads).map((lead) => pickFields(lead, pickerFields)) } };
    },
  }),

  /** Lists all leads of a kind on the first page, because the app never asks for a second one. */
  route('GET', '/user/newLeadsData', {
    right: 'crm.view',
    query: z.object({ pageNo, type: number.pipe(z.literal([1, 2, 3, 4, 5, 6, 7, UNASSIGNED, WON, 10])).optional() }),
    run(caller): { data: { data: LeadRecord[] } } {
      const { type, pageNo: page } = caller.query;
      if (page > 0) return { data: { data: [] } };
      // Open leads of a colleague who has left count as unassigned: others look there for leads to assign.
      const isUnassigned = ({ assignedTo, isProjectCreated }: LeadRecord) => {
        const member = assignedTo && caller.database.get<User>('users', assignedTo._id);
        return !member || (!isProjectCreated && !isActive(member));
      };
      const isOfKind = (lead: LeadRecord) => {
        if (type === UNASSIGNED) return isUnassigned(lead);
        return type === WON ? lead.isProjectCreated : type === undefined || lead.leadStatus === type;
      };
      return { data: { data: leadAnswers(caller, undeletedLeads(caller)).filter(isOfKind) } };
    },
  }),

  route('GET', '/user/get-specific-leads', {
    right: 'crm.view',
    query: z.object({ _id: id }),
    run: (caller) => ({ data: leadAnswers(caller, [ownLead(caller, caller.query._id)])[0] }),
  }),

  route('POST', '/user/addEditLead', {
    once: true,
    right: 'crm.canAddLead',
    body: z.object({
      ...z.object(details).partial().shape,
      firstName: details.firstName.min(1),
      lastName: details.lastName.min(1),
      email: email.refine(isEmail, 'is no e-mail address'),
      assignedTo: id.optional(),
    }),
    run(caller) {
      const { database, firm, body } = caller;
      if (body.assignedTo) {
        checkRight(caller, 'crm.canAssign');
        checkAssignee(caller, body.assignedTo);
      }
      if (leadWith(caller, body.email)) refuseDuplicateEmail();
      database.add<Lead>('leads', firm, { ...body, name: `${body.firstName} ${body.lastName}`, leadStatus: 1, leadUpdates: [] });
    },
  }),

  /**
   * Changes only the fields that were sent. Everybody who sees leads may add calls and comments, but changing a lead's
   * contact details takes a right of its own.
   */
  route('POST', '/user/edit-lead', {
    right: 'crm.view',
    query: z.object({ id }),
    body: z
      .object({
        ...details,
        email,
        assignedTo: id,
        clouserMonth: z.enum(['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']),
        reasonForNotInterested: shortText,
        leadUpdates: history,
        isDeleted: z.literal(true),
        deletedBy: ignored,
      })
      .partial(),
    run(caller) {
      const { database, user, query, body } = caller;
      const { deletedBy: _deletedBy, email: sentEmail, ...changes } = body;
      if (changes.isDeleted) checkRight(caller, 'crm.canAssign');
      // The lead is deleted already: the app has repeated the request after a lost answer.
      if (changes.isDeleted && requireRecord<Lead>(caller, 'leads', query.id).isDeleted) return;
      const lead = ownLead(caller, query.id);
      // A colleague may have created the project since the user opened the lead. Its first list of files opens from the lead.
      if (changes.isDeleted && leadAnswers(caller, [lead])[0].isProjectCreated) refuse(409, 'This lead has a project, so it can’t be deleted');
      if (Object.keys(details).some((field) => field in changes)) checkRight(caller, 'crm.edit');
      if (sentEmail !== undefined && sentEmail !== lead.email) refuse(400, 'email: stays as it is');
      // The apps of users who may not assign leads send the current value back.
      const isSameMember = changes.assignedTo === lead.assignedTo || (none.has(changes.assignedTo) && none.has(lead.assignedTo));
      if (changes.assignedTo !== undefined && !isSameMember) {
        checkRight(caller, 'crm.canAssign');
        if (changes.assignedTo) checkAssignee(caller, changes.assignedTo);
      }
      if (changes.leadUpdates) {
        const known = lead.leadUpdates ?? [];
        // The sent list replaces the history, so it has to contain what colleagues have added since the app loaded it.
        if (!isDeepStrictEqual(changes.leadUpdates.slice(0, known.length), known)) refuse(409, 'The history has changed meanwhile');
        const added = changes.leadUpdates.slice(known.length);
        if (!added.every((entry) => 'senderId' in entry && entry.senderId === user._id)) refuse(400, 'leadUpdates: only own comments can be added');
      }
      const { firstName = lead.firstName ?? '', lastName = lead.lastName ?? '' } = changes;
      const isNamed = changes.firstName !== undefined || changes.lastName !== undefined;
      database.change<Lead>('leads', lead._id, {
        ...changes,
        ...(isNamed && { name: `${firstName} ${lastName}`.trim() }),
        ...(changes.isDeleted && { deletedBy: user._id }),
      });
    },
  }),

  route('POST', '/user/newleadActions', {
    once: true,
    right: 'crm.view',
    body: z.object({
      leadId: id,
      leadStatus: z.literal([2, 3, 4, 5, 6, 7, 10]),
      leadUpdates: z.array(call).length(1),
    }),
    run(caller) {
      const { database, body } = caller;
      const lead = ownLead(caller, body.leadId);
      checkSeen(caller, lead);
      const createdDate = new Date().toISOString();
      const [{ callLeadStatus }] = body.leadUpdates;
      // If the sent status differs from the outcome of the call, the form has only sent back the status that it had loaded.
      // Keep the stored status then, because a colleague may have changed it since. A new lead always gets the outcome as
      // its status.
      const isKept = lead.leadStatus !== 1 && callLeadStatus !== body.leadStatus;
      database.change<Lead>('leads', lead._id, {
        leadStatus: isKept ? lead.leadStatus : callLeadStatus,
        leadUpdates: [...(lead.leadUpdates ?? []), ...body.leadUpdates.map((entry): LeadUpdate => ({ ...entry, createdDate }))],
      });
    },
  }),

  route('POST', '/user/assign-multiple-leads', {
    right: 'crm.canAssign',
    body: z.object({ leadIds: list(id), assignedTo: id.min(1) }),
    run(caller) {
      const { leadIds, assignedTo } = caller.body;
      checkAssignee(caller, assignedTo);
      for (const leadId of leadIds) caller.database.change<Lead>('leads', ownLead(caller, leadId)._id, { assignedTo });
    },
  }),

  // Open to all staff: some users may add leads without seeing any.
  route('GET', '/user/get-lead-source', {
    run: ({ database, firm }) => ({ data: sourcesOf(database, firm) }),
  }),

  route('GET', '/user/get-source-name', {
    run: ({ database, firm }) => ({ data: database.list<SourceName>('leadSourceNames', firm).map(({ _id, sourceName }) => ({ _id, sourceName })) }),
  }),

  route('GET', '/user/get-lead-assign-access-users', {
    run: ({ database, firm }) => ({
      data: activeUsers(database, firm)
        .filter((user) => hasRight(user, 'crm.canAssign'))
        .map(({ _id, email: to }) => ({ _id, email: to })),
    }),
  }),

  route('GET', '/api/get-all-emailTemplate', {
    right: 'crm.view',
    query: z.object({ type: number.pipe(z.literal([1, 4, 5])), userId: id }),
    run(caller): { data: EmailTemplate[] } {
      checkSelf(caller, caller.query.userId);
      const templates = caller.database.list<LeadMailTemplate>('leadMails', caller.firm).filter(({ type }) => type === caller.query.type);
      return { data: templates.map(({ _id, name, subject, text: body }) => ({ _id, name, subject, text: body })) };
    },
  }),

  route('POST', '/user/lead-email', {
    once: true,
    right: 'crm.view',
    body: z.object({
      emailBody: text.refine((typed) => typed.trim() !== '', 'is empty'),
      subject: shortText.trim().min(1),
      to: z.union([email, list(email, 20)]).transform((to) => [to].flat()),
      attachments: z.array(z.never()).max(0).default([]),
    }),
    run(caller) {
      const { user, mail, body } = caller;
      if (!body.to.length || !body.to.every(isEmail)) refuse(400, 'to: is no e-mail address');
      mail({ to: body.to, subject: body.subject, html: mailHtml(body.emailBody), replyTo: user.email });
    },
  }),
];
