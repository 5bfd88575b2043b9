import { randomBytes } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import { DatabaseSync } from 'node:sqlite';

/** What every stored record carries. `firm` keeps one firm's records out of another's reach. */
export type Stored = { _id: string; firm: string; createdAt: string; updatedAt: string };

export type Database = ReturnType<typeof openDatabase>;

/** Each keeps the records in its own memory: a second one would overwrite what the first has answered. */
export class InUse extends Error {}

const BUSY = 5;

export const newId = () => randomBytes(12).toString('hex');

/** Nobody changes a record but through the database. */
function frozen<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value;
  Object.values(value).forEach(frozen);
  return Object.freeze(value);
}

/**
 * Records by collection, each stored as JSON. They are read from memory and written through to the disk,
 * both synchronously, so a request is one transaction.
 */
export function openDatabase(path: string) {
  if (path !== ':memory:') mkdirSync(dirname(path), { recursive: true });
  // Services that are being started anew wait until the old ones have ended.
  const database = new DatabaseSync(path, { timeout: 3000 });
  database.exec('PRAGMA locking_mode = EXCLUSIVE');
  try {
    database.exec('BEGIN EXCLUSIVE; COMMIT');
  } catch (error) {
    database.close();
    if ((error as { errcode?: number }).errcode !== BUSY) throw error;
    throw new InUse(`${resolve(dirname(path))} is in use: services that still run keep their records there. Stop them first.`);
  }
  database.exec(`
    PRAGMA journal_mode = WAL;
    PRAGMA synchronous = FULL;
    CREATE TABLE IF NOT EXISTS record (
      sequence INTEGER PRIMARY KEY, collection TEXT NOT NULL, id TEXT NOT NULL, body TEXT NOT NULL,
      UNIQUE (collection, id)
    );
  `);
  const select = database.prepare('SELECT body FROM record WHERE collection = ? ORDER BY sequence');
  const insert = database.prepare('INSERT INTO record (collection, id, body) VALUES (?, ?, ?)');
  const update = database.prepare('UPDATE record SET body = ? WHERE collection = ? AND id = ?');
  const erase = database.prepare('DELETE FROM record WHERE collection = ? AND id = ?');

  const collections = new Map<string, Map<string, Stored>>();
  /** What the transaction has written to. */
  const touched = new Set<string>();

  const read = (body: string) => frozen(JSON.parse(body) as Stored);
  function recordsOf(collection: string) {
    const known = collections.get(collection);
    if (known) return known;
    const records = select.all(collection).map(({ body }) => read(String(body)));
    const byId = new Map(records.map((record) => [record._id, record]));
    collections.set(collection, byId);
    return byId;
  }
  function keep<T>(collection: string, body: string) {
    const record = read(body);
    touched.add(collection);
    recordsOf(collection).set(record._id, record);
    return record as T & Stored;
  }

  return {
    get: <T>(collection: string, id: string) => recordsOf(collection).get(id) as (T & Stored) | undefined,
    /** In the order in which they were added. */
    list<T>(collection: string, firm?: string): (T & Stored)[] {
      const records = [...recordsOf(collection).values()] as (T & Stored)[];
      return firm === undefined ? records : records.filter((record) => record.firm === firm);
    },
    add<T extends object>(collection: string, firm: string, record: T & Partial<Stored>) {
      const now = new Date().toISOString();
      const stored = { createdAt: now, updatedAt: now, ...record, _id: record._id ?? newId(), firm };
      const body = JSON.stringify(stored);
      insert.run(collection, stored._id, body);
      return keep<T>(collection, body);
    },
    /** Merges the changes into the record as it is now. */
    change<T extends object>(collection: string, id: string, changes: Partial<T>) {
      const before = this.get<T>(collection, id);
      if (!before) throw new Error(`No ${collection} record ${id}`);
      const changed = { ...before, ...changes, _id: id, firm: before.firm, updatedAt: new Date().toISOString() };
      const body = JSON.stringify(changed);
      update.run(body, collection, id);
      return keep<T>(collection, body);
    },
    remove(collection: string, id: string) {
      erase.run(collection, id);
      touched.add(collection);
      recordsOf(collection).delete(id);
    },
    transaction<T>(work: () => T): T {
      database.exec('BEGIN IMMEDIATE');
      touched.clear();
      try {
        const result = work();
        database.exec('COMMIT');
        return result;
      } catch (error) {
        // First, as what follows may fail too. On a full disk the database has already undone it all.
        for (const collection of touched) collections.delete(collection);
        if (database.isTransaction) database.exec('ROLLBACK');
        throw error;
      }
    },
    close: () => database.close(),
  };
}
