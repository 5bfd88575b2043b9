import type { Database } from '../database.ts';
import type { Task } from '../tasks/records.ts';

/** The number of the firm's next material request. */
export function nextRequestId(database: Database, firm: string): string {
  const count = database.list<Task>('tasks', firm).filter(({ MaterialRequestId }) => MaterialRequestId !== undefined).length;
  return `MR-${String(count + 1).padStart(4, '0')}`;
}
