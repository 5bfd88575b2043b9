import { createObservable } from '@/services/observable';

type Phase = 'closed' | 'open' | 'closing';

/** Drives one sheet. It stays the same object, so that any callback can hold it. */
export type SheetControl = {
  open(): void;
  /** `then` follows the closing; it runs at once when the sheet wasn't open. A press that closes it hands over its event. */
  close(then?: (() => void) | object): void;
  /** For the sheet itself. */
  phase(): Phase;
  closed(): void;
  /** The sheet's screen has gone; steps still due are dropped. */
  reset(): void;
  subscribe(listener: () => void): () => void;
};

export function createSheetControl(): SheetControl {
  const { get: phase, set: change, subscribe } = createObservable<Phase>('closed');
  let next: (() => void)[] = [];
  const control: SheetControl = {
    open() {
      if (phase() === 'closing') next.push(control.open);
      else change('open');
    },
    close(given) {
      const then = typeof given === 'function' ? (given as () => void) : undefined;
      if (phase() === 'closed') return then?.();
      if (then) next.push(then);
      if (phase() === 'open') change('closing');
    },
    phase,
    closed() {
      const steps = next;
      next = [];
      change('closed');
      steps.forEach((step) => step());
    },
    reset() {
      next = [];
      change('closed');
    },
    subscribe,
  };
  return control;
}
