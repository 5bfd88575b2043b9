import { z } from 'zod';
import type { LeadCounts } from '../../src/domain/dashboard/types.ts';
import type { LeadRecord } from '../../src/domain/leads/types.ts';
import { unread } from '../schemas.ts';
import { route } from '../service.ts';

type Lead = LeadRecord & { leadStatus: number };

const PAGE = 40;

export const leadRoutes = [
  route('GET', '/user/newLeadCount', {
    right: 'crm.view',
    run({ database, firm }) {
      const leads = database.list<Lead>('leads', firm);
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

  /** With its three filters the list comes whole and oldest first; without them page by page. */
  route('GET', '/user/newleads', {
    right: 'crm.view',
    query: z.object({ pageNo: z.coerce.number<number>().int().min(0), flag: z.literal('1').optional(), filter: unread, state: unread }),
    run({ database, firm, query }): { data: LeadRecord[] | { data: LeadRecord[] } } {
      const leads = database.list<Lead>('leads', firm).sort((a, b) => a.createdAt.localeCompare(b.createdAt));
      if (query.flag !== undefined) return { data: leads };
      return { data: { data: leads.toReversed().slice(query.pageNo * PAGE, (query.pageNo + 1) * PAGE) } };
    },
  }),
];
