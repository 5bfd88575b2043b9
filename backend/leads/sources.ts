import type { Database } from '../database.ts';
import type { LeadSource } from './records.ts';

export const standardSources = ['Website', 'Referral', 'Instagram', 'Walk-in', 'Housing society'];

/** Returns where a firm's leads can come from. A new firm gets the standard sources: the app can't add any. */
export function sourcesOf(database: Database, firm: string): (LeadSource & { _id: string })[] {
  const own = database.list<LeadSource>('leadSources', firm).map(({ _id, leadSource }) => ({ _id, leadSource }));
  return own.length > 0 ? own : standardSources.map((leadSource) => ({ _id: leadSource, leadSource }));
}
