/** A list without an entry that it has, or with one that it hasn't at its end. `keyOf` tells entries apart. */
export function toggled<One>(list: readonly One[], one: One, keyOf: (entry: One) => unknown = (entry) => entry): One[] {
  const others = list.filter((entry) => keyOf(entry) !== keyOf(one));
  return others.length < list.length ? others : [...list, one];
}
