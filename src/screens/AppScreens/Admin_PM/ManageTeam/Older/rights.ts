import type { RightsMap } from '@/domain/people/rights';

const FLAGS = {
  crm: ['edit', 'view'],
  quotation: ['edit', 'view', 'price', 'approval', 'clientSharing'],
  purchaseOrder: ['edit', 'view', 'price', 'approval'],
  timelines: ['edit', 'view'],
  taskManager: ['edit', 'view'],
  accounts: ['edit', 'view', 'price', 'approval', 'clientSharing'],
  pmt: ['edit', 'view'],
  fileManager: ['edit', 'view', 'approval', 'clientSharing'],
  mom: ['edit', 'view', 'price', 'approval', 'clientSharing'],
  reports: ['edit', 'view'],
  runningBill: ['edit', 'view', 'price'],
} as const;

export const olderFeatures = Object.keys(FLAGS) as (keyof typeof FLAGS)[];

/** Returns the flags that these screens can edit, with their values from `map`. Missing ones are undefined. */
export const flagsOf = (feature: keyof typeof FLAGS, map: Record<string, boolean>): Record<string, boolean> =>
  Object.fromEntries(FLAGS[feature].map((flag) => [flag, map[flag]]));

/** Rights of a new role: all off. */
export const olderTemplate = (): RightsMap =>
  Object.fromEntries(olderFeatures.map((feature) => [feature, Object.fromEntries(FLAGS[feature].map((flag) => [flag, false]))]));

const change = (map: RightsMap, feature: string, flags: Record<string, boolean>) => ({ ...map, [feature]: { ...map[feature], ...flags } });

export const setFlag = (map: RightsMap, feature: string, flag: string, on: boolean) => change(map, feature, { [flag]: on });

/** Like `setFlag`, but keeps "edit" and "view" consistent: nobody can edit what they can't view. */
export const setLinkedFlag = (map: RightsMap, feature: string, flag: string, on: boolean) =>
  change(map, feature, {
    [flag]: on,
    ...(flag === 'edit' && on && { view: true }),
    ...(flag === 'view' && !on && { edit: false }),
  });

const FEATURES = new Map([
  ['crm', 'CRM'],
  ['purchaseOrder', 'Purchase Order'],
  ['quotation', 'Quotation'],
  ['timelines', 'Timeline'],
  ['taskManager', 'Task Manager'],
  ['accounts', 'Accounts'],
  ['pmt', 'PMT'],
  ['fileManager', 'File Manager'],
  ['mom', 'MOM'],
  ['reports', 'Reports'],
  ['runningBill', 'Running Bill'],
  ['myProfile', 'My Profile'],
  ['accessPanel', 'Access Panel'],
  ['userDirectory', 'User Directory'],
  ['sendFeedback', 'Send Feedback'],
  ['libraryTemplate', 'Library Template'],
  ['itemMaster', 'Item Master'],
  ['attendance', 'Attendance'],
  ['companyDetails', 'Company Details'],
]);

const LABELS = new Map([
  ['edit', 'Edit'],
  ['view', 'View'],
  ['price', 'Price'],
  ['approval', 'Approval'],
  ['clientSharing', 'Client Sharing'],
]);

/** Both functions return '' for features and flags that these screens can't edit. */
export const nameOfFeature = (key: string) => FEATURES.get(key) ?? '';
export const nameOfFlag = (key: string) => LABELS.get(key) ?? '';
