const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

const listIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
/** Identifies items without an id by their content. */
const contentOf = (item: unknown) => JSON.stringify(item);

/**
 * Returns the stored record with the fields that the user has edited since the app read it. If the user has edited one of
 * the fields in `linkedFields`, such as an address and its pin, the user's values win for all of them.
 */
export function mergeFields<Fields extends object>(
  stored: Fields,
  read: Partial<Fields>,
  edited: Fields,
  linkedFields: (keyof Fields)[] = [],
): Fields {
  const merged = { ...stored };
  const isEdited = (name: keyof Fields) => !isSame(edited[name], read[name]);
  for (const name of Object.keys(edited) as (keyof Fields)[]) {
    const own = edited[name];
    if (!(linkedFields.includes(name) ? linkedFields.some(isEdited) : isEdited(name))) continue;
    merged[name] = Array.isArray(own) ? (mergeEdits(listIn(stored[name]), listIn(read[name]), own) as typeof own) : own;
  }
  return merged;
}

/**
 * Merges the user's edits into a list that the services store as a whole. `read` is the list that the user started from.
 * What others have added, changed or removed since then stays so.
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
