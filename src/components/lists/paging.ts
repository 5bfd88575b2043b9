import { logFailure, type RequestResult, whyUnavailable } from '@/services/requests';
import { createObservable } from '@/services/observable';

type Row = { _id: string };

type Load = 'first' | 'refresh' | 'next' | 'again';

export type Pages<One extends Row> = {
  rows: readonly One[];
  /** The number of loaded pages. */
  count: number;
  /**
   * The running load. `first`: page 1, with a spinner in place of the rows. `refresh`: page 1, while the old rows stay.
   * `next`: the following page. `again`: all loaded pages, while the old rows stay.
   */
  busy?: Load;
  /** The latest load, if it failed. `rows` are then still those from before. */
  failed?: Load;
  /** Why trying again can't help: the user has no right, made too many attempts, or the list's project is deleted. */
  refusal?: string;
};

export type Pager<One extends Row> = ReturnType<typeof createPager<One>>;

// Adds a page without duplicates. Records that were created since the last request push rows from one page into the next.
function addPage<One extends Row>(rows: readonly One[], page: readonly One[]): readonly One[] {
  const known = new Set(rows.map(({ _id }) => _id));
  return [...rows, ...page.filter(({ _id }) => !known.has(_id))];
}

/**
 * Loads a list page by page, one request at a time. `next()` requests a failed page again. Loading page 1 cancels any other
 * load. Each list needs its own pager.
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
        return change({ busy: undefined, failed: busy, refusal: error && whyUnavailable(error) });
      }
      rows = addPage(rows, data);
    }
    change({ rows, count: to, busy: undefined });
  }

  return {
    pages,
    subscribe,
    first: () => load(1, 'first'),
    refresh: () => load(1, 'refresh'),
    /** Reloads all loaded pages when the user returns to the list. The old rows stay visible meanwhile. */
    again: () => (pages().count > 0 ? load(1, 'again', pages().count) : load(1, 'first')),
    async next() {
      const { count, busy } = pages();
      if (count > 0 && !busy) await load(count + 1, 'next');
    },
  };
}
