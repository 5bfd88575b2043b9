import { useEffect, useState } from 'react';

let pace = 1;

/** Tests run the app's delays faster; their order stays. */
export const setPace = (factor: number) => {
  pace = factor;
};

export function after(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, ms * pace);
  return () => clearTimeout(timer);
}

const GLANCE = 400;

/** How long a text stays. At a fast pace it still stays long enough for tests and pictures to find it. */
export function toRead(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, Math.max(ms * pace, Math.min(ms, GLANCE)));
  return () => clearTimeout(timer);
}

export function every(ms: number, run: () => void): () => void {
  const timer = setInterval(run, ms * pace);
  return () => clearInterval(timer);
}

export const wait = (ms: number) => new Promise<void>((resolve) => after(ms, resolve));

/** `after`, or `toRead`, for a component: what is still due when it goes away is dropped. */
export function useLater(start = after) {
  const [due] = useState(() => new Set<() => void>());
  useEffect(() => () => due.forEach((cancel) => cancel()), [due]);
  return (ms: number, run: () => void) => {
    const cancel = start(ms, () => {
      due.delete(cancel);
      run();
    });
    due.add(cancel);
    return cancel;
  };
}
