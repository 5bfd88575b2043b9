import { useEffect, useSyncExternalStore } from 'react';
import { createObservable } from '@/services/observable';

/** Creates a queue of items, which a host component shows one after another. The app renders that host once. */
export function createQueue<Item>() {
  const { get: items, set, subscribe } = createObservable<readonly Item[]>([]);
  const first = () => items().at(0);
  return {
    items,
    subscribe,
    add: (item: Item) => set([...items(), item]),
    drop: (item: Item) => set(items().filter((other) => other !== item)),
    dropLast: () => set(items().slice(0, -1)),
    next: () => set(items().slice(1)),
    /** Returns the item that the host component shows now. When the host unmounts, the queue is emptied. */
    useFirst() {
      useEffect(() => () => set([]), []);
      return useSyncExternalStore(subscribe, first, first);
    },
  };
}
