import { today } from '@/services/days';
import { get } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';

/** 1 stands for today's tasks, 2 for tasks that begin later. */
export type TaskStatus = 1 | 2;

/** The services may run in another time zone, so the app sends when the day began on the phone. */
const day = () => ({ ...userIdParam(), today: today().toISOString() });

export const getTaskCounts = () => get('/api/newdashboard/admin-all-task', day());
export const getTaskList = (flag: TaskStatus) => get('/api/newdashboard/admin-task-sidebar', { ...day(), flag });
export const getPendingApprovals = () => get('/api/newdashboard/get-admin-pending-approvals', userIdParam());
export const getAccountsAndFinance = () => get('/api/newdashboard/admin-accounts-and-finance', userIdParam());
export const getFileCounts = () => get('/api/newdashboard/admin-file-details', userIdParam());

export const getLeadCounts = () => get('/user/newLeadCount');
