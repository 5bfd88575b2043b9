import type { FeatureKind } from '@/components/FeatureIcon';
import type { PendingApproval } from '@/domain/dashboard/types';

export const SHOWN = 3;

export const latestApprovals = (approvals: PendingApproval[] = []) =>
  [...approvals].sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt)).slice(0, SHOWN);

// Spelt as approvals name their features; notifications spell some differently.
const icons = new Map<string, FeatureKind>([
  ['File Manager', 'files'],
  ['Accounts', 'accounts'],
  ['MOM', 'mom'],
  ['projects', 'projects'],
  ['task', 'tasks'],
  ['tasks', 'tasks'],
  ['Quotation', 'quotation'],
  ['PO', 'orders'],
  ['po', 'orders'],
  ['vendor', 'orders'],
  ['Vendor & PO', 'orders'],
]);

export const approvalIcon = (featureName: string): FeatureKind => icons.get(featureName) ?? 'staff';
