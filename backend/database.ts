import { randomBytes } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import { DatabaseSync } from 'node:sqlite';

/** The fields of every stored record. `firm` keeps the records of one firm apart from those of others. */
export type Stored = { _id: string; firm: string; createdAt: string; updatedAt: string };

export type Database = ReturnType<typeof openDatabase>;

/**
 * Thrown if another process already uses this database. Each process keeps the records in its own memory, so a second one
 * would overwrite changes of the first.
 */
export class InUse extends Error {}

const BUSY = 5;

export const newId = () => randomBytes(12).toString('hex');

/** Freezes a record, so that code can change it only through the database. */
function frozen<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value;
  Object.values(value).forEach(frozen);
  return Object.freeze(value);
}

/** Maps each value of a field to the records that have it, in the order in which they were added. */
type Index = Map<unknown, Map<string, Stored>>;

const valueOf = (record: Stored | undefined, field: string) => (record as Record<string, unknown> | undefined)?.[field];

const isSameList = (a: unknown[], b: unknown[]) => a.length === b.length && a.every((value, at) => value === b[at]);

/** Returns the values under which an index has a record: if the field is a list, each of its entries. */
const keysOf = (record: Stored | undefined, field: string): unknown[] => [valueOf(record, field)].flat();

function addTo(index: Index, field: string, record: Stored) {
  for (const key of keysOf(record, field)) index.set(key, (index.get(key) ?? new Map<string, Stored>()).set(record._id, record));
}

/**
 * Opens the database. It keeps each collection's records in memory and writes changes to the disk as JSON. All of that is
 * synchronous, so that a request is one transaction.
 */
