import { setImmediate, setTimeout } from 'node:timers/promises';

let lastTurn: Promise<unknown> = Promise.resolve();
/** The last turn that each user or connection waits for. */
const awaited = new WeakMap<object, Promise<unknown>>();

function reserve(whose: object, turn: Promise<unknown>) {
  awaited.set(whose, turn);
  void turn.then(() => {
    if (awaited.get(whose) === turn) awaited.delete(whose);
  });
  return turn;
}

/**
 * Waits for the next turn of a user or connection. The services handle new requests after each turn, and each user waits
 * for only one turn at a time. So a user who sends much, or asks for long lists, doesn't hold up the others.
 */
export const nextTurn = (whose: object) =>
  reserve(whose, (awaited.get(whose) ?? Promise.resolve()).then(() => (lastTurn = lastTurn.then(() => setImmediate()))));

/** Returns at once, unless the same user has just sent another request: then it waits for their next turn. */
export const ownTurn = async (whose: object) => {
  if (awaited.has(whose)) await nextTurn(whose);
  else void reserve(whose, setImmediate());
};

let lastStranger: Promise<unknown> = Promise.resolve();

/**
 * Runs `work` for somebody who hasn't signed in. A password takes 40 ms to check, and strangers can send many at once. So each
 * waits for the one before, and for a pause in which the services answer everybody else, also on new connections.
 */
export function strangersTurn<Result>(work: () => Result): Promise<Result> {
  let pause = 0;
  const result = lastStranger.then(() => {
    const start = performance.now();
    try {
      return work();
    } finally {
      pause = (performance.now() - start) / 4;
    }
  });
  const rest = () => setTimeout(pause);
  lastStranger = result.then(rest, rest);
  return result;
}
