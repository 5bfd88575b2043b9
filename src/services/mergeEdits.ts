const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

type Fields = Record<string, unknown>;
const listIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** One item with its edited fields. */
function mergeItem(stored: Fields, read: Fields, edited: Fields): Fields {
  const changed = Object.entries(edited).filter(([name, value]) => !isSame(value, read[name]));
  const merged = changed.map(([name, value]) => [
    name,
    Array.isArray(value) ? mergeEdits(listIn(stored[name]), listIn(read[name]), value) : value,
  ]);
  return { ...stored, ...Object.fromEntries(merged) };
}

/**
 * A record's list is stored as a whole. This is what to store after somebody has read it and edited that, so that
 * what others have added, changed or taken out meanwhile stays so.
 */
export function mergeEdits<Item>(stored: Item[], read: Item[], edited: Item[], idOf: (item: Item) => unknown = (item) => item): Item[] {
  const byId = (items: Item[]) => new Map(items.map((item) => [idOf(item), item]));
  const [now, before, after] = [stored, read, edited].map(byId);
  return [
    ...stored
      .filter((item) => after.has(idOf(item)) || !before.has(idOf(item)))
      .map((item) => {
        const own = after.get(idOf(item));
        if (typeof own !== 'object') return item;
        return mergeItem(item as Fields, (before.get(idOf(item)) ?? {}) as Fields, own as Fields) as Item;
      }),
    ...edited.filter((item) => !now.has(idOf(item)) && !before.has(idOf(item))),
  ];
}
