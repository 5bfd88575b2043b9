import type { Database } from '../database.ts';
import { refuse } from '../service.ts';

type Tries = { count: number; until: string };

const current = (database: Database, what: string) => {
  const tries = database.get<Tries>('tries', what);
  return tries && Date.parse(tries.until) > Date.now() ? tries : undefined;
};

/** Refuses the request if `what` was tried at least `most` times. */
export function limitTries(database: Database, what: string, most: number) {
  const tries = current(database, what);
  if (tries && tries.count >= most) refuse(429, 'Too many tries, wait a while');
}

/** Counts a try. All tries are forgotten `minutes` after the first one. */
export function countTry(database: Database, what: string, minutes: number) {
  const tries = current(database, what);
  if (tries) return void database.change<Tries>('tries', what, { count: tries.count + 1 });
  forgetTries(database, what);
  database.add<Tries>('tries', '', {
    _id: what,
    count: 1,
    until: new Date(Date.now() + minutes * 60_000).toISOString(),
  });
}

export const forgetTries = (database: Database, what: string) => database.remove('tries', what);
