import { useEffect, useSyncExternalStore } from 'react';
import { createObservable } from '@/services/observable';

/** What waits to be shown, one after another, by a host that stands once in the app. */
export function createQueue<Item>() {
  const { get: items, set, subscribe } = createObservable<readonly Item[]>([]);
  const first = () => items().at(0);
  return {
    items,
    add: (item: Item) => set([...items(), item]),
    drop: (item: Item) => set(items().filter((other) => other !== item)),
    dropLast: () => set(items().slice(0, -1)),
    next: () => set(items().slice(1)),
    /** For the host: the item to show now. */
    useFirst() {
      useEffect(() => () => set([]), []);
      return useSyncExternalStore(subscribe, first, first);
    },
  };
}
