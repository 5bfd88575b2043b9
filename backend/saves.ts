import { createHash } from 'node:crypto';
import type { Database } from './database.ts';
import { Refusal } from './service.ts';

/** In "saves": what a request that named itself was answered, and the records that it added. */
type Save = { body: string; answer: unknown; added: [collection: string, id: string][] };

const digestOf = (...parts: unknown[]) => createHash('sha256').update(JSON.stringify(parts)).digest('base64url');

/**
 * Lets a save count once that comes again because its answer was lost. The same one is only answered anew; one that was
 * corrected meanwhile takes the place of what the first has added, so `run` must keep what it does in added records.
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
  const known = database.get<Save>('saves', _id);
  if (known?.body === digest) return known.answer;
  for (const record of known?.added ?? []) database.remove(...record);

  const added: Save['added'] = [];
  const add: Database['add'] = (collection, firm, record) => {
    const stored = database.add(collection, firm, record);
    added.push([collection, stored._id]);
    return stored;
  };
  const answer = run({ ...database, add });
  if (answer instanceof Refusal) return answer;
  const save: Save = { body: digest, answer, added };
  if (known) database.change<Save>('saves', _id, save);
  else database.add<Save>('saves', '', { ...save, _id });
  return answer;
}
