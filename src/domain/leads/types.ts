import type { Amount } from '../money/decimal.ts';

/** 1 new, 2 follow up, 3 interested, 4 sign up, 5 not interested, 6 no response, 7 meeting scheduled, 10 inactive. */
export type LeadStatus = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 10;

/** The possible outcomes of a call, with the numbers of the lead's statuses. */
export type CallOutcome = 2 | 3 | 5 | 6 | 10;

/** A call as the form sends it. */
export type CallEntry = {
  isEmailSend: false;
  callLeadStatus: CallOutcome;
  /** The day of the follow-up, such as "2024-3-7". */
  updateDate: string;
  /** The time of the follow-up, in the device's own format, such as "3:45:12 PM". */
  updateTime: string;
  /** The user's notes on what was said. */
  text?: string;
};

export type CommentEntry = { createdDate: string; isComment: true; text: string; senderId: string };

/** An entry in a lead's history: a call or a comment. The services set the date of a call; old calls have none. */
export type LeadUpdate = { createdDate?: string; text?: string } & Partial<
  Omit<CallEntry, 'callLeadStatus' | 'isEmailSend'> & Omit<CommentEntry, 'createdDate'>
> & { isEmailSend?: boolean; callLeadStatus?: number };

export type Assignee = { _id: string; fullName: string; email: string };

/** The fields of a lead that its form edits. */
export type LeadFields = {
  firstName: string;
  lastName: string;
  email: string;
  phoneNumber: string;
  address: string;
  city: string;
  pinCode: string;
  /** An amount, which may hold grouping commas, or the label of a range. */
  budget: string;
  area: string;
  leadSource: string;
  sourceName: string;
  /** The work that the lead wants done. */
  requirements: string;
  message: string;
  possessionStatus: string;
  /** The id of the colleague who looks after the lead. */
  assignedTo: string;
};

/** A possible client, as the services return it. */
export type LeadRecord = Partial<Omit<LeadFields, 'assignedTo'>> & {
  _id: string;
  name: string;
  clientName: string;
  /** The colleague who looks after the lead. Undefined if nobody does yet. */
  assignedTo?: Assignee;
  /** The expected month of closure, "Jan" to "Dec". */
  clouserMonth?: string;
  leadStatus?: LeadStatus;
  /** The lead's history, oldest first. */
  leadUpdates?: LeadUpdate[];
  reasonForNotInterested?: string;
  /** Whether a project was created for the lead. The lead's quotations belong to that project. */
  isProjectCreated?: boolean;
  /** Empty if there is no project yet. */
  projectId: string;
  isQuotationSent?: boolean;
  quotations?: { total?: Amount }[];
  createdAt?: string;
  updatedAt?: string;
};

/** A template for mails to leads. */
export type EmailTemplate = { _id: string; name: string; subject: string; text: string };
