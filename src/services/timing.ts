import { useEffect, useRef } from 'react';

let pace = 1;

/** Tests run the app's delays faster; their order stays. */
export const setPace = (factor: number) => {
  pace = factor;
};

export function after(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, ms * pace);
  return () => clearTimeout(timer);
}

// What stays or comes again does so slowly enough also at a fast pace: for tests and pictures to find a text, and to
// do little else than ask for news.
const GLANCE = 400;
const unhurried = (ms: number) => Math.max(ms * pace, Math.min(ms, GLANCE));

/** How long a text stays. */
export function afterReading(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, unhurried(ms));
  return () => clearTimeout(timer);
}

export function every(ms: number, run: () => void): () => void {
  const timer = setInterval(run, unhurried(ms));
  return () => clearInterval(timer);
}

/** Runs once what has just changed is on the screen: to send a few requests takes a cheap phone longer than to draw. */
export function afterPaint(run: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const frame = requestAnimationFrame(() => (timer = setTimeout(run)));
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}

export const wait = (ms: number) => new Promise<void>((resolve) => after(ms, resolve));

/**
 * `after`, or `afterReading`, for a component: what is still due when it goes away is dropped, and so is what a late answer
 * adds then.
 */
export function useLater(start = after) {
  const due = useRef<Set<() => void>>(undefined);
  useEffect(() => {
    const begun = new Set<() => void>();
    due.current = begun;
    return () => {
      due.current = undefined;
      begun.forEach((cancel) => cancel());
    };
  }, []);
  return (ms: number, run: () => void) => {
    const begun = due.current;
    if (!begun) return () => {};
    const cancel = start(ms, () => {
      begun.delete(cancel);
      run();
    });
    begun.add(cancel);
    return cancel;
  };
}
