import type { Amount } from '../money/decimal.ts';

/** 1 new, 2 follow up, 3 interested, 4 sign up, 5 not interested, 6 no response, 7 meeting scheduled, 10 inactive. */
export type LeadStatus = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 10;

/** What a call can end with. */
export type CallOutcome = 2 | 3 | 5 | 6 | 10;

/** One call, as its form records it. */
export type CallEntry = {
  isEmailSend: false;
  callLeadStatus: CallOutcome;
  /** When to follow up: 2024-3-7. */
  updateDate: string;
  /** As the device writes a time of day: 3:45:12 PM. */
  updateTime: string;
  /** The minutes of the call. */
  text?: string;
};

export type CommentEntry = { createdDate: string; isComment: true; text: string; senderId: string };

/** An entry of a lead's history. The services date the calls; older ones have no date. */
export type LeadUpdate = { createdDate?: string; text?: string } & Partial<
  Omit<CallEntry, 'callLeadStatus' | 'isEmailSend'> & Omit<CommentEntry, 'createdDate'>
> & { isEmailSend?: boolean; callLeadStatus?: number };

export type Assignee = { _id: string; fullName: string; email: string };

/** What a lead's form writes. */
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
  /** The work scope. */
  requirements: string;
  message: string;
  possessionStatus: string;
  /** The id of who follows the lead. */
  assignedTo: string;
};

/** Somebody who may become a client, as the account service tells of them. */
export type LeadRecord = Partial<Omit<LeadFields, 'assignedTo'>> & {
  _id: string;
  name: string;
  clientName: string;
  /** Nobody follows it yet without one. */
  assignedTo?: Assignee;
  /** The expected month of closure, "Jan" to "Dec". */
  clouserMonth?: string;
  leadStatus?: LeadStatus;
  /** Oldest first. */
  leadUpdates?: LeadUpdate[];
  reasonForNotInterested?: string;
  /** A project was made for them, and has their quotations. */
  isProjectCreated?: boolean;
  /** Empty before there is one. */
  projectId: string;
  isQuotationSent?: boolean;
  quotations?: { total?: Amount }[];
  createdAt?: string;
  updatedAt?: string;
};

/** What a mail to a lead can be written from. */
export type EmailTemplate = { _id: string; name: string; subject: string; text: string };
