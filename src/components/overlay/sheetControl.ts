import { createObservable } from '@/services/observable';

type Phase = 'closed' | 'open' | 'closing';

/** Opens and closes one sheet. The object never changes, so that any callback can keep it. */
export type SheetControl = {
  open(): void;
  /**
   * Calls `then` after the sheet has closed, or at once if it wasn't open. Ignores a press event, so that buttons can use
   * `onPress={control.close}`.
   */
  close(then?: (() => void) | object): void;
  /** Returns whether the sheet is closed, open or closing. */
  phase(): Phase;
  closed(): void;
  /** Called when the sheet's screen is removed. Drops the callbacks that are still waiting for the sheet to close. */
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
