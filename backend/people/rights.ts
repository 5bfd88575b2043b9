import { refuse } from '../service.ts';
import type { User } from './users.ts';

/** What a role can allow in each feature. */
export const FLAGS = {
  crm: ['edit', 'view', 'canAddLead', 'canAssign'],
  quotation: ['edit', 'view', 'price', 'approval', 'clientShare', 'canSendForExecution'],
  purchaseOrder: ['edit', 'view', 'approval', 'quotationPrice', 'vendorSharing'],
  timelines: ['edit', 'view', 'viewClientSchedule', 'clientShare'],
  accounts: ['edit', 'view', 'clientSharing'],
  pmt: ['edit', 'view', 'canCreateProject', 'canDeleteProject'],
  fileManager: ['edit', 'view', 'approval', 'canShareFileForReview', 'canSendForExecution'],
  runningBill: ['edit', 'view', 'quotationPrice'],
  accessPanel: ['edit', 'view'],
  userDirectory: ['edit', 'view'],
  libraryTemplate: ['edit', 'view'],
  itemMaster: ['edit', 'view'],
  attendance: ['approve', 'needToMark'],
  companyDetails: ['edit', 'view'],
  taskManager: ['edit', 'view'],
  mom: ['edit', 'view'],
  reports: ['edit', 'view'],
} as const;

export type Feature = keyof typeof FLAGS;

/** A feature and what may be done in it, such as "pmt.canDeleteProject". */
export type Right = { [F in Feature]: `${F}.${(typeof FLAGS)[F][number]}` }[Feature];

export function hasRight({ isClient, isSuperAdmin, rolesAssigned }: User, right: Right): boolean {
  const [feature, flag] = right.split('.');
  const flags = rolesAssigned[feature] ?? {};
  // Nobody changes what they can't see.
  const allowed = flags[flag] || (flag === 'view' && flags.edit);
  return !isClient && (isSuperAdmin || allowed === true);
}

/** Refuses what a role doesn't allow. A route names what it always takes as its `right`; this is for what depends on the call. */
export function checkRight({ user }: { user: User }, right: Right) {
  if (!hasRight(user, right)) refuse(403, 'Your role doesn’t allow this');
}

/** All that a person may do in a feature. What orders cost is named as their screens read it, too. */
export function accessTo(user: User, feature: Feature): Record<string, boolean> {
  const flags = Object.fromEntries(FLAGS[feature].map((flag) => [flag, hasRight(user, `${feature}.${flag}` as Right)]));
  return 'quotationPrice' in flags ? { ...flags, price: flags.quotationPrice } : flags;
}
