import type { ReactNode } from 'react';
import { createObservable } from '@/services/observable';

/** An open overlay. In the list of layers the topmost is last. */
type Layer = {
  id: number;
  content: ReactNode;
  onDismiss: () => void;
  /** Another screen covers the overlay's screen. The overlay stays mounted but hidden, so that it keeps what the user typed. */
  isHidden: boolean;
  /** Stays above overlays that open later. */
  blocking: boolean;
};

const { get: layers, set: change, subscribe } = createObservable<readonly Layer[]>([]);
let lastId = 0;

export const overlayStack = {
  newId: () => ++lastId,
  layers,
  subscribe,
  top: () => layers().findLast(({ isHidden }) => !isHidden),
  /** Adds a layer, or updates it if it is already open. An open layer keeps its position. */
  put(layer: Layer) {
    const at = layers().findIndex(({ id }) => id === layer.id);
    const open = layers()[at];
    if (!open) change([...layers(), layer].sort((one, other) => Number(one.blocking) - Number(other.blocking)));
    else if (open.content !== layer.content || open.isHidden !== layer.isHidden) change(layers().with(at, layer));
    else open.onDismiss = layer.onDismiss;
  },
  remove(id: number) {
    if (layers().some((layer) => layer.id === id)) change(layers().filter((layer) => layer.id !== id));
  },
  /** Handles the back key: only the topmost layer receives it, even if it can't be dismissed. Returns whether one was open. */
  dismissTop(): boolean {
    const top = overlayStack.top();
    top?.onDismiss();
    return top !== undefined;
  },
};
