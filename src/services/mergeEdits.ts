const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

const listIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
/** Items without an id are told apart by what they hold. */
const contentOf = (item: unknown) => JSON.stringify(item);

/**
 * A record as it is stored by now, with the fields that the user has edited since it was read. If the user has edited one of
 * the fields that belong `together`, such as an address and its pin, all of these are theirs.
 */
export function mergeFields<Fields extends object>(
  stored: Fields,
  read: Partial<Fields>,
  edited: Fields,
  together: (keyof Fields)[] = [],
): Fields {
  const merged = { ...stored };
  const isEdited = (name: keyof Fields) => !isSame(edited[name], read[name]);
  for (const name of Object.keys(edited) as (keyof Fields)[]) {
    const own = edited[name];
    if (!(together.includes(name) ? together.some(isEdited) : isEdited(name))) continue;
    merged[name] = Array.isArray(own) ? (mergeEdits(listIn(stored[name]), listIn(read[name]), own) as typeof own) : own;
  }
  return merged;
}

/**
 * A record's list is stored as a whole. This is what to store after somebody has read it and edited that, so that
 * what others have added, changed or taken out meanwhile stays so.
 */
export function mergeEdits<Item>(stored: Item[], read: Item[], edited: Item[], idOf: (item: Item) => unknown = contentOf): Item[] {
  const byId = (items: Item[]) => new Map(items.map((item) => [idOf(item), item]));
  const [now, before, after] = [stored, read, edited].map(byId);
  return [
    ...stored
      .filter((item) => after.has(idOf(item)) || !before.has(idOf(item)))
      .map((item) => {
        const own = after.get(idOf(item));
        if (typeof own !== 'object' || own === null) return item;
        return mergeFields(item as object, before.get(idOf(item)) ?? {}, own) as Item;
      }),
    ...edited.filter((item) => !now.has(idOf(item)) && !before.has(idOf(item))),
  ];
}
