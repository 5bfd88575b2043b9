import type { EmailTemplate, LeadFields, LeadRecord } from '../../src/domain/leads/types.ts';

/** In "leads". */
export type Lead = Partial<LeadFields> &
  Pick<LeadRecord, 'name' | 'clouserMonth' | 'leadStatus' | 'leadUpdates' | 'reasonForNotInterested'> & {
    projectId?: string;
    isDeleted?: boolean;
    deletedBy?: string;
  };

/** In "leadSources" and "leadSourceNames": where leads come from. */
export type LeadSource = { leadSource: string };
export type SourceName = { sourceName: string };

/** In "leadMails": 1 to follow up, 4 after no response, 5 to who isn't interested. */
export type LeadMailTemplate = Omit<EmailTemplate, '_id'> & { type: 1 | 4 | 5 };
