import { setImmediate } from 'node:timers/promises';

let lastTurn: Promise<unknown> = Promise.resolve();

/**
 * Waits for a turn of its own. The services handle all waiting requests between two turns, so that a long piece of work that
 * is split into turns blocks nobody.
 */
export const nextTurn = () => (lastTurn = lastTurn.then(() => setImmediate()));
