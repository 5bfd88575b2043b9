import type { Database } from '../database.ts';
import type { Task } from '../tasks/records.ts';

/** The number of the firm's next request for information. */
export function nextRfiNumber(database: Database, firm: string): string {
  const count = database.list<Task>('tasks', firm).filter(({ rfi }) => rfi !== undefined).length;
  return `RFI-${String(count + 1).padStart(4, '0')}`;
}
