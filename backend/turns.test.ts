import { nextTurn, ownTurn } from './turns';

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
