import { z } from 'zod';
import type { AdminCommentRecord } from '../../src/domain/comments/types.ts';
import type { DashboardTasks, PendingApprovals } from '../../src/domain/dashboard/types.ts';
import { enableTakeAction } from '../../src/domain/orders/rules.ts';
import { dayOf } from '../../src/services/days.ts';
import { followedProjects, followsAll, recordsOf, undeletedProjects } from '../access.ts';
import type { Credit, Debit } from '../accounts/records.ts';
import type { Comment } from '../comments/records.ts';
import { allFiles } from '../drawings/entries.ts';
import { ordersOf } from '../orders/orders.ts';
import { mayReadAbout } from '../people/rights.ts';
import type { Quotation } from '../quotations/records.ts';
import { ignored, moment } from '../schemas.ts';
import { route } from '../service.ts';
import { followedTasks } from '../tasks/tasks.ts';
import { countFiles, countTasks, listApprovals, listTasks, sumAccounts } from './figures.ts';

/** `today` is the midnight at which the day began for the user. Without it this machine's midnight counts. */
const ownDay = z.object({ today: moment.optional() });
const midnightOf = ({ today }: z.infer<typeof ownDay>) => (today ? Date.parse(today) : dayOf(new Date()));

function projectNames(call: Parameters<typeof undeletedProjects>[0]) {
  const names = new Map(undeletedProjects(call).map(({ _id, name }) => [_id, name]));
  return (projectId: string) => names.get(projectId) ?? '';
}

export const dashboardRoutes = [
  route('GET', '/api/newdashboard/admin-all-task', {
    query: ownDay,
    run: (call) => {
      const onHold = undeletedProjects(call).filter(({ status }) => status === 2);
      return countTasks(followedTasks(call), new Date(), midnightOf(call.query), new Set(onHold.map(({ _id }) => _id)));
    },
  }),

  route('GET', '/api/newdashboard/admin-task-sidebar', {
    query: ownDay.extend({ flag: z.enum(['1', '2']) }),
    run: (call): DashboardTasks => {
      const list = (when: 'today' | 'upcoming') => listTasks(followedTasks(call), when, midnightOf(call.query), projectNames(call));
      return call.query.flag === '1' ? { todayTasks: list('today') } : { upcomingTasks: list('upcoming') };
    },
  }),

  route('GET', '/api/newdashboard/admin-file-details', {
    run: (call) => countFiles(allFiles(call, followedProjects(call))),
  }),

  route('GET', '/api/newdashboard/get-admin-pending-approvals', {
    run: (call): PendingApprovals => {
      const files = allFiles(call, undeletedProjects(call));
      const asked = files.filter((file) => followsAll(call) || file.approvalRequestTo === call.user._id);
      const orders = ordersOf(call, undeletedProjects(call)).filter((order) => enableTakeAction(order, call.user._id));
      return { pendingApprovals: listApprovals(asked, followedTasks(call), orders, projectNames(call)) };
    },
  }),

  route('GET', '/api/newdashboard/admin-accounts-and-finance', {
    right: 'accounts.view',
    run: (call) => {
      const projects = followedProjects(call);
      return sumAccounts(
        recordsOf<Quotation>(call, 'quotations', projects),
        recordsOf<Credit>(call, 'credits', projects),
        recordsOf<Debit>(call, 'debits', projects),
      );
    },
  }),

  route('GET', '/api/newdashboard/get-admin-comments-app', {
    query: z.object({ filter: ignored }),
    run: (call): AdminCommentRecord[] =>
      recordsOf<Comment>(call, 'comments', followedProjects(call))
        .filter(({ featureName }) => mayReadAbout(call.user, featureName))
        .map(({ text, featureName, createdBy, createdAt }) => ({ text: text || 'Sent a file', featureName, createdBy, createdAt })),
  }),
];
