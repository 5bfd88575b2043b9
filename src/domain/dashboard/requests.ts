import { today } from '@/services/days';
import { get } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';

/** Today's tasks, or those that begin later. */
export type TaskStatus = 1 | 2;

/** The services may run in another time zone: they count by the phone's midnight. */
const day = () => ({ ...userIdParam(), today: today().toISOString() });

export const getTaskCounts = () => get('/api/newdashboard/admin-all-task', day());
export const getTaskList = (flag: TaskStatus) => get('/api/newdashboard/admin-task-sidebar', { ...day(), flag });
export const getPendingApprovals = () => get('/api/newdashboard/get-admin-pending-approvals', userIdParam());
export const getAccountsAndFinance = () => get('/api/newdashboard/admin-accounts-and-finance', userIdParam());
export const getFileCounts = () => get('/api/newdashboard/admin-file-details', userIdParam());

export const getLeadCounts = () => get('/user/newLeadCount');
