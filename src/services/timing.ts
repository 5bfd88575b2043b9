import { useEffect, useRef } from 'react';

let pace = 1;

/** Lets tests shorten all delays of the app. Their order stays the same. */
export const setPace = (factor: number) => {
  pace = factor;
};

export function after(ms: number, run: () => void): () => void {
  const timer = setTimeout(run, ms * pace);
  return () => clearTimeout(timer);
}

// Disappearing texts and polling keep a minimum delay even in fast tests. Otherwise tests and screenshots would miss a
// text, and the app would do little but poll.
const GLANCE = 800;
const unhurried = (ms: number) => Math.max(ms * pace, Math.min(ms, GLANCE));

const PARTS = 4;

/**
 * Runs a callback after the time for which a text stays on the screen. Waits in several parts: a phone that was too busy to
 * draw the text still shows it for most of that time.
 */
export function afterReading(ms: number, run: () => void): () => void {
  let left = PARTS;
  let timer: ReturnType<typeof setTimeout>;
  const next = () => {
    left -= 1;
    timer = setTimeout(left > 0 ? next : run, unhurried(ms) / PARTS);
  };
  next();
  return () => clearTimeout(timer);
}

export function every(ms: number, run: () => void): () => void {
  const timer = setInterval(run, unhurried(ms));
  return () => clearInterval(timer);
}

/**
 * Runs a callback once the latest change is on the screen. Use it for requests: on a cheap phone, sending a few takes
 * longer than rendering.
 */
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
 * Returns `after` or `afterReading` for a component. Unmounting the component cancels its pending callbacks, and a late
 * answer can't add new ones.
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
