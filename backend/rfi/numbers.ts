import type { Database } from '../database.ts';
import type { Task } from '../tasks/records.ts';

const PREFIX = 'RFI-';

/** The number of the firm's next request for information. */
export function nextRfiNumber(database: Database, firm: string): string {
  const numbers = database.list<Task>('tasks', firm).map(({ rfi }) => Number(rfi?.RFINO.slice(PREFIX.length) ?? 0));
  return `${PREFIX}${String(Math.max(0, ...numbers) + 1).padStart(4, '0')}`;
}
