import { ROLE_FLAGS } from '../../src/domain/people/rights.ts';
import { refuse } from '../service.ts';
import type { User } from './users.ts';

const OLDER = ['edit', 'view'] as const;

/** What can be allowed in each feature. No role switches the last three, but older ones have them. */
export const FLAGS = { ...ROLE_FLAGS, taskManager: OLDER, mom: OLDER, reports: OLDER };

export type Feature = keyof typeof FLAGS;

/** A feature and what may be done in it, such as "pmt.canDeleteProject". */
export type Right = { [F in Feature]: `${F}.${(typeof FLAGS)[F][number]}` }[Feature];

/** What no role switches is open to all staff. */
export const ALWAYS: User['rolesAssigned'] = { mom: { view: true }, reports: { view: true }, taskManager: { view: true } };

export function hasRight({ isClient, isSuperAdmin, rolesAssigned }: User, right: Right): boolean {
  const [feature, flag] = right.split('.');
  const flags = rolesAssigned[feature] ?? ALWAYS[feature] ?? {};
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
