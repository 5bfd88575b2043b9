import type { ReactNode } from 'react';
import { createObservable } from '@/services/observable';

/** What is drawn over the screens, the topmost last. */
export type Layer = {
  id: number;
  content: ReactNode;
  onDismiss: () => void;
  /** Its screen is under another one now: it waits there, unseen, with what was typed in it. */
  away: boolean;
  /** Lies over what opens later too. */
  blocking: boolean;
};

const { get: layers, set: change, subscribe } = createObservable<readonly Layer[]>([]);
let lastId = 0;

export const overlayStack = {
  newId: () => ++lastId,
  layers,
  subscribe,
  top: () => layers().findLast(({ away }) => !away),
  /** A layer that is already open keeps its place. */
  put(layer: Layer) {
    const at = layers().findIndex(({ id }) => id === layer.id);
    const open = layers()[at];
    if (!open) change([...layers(), layer].sort((one, other) => Number(one.blocking) - Number(other.blocking)));
    else if (open.content !== layer.content || open.away !== layer.away) change(layers().with(at, layer));
    else open.onDismiss = layer.onDismiss;
  },
  remove(id: number) {
    if (layers().some((layer) => layer.id === id)) change(layers().filter((layer) => layer.id !== id));
  },
  /** The back key belongs to the topmost layer alone, also when that one can't be dismissed. */
  dismissTop(): boolean {
    const top = overlayStack.top();
    top?.onDismiss();
    return top !== undefined;
  },
};
