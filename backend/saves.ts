import { createHash } from 'node:crypto';
import { DAY } from '../src/services/days.ts';
import type { Database, Stored } from './database.ts';
import { Refusal, refuse } from './service.ts';

/** What a save did to one record: its earlier state, unless the save added it, and a digest of its new state. */
type RecordChange = { collection: string; id: string; before?: Stored; left: string };

/** What the services remember of a save: the answer to a request with an "Idempotency-Key", the records that it wrote and its numbers. */
type Save = { body: string; answer: unknown; written: RecordChange[]; numbers: Record<string, number[]> };

/**
 * The collections that remember saves, and for how long. Saves take much memory, as they contain copies of records. Those
 * of notifications are deleted sooner: there are many, and the app soon repeats a lost one or never does.
 */
const remembered = { saves: 30 * DAY, sentNotifications: DAY };
export type SaveCollection = keyof typeof remembered;

/**
 * Once a colleague has worked with what a save stored, the app can't correct that save any more. Changes in these
 * collections don't count as such work: the colleague may only have read a notification.
 */
const NOT_COUNTED_AS_USE = ['momVisits', 'notifications', 'unsentMails', ...Object.keys(remembered)];

const ID = /[\da-f]{24}/g;

const digestOf = (...parts: unknown[]) => createHash('sha256').update(JSON.stringify(parts)).digest('base64url');

/**
 * Returns whether somebody has worked on what the save wrote: one of its records has changed since, or another record
 * contains the id of a record that it added.
 */
function wasUsedSince(database: Database, { written, updatedAt }: Save & Stored): boolean {
  const counted = written.filter(({ collection }) => !NOT_COUNTED_AS_USE.includes(collection));
  if (counted.some(({ collection, id, left }) => digestOf(database.get(collection, id)) !== left)) return true;
  const own = new Set(written.map(({ id }) => id));
  const added = new Set(counted.flatMap(({ id, before }) => (before ? [] : id)));
  return database
    .changedSince(updatedAt)
    .filter(({ collection, record }) => !NOT_COUNTED_AS_USE.includes(collection) && !own.has(record._id))
    .some(({ record }) => JSON.stringify(record).match(ID)?.some((id) => added.has(id)));
}

/** Undoes a save. Returns the ids and creation times of the records that it had added, for the corrected save. */
function undoSave(database: Database, { written }: Save) {
  const added = written.flatMap(({ collection, id, before }) => {
    const record = before ? undefined : database.get(collection, id);
    if (before) database.restore(collection, before);
    else database.remove(collection, id);
    return record ? { collection, place: { _id: id, createdAt: record.createdAt } } : [];
  });
  return Map.groupBy(added, ({ collection }) => collection);
}

/** Deletes old saves, at most 20 at a time: after a weekend there may be thousands. */
function forgetOldOnes(database: Database, collection: SaveCollection) {
  const oldest = new Date(Date.now() - remembered[collection]).toISOString();
  for (const { _id, updatedAt } of database.each<Save>(collection).take(20)) {
    if (updatedAt >= oldest) return;
    database.remove(collection, _id);
  }
}

/**
 * Runs a save once, even if the app repeats it after a lost answer. If the app sends the same again, returns the first
 * answer. If the user has corrected something, the new save replaces the first and keeps its ids and numbers. Refuses the
 * correction if somebody has already worked with what the first save stored.
 *
 * `keys` are the id of the open form, then those that the form had before a restart or has in another tab. Under these the user
 * may have written another record, so only exactly the same counts as repeated.
 */
export function saveOnce(
  database: Database,
  sender: string,
  keys: string[],
  body: unknown,
  run: (database: Database) => unknown,
  saves: SaveCollection = 'saves',
): unknown {
  const digest = digestOf(body);
  const [_id, ...earlier] = keys.map((key) => digestOf(sender, key));
  const first = database.get<Save>(saves, _id);
  const known = first ? [first] : earlier.map((id) => database.get<Save>(saves, id));
  const same = known.find((save) => save?.body === digest);
  if (same) return same.answer;
  if (first && wasUsedSince(database, first)) refuse(412, 'The first one had arrived, and others have built on it');

  const places = first && undoSave(database, first);
  const numbers: Save['numbers'] = {};
  const answer = run({
    ...database,
    add: (collection, firm, record) =>
      database.add(collection, firm, { ...places?.get(collection)?.shift()?.place, ...record }),
    next(series, highest) {
      const drawn = (numbers[series] ??= []);
      const number = first?.numbers[series]?.[drawn.length] ?? database.next(series, () => Math.max(highest(), ...drawn));
      drawn.push(number);
      return number;
    },
  });
  if (answer instanceof Refusal) {
    // Throwing undoes this transaction, so that the first save stays.
    if (first) throw answer;
    return answer;
  }
  const original = new Map(first?.written.map((one) => [`${one.collection} ${one.id}`, one]));
  const written = database.written().map(({ collection, id, before }): RecordChange => {
    const earliest = original.get(`${collection} ${id}`) ?? { before };
    return { collection, id, before: earliest.before, left: digestOf(database.get(collection, id)) };
  });
  const save: Save = { body: digest, answer, written, numbers };
  if (first) database.change<Save>(saves, _id, save);
  else database.add<Save>(saves, '', { ...save, _id });
  // The same may still arrive under an earlier id, from the other tab or from before the restart. Without `written`, another record
  // under that id doesn't replace this one.
  for (const id of earlier) {
    if (!database.get(saves, id)) database.add<Save>(saves, '', { ...save, written: [], numbers: {}, _id: id });
  }
  forgetOldOnes(database, saves);
  return answer;
}
