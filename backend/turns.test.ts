import { nextTurn, ownTurn, strangersTurn } from './turns';

test('whoever asks for much waits for the others after each piece, and new requests are handled in between', async () => {
  let round = 0;
  const count = () => {
    round += 1;
    counting = setImmediate(count);
  };
  let counting = setImmediate(count);
  const [asha, ravi, list] = [{}, {}, {}];
  const done: [name: string, round: number][] = [];
  const work = async (name: string, turn: Promise<unknown>) => {
    await turn;
    done.push([name, round]);
  };
  const asked = ['a1', 'a2', 'a3'].map((name) => work(name, ownTurn(asha)));
  asked.push(work('part 1', nextTurn(list)), work('part 2', nextTurn(list)), work('r1', ownTurn(ravi)));
  await Promise.all(asked);
  clearImmediate(counting);
  expect(done.map(([name]) => name)).toEqual(['a1', 'r1', 'part 1', 'a2', 'part 2', 'a3']);
  // The first requests of Asha and Ravi are handled in the same round, everything else in a round of its own.
  expect(new Set(done.map((one) => one[1])).size).toBe(5);
});

test('strangers wait for each other, also after a failure, and leave pauses for everybody else', async () => {
  const done: number[] = [];
  let busy = 0;
  const checkPassword = (number: number) => () => {
    const start = performance.now();
    while (performance.now() < start + 20);
    busy += performance.now() - start;
    done.push(number);
    if (number === 2) throw new Error('Wrong password');
  };
  const start = performance.now();
  const answers = await Promise.allSettled([1, 2, 3, 4, 5, 6].map((number) => strangersTurn(checkPassword(number))));
  expect(performance.now() - start - busy).toBeGreaterThan(busy / 10);
  expect(answers.map(({ status }) => status === 'fulfilled')).toEqual([true, false, true, true, true, true]);
  expect(done).toEqual([1, 2, 3, 4, 5, 6]);
});
