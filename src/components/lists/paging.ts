import { logFailure, refusalOf, type RequestResult } from '@/services/requests';
import { createObservable } from '@/services/observable';

type Row = { _id: string };

type Load = 'first' | 'refresh' | 'next' | 'again';

export type Pages<One extends Row> = {
  rows: readonly One[];
  /** How many pages the rows make up. */
  count: number;
  /** The load that runs: page 1, page 1 under the rows now shown, the page after them, or all of them anew. */
  busy?: Load;
  /** The latest load failed; the rows are those from before. */
  failed?: Load;
  /** Why the signed-in user may not load it. */
  refusal?: string;
};

export type Pager<One extends Row> = ReturnType<typeof createPager<One>>;

// Records added meanwhile push the last rows of one page into the next.
function join<One extends Row>(rows: readonly One[], page: readonly One[]): readonly One[] {
  const known = new Set(rows.map(({ _id }) => _id));
  return [...rows, ...page.filter(({ _id }) => !known.has(_id))];
}

/**
 * Loads a list page by page, one page at a time. A page that failed is asked for again, a load of page 1
 * takes the place of any other. A list of something else has a pager of its own.
 */
export function createPager<One extends Row>(request: (page: number) => Promise<RequestResult<One[]>>) {
  const { get: pages, set, subscribe } = createObservable<Pages<One>>({ rows: [], count: 0 });
  const change = (changes: Partial<Pages<One>>) => set({ ...pages(), ...changes });
  let latest = 0;

  async function load(from: number, busy: Load, to = from) {
    const mine = ++latest;
    change({ busy, failed: undefined });
    let rows = from === 1 ? [] : pages().rows;
    for (let page = from; page <= to; page++) {
      const { data, error } = await request(page);
      if (mine !== latest) return;
      if (!Array.isArray(data)) {
        logFailure('Error while loading a page : ', error ?? new Error('The answer is no list'));
        return change({ busy: undefined, failed: busy, refusal: error && refusalOf(error) });
      }
      rows = join(rows, data);
    }
    change({ rows, count: to, busy: undefined });
  }

  return {
    pages,
    subscribe,
    first: () => load(1, 'first'),
    refresh: () => load(1, 'refresh'),
    /** For who comes back to the list: all of its pages anew, while the rows stay. */
    again: () => (pages().count > 0 ? load(1, 'again', pages().count) : load(1, 'first')),
    async next() {
      const { count, busy } = pages();
      if (count > 0 && !busy) await load(count + 1, 'next');
    },
  };
}
