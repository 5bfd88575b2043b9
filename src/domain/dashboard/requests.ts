import { constants } from '@/services/constants';
import { today } from '@/services/days';
import { getReq } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type {
  AccountsAndFinance,
  DashboardTasks,
  FileStatusCounts,
  LeadCounts,
  PendingApprovals,
  TaskCounts,
} from './types';

/** Today's tasks, or those that begin later. */
export type TaskStatus = 1 | 2;

const get = <T>(name: string, query: { flag?: TaskStatus; today?: string } = {}) =>
  getReq<T>(url(constants.PMT_BASE, `/api/newdashboard/${name}`, { userId: signedInUserId(), ...query }));

/** The services may run in another time zone: they count by the phone's midnight. */
const day = () => ({ today: today().toISOString() });

export const getTaskCounts = () => get<TaskCounts>('admin-all-task', day());
export const getTaskList = (flag: TaskStatus) => get<DashboardTasks>('admin-task-sidebar', { flag, ...day() });
export const getPendingApprovals = () => get<PendingApprovals>('get-admin-pending-approvals');
export const getAccountsAndFinance = () => get<AccountsAndFinance>('admin-accounts-and-finance');
export const getFileCounts = () => get<FileStatusCounts>('admin-file-details');

export const getLeadCounts = () => getReq<{ data: LeadCounts }>(url(constants.B2B_BASE, '/user/newLeadCount'));
