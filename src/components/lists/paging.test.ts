import type { RequestResult } from '@/services/requests';
import { createPager } from './paging';

type Answer = RequestResult<{ _id: string }[]>;

const rows = (...ids: string[]) => ids.map((_id) => ({ _id }));
const answer = (...ids: string[]): Answer => ({ data: rows(...ids), status: 200, headers: {} });
const failure: Answer = { error: new Error('no connection') };

/** Creates a pager whose requests wait until the test answers them. */
function pagerByHand() {
  const asked: { page: number; answer: (with_: Answer) => Promise<void> }[] = [];
  const pager = createPager((page) => {
    const { promise, resolve } = Promise.withResolvers<Answer>();
    asked.push({
      page,
      answer: async (given) => {
        resolve(given);
        await promise;
        await Promise.resolve();
      },
    });
    return promise;
  });
  return { pager, asked };
}

beforeEach(() => jest.spyOn(console, 'log').mockImplementation());

test('loads one page at a time, in page order, each record once', async () => {
  const { pager, asked } = pagerByHand();
  void pager.next();
  expect(asked).toHaveLength(0);

  void pager.first();
  void pager.next();
  expect(pager.pages()).toMatchObject({ busy: 'first', rows: [] });
  await asked[0].answer(answer('a', 'b'));

  void pager.next();
  void pager.next();
  await asked[1].answer(answer('b', 'c'));
  expect(asked.map(({ page }) => page)).toEqual([1, 2]);
  expect(pager.pages()).toEqual({ rows: rows('a', 'b', 'c'), count: 2, busy: undefined, failed: undefined });
});

test('keeps the rows when a page fails, and asks for that page again', async () => {
  const { pager, asked } = pagerByHand();
  void pager.first();
  await asked[0].answer(answer('a'));
  void pager.next();
  await asked[1].answer(failure);
  expect(pager.pages()).toMatchObject({ rows: rows('a'), count: 1, failed: 'next', busy: undefined });

  void pager.next();
  await asked[2].answer({ data: { message: 'no list' }, status: 200, headers: {} } as unknown as Answer);
  expect(pager.pages()).toMatchObject({ rows: rows('a'), count: 1, failed: 'next' });

  void pager.next();
  await asked[3].answer(answer('b'));
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2, 2]);
  expect(pager.pages()).toMatchObject({ rows: rows('a', 'b'), count: 2, failed: undefined });
});

test('a reload drops the answer of a page that was under way', async () => {
  const { pager, asked } = pagerByHand();
  void pager.first();
  await asked[0].answer(answer('a'));
  void pager.next();
  void pager.refresh();
  await asked[2].answer(answer('x'));
  await asked[1].answer(answer('b'));
  expect(pager.pages()).toEqual({ rows: rows('x'), count: 1, busy: undefined, failed: undefined });
});

test('who comes back finds the rows, and all of them anew', async () => {
  const { pager, asked } = pagerByHand();
  void pager.again();
  expect(pager.pages().busy).toBe('first');
  await asked[0].answer(answer('a', 'b'));
  void pager.next();
  await asked[1].answer(answer('c'));

  void pager.again();
  await asked[2].answer(answer('new', 'a'));
  expect(pager.pages()).toMatchObject({ rows: rows('a', 'b', 'c'), busy: 'again' });
  await asked[3].answer(answer('a', 'c'));
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 1, 2]);
  expect(pager.pages()).toEqual({ rows: rows('new', 'a', 'c'), count: 2, busy: undefined, failed: undefined });

  void pager.again();
  await asked[4].answer(failure);
  expect(pager.pages()).toMatchObject({ rows: rows('new', 'a', 'c'), count: 2, failed: 'again' });
});
