import type { Database } from '../database.ts';
import type { Task } from '../tasks/records.ts';

const PREFIX = 'RFI-';

/** Returns the number for the firm's next request for information. */
export function nextRfiNumber(database: Database, firm: string): string {
  const highest = () =>
    database.list<Task>('tasks', firm).reduce((most, { rfi }) => Math.max(most, Number(rfi?.RFINO.slice(PREFIX.length) ?? 0)), 0);
  return `${PREFIX}${String(database.next(`${PREFIX}${firm}`, highest)).padStart(4, '0')}`;
}
