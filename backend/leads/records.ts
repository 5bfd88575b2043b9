import type { EmailTemplate, LeadFields, LeadRecord } from '../../src/domain/leads/types.ts';

/** A record of "leads". */
export type Lead = Partial<LeadFields> &
  Pick<LeadRecord, 'name' | 'clouserMonth' | 'leadStatus' | 'leadUpdates' | 'reasonForNotInterested'> & {
    projectId?: string;
    isDeleted?: boolean;
    deletedBy?: string;
  };

/** Records of "leadSources" and "leadSourceNames": where leads come from. */
export type LeadSource = { leadSource: string };
export type SourceName = { sourceName: string };

/** A record of "leadMails". Type 1 is for follow-ups, 4 for leads who don't respond, 5 for leads who aren't interested. */
export type LeadMailTemplate = Omit<EmailTemplate, '_id'> & { type: 1 | 4 | 5 };
