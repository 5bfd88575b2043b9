import { createHash } from 'node:crypto';
import { DAY } from '../src/services/days.ts';
import type { Database, Stored } from './database.ts';
import { Refusal, refuse } from './service.ts';

/** What a save did to a record: how it was before, unless it was added, and a digest of how it was left. */
type Written = { collection: string; id: string; before?: Stored; left: string };

/** In "saves": what a request that named itself was answered, what it wrote, and the numbers that it drew. */
type Save = { body: string; answer: unknown; written: Written[]; numbers: Record<string, number[]> };

/** Nobody works with these: who has read a notice hasn't built on what it tells of. */
const ASIDE = ['momVisits', 'notifications', 'saves', 'unsentMails'];

const ID = /[\da-f]{24}/g;

const digestOf = (...parts: unknown[]) => createHash('sha256').update(JSON.stringify(parts)).digest('base64url');

/** Whether a record that the save wrote has changed since, or another one names what it added. */
function isBuiltOn(database: Database, { written, updatedAt }: Save & Stored): boolean {
  const counted = written.filter(({ collection }) => !ASIDE.includes(collection));
  if (counted.some(({ collection, id, left }) => digestOf(database.get(collection, id)) !== left)) return true;
  const own = new Set(written.map(({ id }) => id));
  const added = new Set(counted.flatMap(({ id, before }) => (before ? [] : id)));
  return database
    .changedSince(updatedAt)
    .filter(({ collection, record }) => !ASIDE.includes(collection) && !own.has(record._id))
    .some(({ record }) => JSON.stringify(record).match(ID)?.some((id) => added.has(id)));
}

/** Makes all as it was before the save, and gives the places of what it added. */
function takeBack(database: Database, { written }: Save) {
  const added = written.flatMap(({ collection, id, before }) => {
    const record = before ? undefined : database.get(collection, id);
    if (before) database.restore(collection, before);
    else database.remove(collection, id);
    return record ? { collection, place: { _id: id, createdAt: record.createdAt } } : [];
  });
  return Map.groupBy(added, ({ collection }) => collection);
}

/** They hold copies of what they changed, and all records lie in memory. */
function forgetOldOnes(database: Database) {
  const oldest = new Date(Date.now() - 30 * DAY).toISOString();
  for (const { _id, updatedAt } of database.each<Save>('saves')) {
    if (updatedAt >= oldest) return;
    database.remove('saves', _id);
  }
}

/**
 * Lets a save count once that comes again because its answer was lost. The same one is only answered anew. One that was
 * corrected meanwhile replaces the first, with its ids and numbers, unless somebody has built on that.
 */
export function saveOnce(
  database: Database,
  sender: string,
  key: string,
  body: unknown,
  run: (database: Database) => unknown,
): unknown {
  const _id = digestOf(sender, key);
  const digest = digestOf(body);
  const first = database.get<Save>('saves', _id);
  if (first?.body === digest) return first.answer;
  if (first && isBuiltOn(database, first)) refuse(412, 'The first one had arrived, and others have built on it');

  const places = first && takeBack(database, first);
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
    // What it keeps must not cost the first one.
    if (first) throw answer;
    return answer;
  }
  const original = new Map(first?.written.map((one) => [`${one.collection} ${one.id}`, one]));
  const written = database.written().map(({ collection, id, before }): Written => {
    const earliest = original.get(`${collection} ${id}`) ?? { before };
    return { collection, id, before: earliest.before, left: digestOf(database.get(collection, id)) };
  });
  const save: Save = { body: digest, answer, written, numbers };
  if (first) database.change<Save>('saves', _id, save);
  else database.add<Save>('saves', '', { ...save, _id });
  forgetOldOnes(database);
  return answer;
}