export function openDatabase(path: string) {
  if (path !== ':memory:') mkdirSync(dirname(path), { recursive: true });
  // After a restart the new services wait here until the old ones have ended.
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
  const store = database.prepare(
    'INSERT INTO record (collection, id, body) VALUES (?, ?, ?) ON CONFLICT (collection, id) DO UPDATE SET body = excluded.body',
  );
  const erase = database.prepare('DELETE FROM record WHERE collection = ? AND id = ?');

  /**
   * The records by collection and id. `undefined` keeps a removed record's place until the transaction ends: it may be
   * added again.
   */
  const collections = new Map<string, Map<string, Stored | undefined>>();
  /** The records that the current transaction has written so far. */
  const writes = new Map<string, { collection: string; id: string; before?: Stored; body?: string }>();
  const counts = new Map<string, number>();
  let isWriting = false;
  /** The indexes for `where`, by collection and field. */
  const indexes = new Map<string, Map<string, Index>>();

  const read = (body: string) => frozen(JSON.parse(body) as Stored);
  function recordsOf(collection: string) {
    const records = collections.get(collection) ?? new Map<string, Stored | undefined>();
    collections.set(collection, records);
    return records;
  }
  for (const { collection, body } of database.prepare('SELECT collection, body FROM record ORDER BY sequence').iterate()) {
    const record = read(String(body));
    recordsOf(String(collection)).set(record._id, record);
  }

  /**
   * Puts a record into memory and into the indexes. Drops an index in which the record would be at the wrong place: `where`
   * builds it again.
   */
  function putInMemory(collection: string, id: string, record?: Stored) {
    const records = recordsOf(collection);
    const before = records.get(id);
    const isNew = !records.has(id);
    for (const [field, index] of indexes.get(collection) ?? []) {
      const known = keysOf(before, field);
      if (!record) for (const key of known) index.get(key)?.delete(id);
      else if (isNew || (before && isSameList(known, keysOf(record, field)))) addTo(index, field, record);
      else indexes.get(collection)?.delete(field);
    }
    records.set(id, record);
  }
  function write(collection: string, id: string, record?: Stored) {
    // Outside a transaction the record would only be in memory, and gone after a restart.
    if (!isWriting) throw new Error(`${collection} can only be written in a transaction`);
    const records = recordsOf(collection);
    const key = `${collection} ${id}`;
    const { before } = writes.get(key) ?? { before: records.get(id) };
    const body = record && JSON.stringify(record);
    writes.set(key, { collection, id, before, body });
    const written = body === undefined ? undefined : read(body);
    putInMemory(collection, id, written);
    return written;
  }
  function commit() {
    if (writes.size === 0) return;
    database.exec('BEGIN IMMEDIATE');
    try {
      for (const { collection, id, body } of writes.values()) {
        if (body === undefined) erase.run(collection, id);
        else store.run(collection, id, body);
      }
      database.exec('COMMIT');
    } catch (error) {
      // On a full disk SQLite has already rolled back the transaction.
      if (database.isTransaction) database.exec('ROLLBACK');
      throw error;
    }
    for (const { collection, id, body } of writes.values()) if (body === undefined) recordsOf(collection).delete(id);
  }
  function rollBack() {
    for (const { collection, id, before } of writes.values()) {
      putInMemory(collection, id, before);
      if (!before) recordsOf(collection).delete(id);
    }
  }

  return {
    get: <T>(collection: string, id: string) => recordsOf(collection).get(id) as (T & Stored) | undefined,
    /** Returns the records of a collection, or only one firm's, in the order in which they were added. */
    list<T>(collection: string, firm?: string): (T & Stored)[] {
      const found: Stored[] = [];
      for (const record of recordsOf(collection).values()) {
        if (record && (firm === undefined || record.firm === firm)) found.push(record);
      }
      return found as (T & Stored)[];
    },
    /**
     * Returns the records with this value in a field, or in the list that the field has, in the order in which they were
     * added. Finds them by index.
     */
    where<T>(collection: string, field: keyof T & string, value: string | boolean): (T & Stored)[] {
      const fields = indexes.get(collection) ?? new Map<string, Index>();
      indexes.set(collection, fields);
      const index: Index = fields.get(field) ?? new Map();
      if (!fields.has(field)) for (const record of this.list<object>(collection)) addTo(index, field, record);
      fields.set(field, index);
      return [...(index.get(value)?.values() ?? [])] as (T & Stored)[];
    },
    /** Yields the records of a collection one by one, for callers that need only the first ones. */
    *each<T>(collection: string): Generator<T & Stored> {
      for (const record of recordsOf(collection).values()) if (record) yield record as T & Stored;
    },
    /** Returns the records of all collections that have changed since that moment. */
    changedSince(moment: string) {
      return [...collections.keys()].flatMap((collection) =>
        this.list(collection).flatMap((record) => (record.updatedAt >= moment ? { collection, record } : [])),
      );
    },
    add<T extends object>(collection: string, firm: string, record: T & Partial<Stored>) {
      const now = new Date().toISOString();
      const stored = { createdAt: now, updatedAt: now, ...record, _id: record._id ?? newId(), firm };
      if (recordsOf(collection).get(stored._id)) throw new Error(`There is a ${collection} record ${stored._id} already`);
      return write(collection, stored._id, stored) as T & Stored;
    },
    /** Merges the changes into the current record. `updatedAt` always increases, because `checkSeen` compares it. */
    change<T extends object>(collection: string, id: string, changes: Partial<T>) {
      const before = recordsOf(collection).get(id) as (T & Stored) | undefined;
      if (!before) throw new Error(`No ${collection} record ${id}`);
      const updatedAt = new Date(Math.max(Date.now(), Date.parse(before.updatedAt) + 1)).toISOString();
      const changed = { ...before, ...changes, _id: id, firm: before.firm, updatedAt };
      return write(collection, id, changed) as T & Stored;
    },
    remove(collection: string, id: string) {
      if (recordsOf(collection).get(id)) write(collection, id);
    },
    /** Restores an earlier state of a record. */
    restore: (collection: string, record: Stored) => void write(collection, record._id, record),
    /** Returns the next number of a series. Calls `highest` for the last number, but only once in each transaction. */
    next(series: string, highest: () => number): number {
      const number = (counts.get(series) ?? highest()) + 1;
      counts.set(series, number);
      return number;
    },
    /** Returns the records that the current transaction has written so far, each with its earlier state. */
    written: () => [...writes.values()].map(({ collection, id, before }) => ({ collection, id, before })),
    /** Runs `work` as one transaction: if it fails, none of its changes is stored. All writes need a transaction. */
    transaction<T>(work: () => T): T {
      writes.clear();
      counts.clear();
      isWriting = true;
      try {
        const result = work();
        commit();
        return result;
      } catch (error) {
        rollBack();
        throw error;
      } finally {
        isWriting = false;
      }
    },
    close: () => database.close(),
  };
}
