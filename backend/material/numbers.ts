import type { Database } from '../database.ts';
import type { Task } from '../tasks/records.ts';

const PREFIX = 'MR-';

/** Returns the number for the firm's next material request. */
export function nextRequestId(database: Database, firm: string): string {
  const highest = () =>
    database
      .list<Task>('tasks', firm)
      .reduce((most, { MaterialRequestId }) => Math.max(most, Number(MaterialRequestId?.slice(PREFIX.length) ?? 0)), 0);
  return `${PREFIX}${String(database.next(`${PREFIX}${firm}`, highest)).padStart(4, '0')}`;
}
