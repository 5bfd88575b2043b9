import { randomBytes } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync } from 'node:sqlite';

/** What every stored record carries. `firm` keeps one firm's records out of another's reach. */
export type Stored = { _id: string; firm: string; createdAt: string; updatedAt: string };

export type Database = ReturnType<typeof openDatabase>;

export const newId = () => randomBytes(12).toString('hex');

/** Records by collection, each as JSON. Reading and writing are synchronous, so a request is one transaction. */
export function openDatabase(path: string) {
  if (path !== ':memory:') mkdirSync(dirname(path), { recursive: true });
  const database = new DatabaseSync(path);
  database.exec(`
    PRAGMA journal_mode = WAL;
    PRAGMA synchronous = FULL;
    CREATE TABLE IF NOT EXISTS record (
      sequence INTEGER PRIMARY KEY, collection TEXT NOT NULL, id TEXT NOT NULL, firm TEXT NOT NULL, body TEXT NOT NULL,
      UNIQUE (collection, id)
    );
    CREATE INDEX IF NOT EXISTS by_firm ON record (collection, firm);
  `);
  const one = database.prepare('SELECT body FROM record WHERE collection = ? AND id = ?');
  const all = database.prepare('SELECT body FROM record WHERE collection = ? ORDER BY sequence');
  const ofFirm = database.prepare('SELECT body FROM record WHERE collection = ? AND firm = ? ORDER BY sequence');
  const insert = database.prepare('INSERT INTO record (collection, id, firm, body) VALUES (?, ?, ?, ?)');
  const update = database.prepare('UPDATE record SET body = ? WHERE collection = ? AND id = ?');
  const erase = database.prepare('DELETE FROM record WHERE collection = ? AND id = ?');
  const read = <T>(row: unknown) => JSON.parse((row as { body: string }).body) as T & Stored;

  return {
    get<T>(collection: string, id: string): (T & Stored) | undefined {
      const row = one.get(collection, id);
      return row && read<T>(row);
    },
    /** In the order in which they were added. */
    list<T>(collection: string, firm?: string): (T & Stored)[] {
      const rows = firm === undefined ? all.all(collection) : ofFirm.all(collection, firm);
      return rows.map((row) => read<T>(row));
    },
    add<T extends object>(collection: string, firm: string, record: T & Partial<Stored>): T & Stored {
      const now = new Date().toISOString();
      const stored = { createdAt: now, updatedAt: now, ...record, _id: record._id ?? newId(), firm };
      insert.run(collection, stored._id, firm, JSON.stringify(stored));
      return stored;
    },
    /** Merges the changes into the record as it is now. */
    change<T extends object>(collection: string, id: string, changes: Partial<T>): T & Stored {
      const before = this.get<T>(collection, id);
      if (!before) throw new Error(`No ${collection} record ${id}`);
      const stored = { ...before, ...changes, _id: id, firm: before.firm, updatedAt: new Date().toISOString() };
      update.run(JSON.stringify(stored), collection, id);
      return stored;
    },
    remove(collection: string, id: string) {
      erase.run(collection, id);
    },
    transaction<T>(work: () => T): T {
      database.exec('BEGIN IMMEDIATE');
      try {
        const result = work();
        database.exec('COMMIT');
        return result;
      } catch (error) {
        database.exec('ROLLBACK');
        throw error;
      }
    },
    close: () => database.close(),
  };
}
