/** Returns the list without `one`, or with `one` appended if it wasn't there. `keyOf` returns what identifies an entry. */
export function toggled<One>(list: readonly One[], one: One, keyOf: (entry: One) => unknown = (entry) => entry): One[] {
  const others = list.filter((entry) => keyOf(entry) !== keyOf(one));
  return others.length < list.length ? others : [...list, one];
}
