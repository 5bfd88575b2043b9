import type { ReactNode } from 'react';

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

let layers: readonly Layer[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

const change = (next: readonly Layer[]) => {
  layers = next;
  listeners.forEach((listener) => listener());
};

export const overlayStack = {
  newId: () => ++lastId,
  layers: () => layers,
  top: () => layers.findLast(({ away }) => !away),
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  /** A layer that is already open keeps its place. */
  put(layer: Layer) {
    const at = layers.findIndex(({ id }) => id === layer.id);
    if (at < 0) change([...layers, layer].sort((one, other) => Number(one.blocking) - Number(other.blocking)));
    else if (layers[at].content !== layer.content || layers[at].away !== layer.away) change(layers.with(at, layer));
    else layers[at].onDismiss = layer.onDismiss;
  },
  remove(id: number) {
    if (layers.some((layer) => layer.id === id)) change(layers.filter((layer) => layer.id !== id));
  },
  /** The back key belongs to the topmost layer alone, also when that one can't be dismissed. */
  dismissTop(): boolean {
    const top = overlayStack.top();
    top?.onDismiss();
    return top !== undefined;
  },
};
