import type { PendingApproval } from '@/domain/dashboard/types';

export const SHOWN = 3;

export const latestApprovals = (approvals: PendingApproval[] = []) =>
  [...approvals].sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt)).slice(0, SHOWN);
