import { useEffect, useSyncExternalStore } from 'react';

/** What waits to be shown, one after another, by a host that stands once in the app. */
export function createQueue<Item>() {
  let items: readonly Item[] = [];
  const listeners = new Set<() => void>();
  const change = (next: readonly Item[]) => {
    items = next;
    listeners.forEach((listener) => listener());
  };
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  const first = () => items.at(0);
  return {
    items: () => items,
    add: (item: Item) => change([...items, item]),
    dropLast: () => change(items.slice(0, -1)),
    next: () => change(items.slice(1)),
    /** For the host: the item to show now. */
    useFirst() {
      useEffect(() => () => change([]), []);
      return useSyncExternalStore(subscribe, first, first);
    },
  };
}
