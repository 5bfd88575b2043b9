import { ROLE_FLAGS } from '../../src/domain/people/rights.ts';
import { refuse } from '../service.ts';
import type { User } from './users.ts';

const OLDER = ['edit', 'view'] as const;

/** The flags of each feature. Only roles that were created long ago contain the last three features. */
export const FLAGS = { ...ROLE_FLAGS, taskManager: OLDER, mom: OLDER, reports: OLDER };

export type Feature = keyof typeof FLAGS;

/** The name of a right: a feature and one of its flags, such as "pmt.canDeleteProject". */
export type Right = { [F in Feature]: `${F}.${(typeof FLAGS)[F][number]}` }[Feature];

/** The rights of all staff in features that their role doesn't contain. */
export const RIGHTS_OF_ALL_STAFF: User['rolesAssigned'] = { mom: { view: true }, reports: { view: true }, taskManager: { view: true } };

export function hasRight({ isClient, isSuperAdmin, rolesAssigned }: User, right: Right): boolean {
  const [feature, flag] = right.split('.');
  const flags = rolesAssigned[feature] ?? RIGHTS_OF_ALL_STAFF[feature] ?? {};
  // The right to edit includes the right to view.
  const allowed = flags[flag] || (flag === 'view' && flags.edit);
  return !isClient && (isSuperAdmin || allowed === true);
}

/** The right that staff need to read what was said about a feature, by its name in comments and notifications. */
const RIGHTS_TO_READ: Record<string, Right> = {
  Quotation: 'quotation.view',
  'File Manager': 'fileManager.view',
  'file manager': 'fileManager.view',
  drawings: 'fileManager.view',
};

/** Returns whether the user may read the comments and notifications of others that have this feature's name. */
export const mayReadAbout = (user: User, featureName: string) =>
  !Object.hasOwn(RIGHTS_TO_READ, featureName) || hasRight(user, RIGHTS_TO_READ[featureName]);

/**
 * Refuses the request if the user's role lacks this right. Use it where the right depends on the request. If a route always
 * needs the same right, set the route's `right` instead.
 */
export function checkRight({ user }: { user: User }, right: Right) {
  if (!hasRight(user, right)) refuse(403, 'Your role doesn’t allow this');
}

/**
 * Returns the flags of a feature, each with whether the user has that right. Some screens read `quotationPrice` as `price`,
 * so it is returned under both names.
 */
export function accessTo(user: User, feature: Feature): Record<string, boolean> {
  const flags = Object.fromEntries(FLAGS[feature].map((flag) => [flag, hasRight(user, `${feature}.${flag}` as Right)]));
  return 'quotationPrice' in flags ? { ...flags, price: flags.quotationPrice } : flags;
}
