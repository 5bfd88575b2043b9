import { DAY } from '../src/services/days';
import { openDatabase } from './database';
import { saveOnce } from './saves';
import { Refusal, refuse } from './service';

type Line = { text: string; number?: number };
type Total = { count: number };

function setUp() {
  const database = openDatabase(':memory:');
  const lines = () => database.list<Line>('lines');
  const highest = () => Math.max(0, ...lines().map(({ number = 0 }) => number));
  /** Saves a numbered line for each text, and adds them to the sender's total. */
  const save = (texts: string[], { sender = 'asha', keys = ['form'] } = {}) =>
    database.transaction(() =>
      saveOnce(database, sender, keys, texts, (within) => {
        const { count } = within.get<Total>('totals', sender)!;
        within.change<Total>('totals', sender, { count: count + texts.length });
        return texts.map((text) => {
          if (text === '') refuse(400, 'text: is empty');
          return within.add<Line>('lines', 'firm', { text, number: within.next('lines', highest) });
        });
      }),
    );
  database.transaction(() => ['asha', 'ravi'].forEach((_id) => database.add<Total>('totals', 'firm', { _id, count: 0 })));
  return { database, lines, save, count: () => database.get<Total>('totals', 'asha')?.count };
}

test('a save that comes again counts once, as sent last, with its ids, numbers and place', () => {
  const { database, lines, save, count } = setUp();
  const texts = () => lines().map(({ text }) => text);
  const first = save(['one', 'two']);
  save(['of another'], { sender: 'ravi' });
  const before = lines();
  expect(save(['one', 'two'])).toEqual(first);
  expect(() => save(['corrected', ''])).toThrow(Refusal);
  expect(lines()).toEqual(before);

  save(['corrected', 'two', 'three']);
  expect(texts()).toEqual(['corrected', 'two', 'of another', 'three']);
  expect(lines().map(({ number }) => number)).toEqual([1, 2, 3, 4]);
  expect(lines().slice(0, 3).map(({ _id }) => _id)).toEqual(before.map(({ _id }) => _id));
  expect(count()).toBe(3);
  save(['one']);
  expect(texts()).toEqual(['one', 'of another']);
  expect(count()).toBe(1);
  database.close();
});

test('after a restart, the same counts once, and anything else is another record', () => {
  const { lines, save } = setUp();
  const first = save(['one']);
  expect(save(['one'], { keys: ['reopened', 'form'] })).toEqual(first);
  save(['two'], { keys: ['reopened', 'form'] });
  save(['three'], { keys: ['reopened', 'form'] });
  expect(lines().map(({ text }) => text)).toEqual(['one', 'three']);
});

test('what another tab has sent first counts once, and doesn’t replace what else is written here', () => {
  const { lines, save } = setUp();
  const keys = ['other tab', 'form'];
  for (const text of ['one', 'mistyped', 'one']) save([text], { keys });
  save(['one']);
  expect(lines().map(({ text }) => text)).toEqual(['one']);
  save(['two']);
  save(['three']);
  expect(lines().map(({ text }) => text)).toEqual(['one', 'three']);
});

test.each<[string, isReplaced: boolean, (database: ReturnType<typeof openDatabase>, id: string) => unknown]>([
  ['something else was added', true, (database) => database.add<Line>('lines', 'firm', { text: 'other' })],
  ['a notice of it was read', true, (database, id) => database.add('notifications', 'firm', { link: id })],
  ['minutes of it were opened', true, (database, id) => database.add('momVisits', 'firm', { momId: id })],
  ['it was changed', false, (database, id) => database.change<Line>('lines', id, { text: 'changed' })],
  ['it was removed', false, (database, id) => database.remove('lines', id)],
  ['another record names it', false, (database, id) => database.add('comments', 'firm', { about: `line/${id}` })],
])('once %s, a corrected save replaces the first: %s', (_what, isReplaced, happen) => {
  const { database, lines, save } = setUp();
  save(['one', 'two']);
  database.transaction(() => happen(database, lines()[1]._id));
  const before = lines();
  const correct = () => save(['corrected', 'two']);
  if (isReplaced) {
    correct();
    expect(lines()[0].text).toBe('corrected');
  } else {
    expect(correct).toThrow(expect.objectContaining({ status: 412 }));
    expect(lines()).toEqual(before);
  }
  database.close();
});

test('saves are forgotten after a month, and notifications after a day, a few at each save', () => {
  const { database } = setUp();
  const save = (key: string, collection?: 'sentNotifications') =>
    database.transaction(() => saveOnce(database, 'asha', [key], key, () => key, collection));
  const left = () => [database.list('saves').length, database.list('sentNotifications').length];
  const at = (day: number) => jest.useFakeTimers({ now: Date.now() + day * DAY });
  save('one');
  for (let sent = 0; sent < 50; sent++) save(`bell ${sent}`, 'sentNotifications');
  at(2);
  save('the next bell', 'sentNotifications');
  expect(left()).toEqual([1, 31]);
  for (const key of ['another', 'one more']) save(key, 'sentNotifications');
  at(29);
  save('two');
  expect(left()).toEqual([1, 3]);
  jest.useRealTimers();
  database.close();
});
