/**
 * Compares lists, objects and maps one level deep, stopping at the first difference; nested values
 * count as equal by identity, unless `areSameItems` gets its own `areEqual`.
 */
export function areSameItems<Item>(
  a: readonly Item[],
  b: readonly Item[],
  areEqual: (a: Item, b: Item) => boolean = Object.is,
): boolean {
  if (a === b) return true;
  if (a.length !== b.length) return false;
  for (let index = 0; index < a.length; index++) {
    if (a[index] !== b[index] && !areEqual(a[index] as Item, b[index] as Item)) return false;
  }
  return true;
}

export function haveSameMembers<Value extends object>(a: Value, b: Value): boolean {
  for (const key in a) if (a[key] !== b[key]) return false;
  // Finds keys that only `b` has. A missing key equals one that holds undefined.
  for (const key in b) if (a[key] !== b[key]) return false;
  return true;
}

export function haveSameEntries<Key, Value>(a: ReadonlyMap<Key, Value>, b: ReadonlyMap<Key, Value>): boolean {
  if (a.size !== b.size) return false;
  for (const [key, value] of a) if (!b.has(key) || b.get(key) !== value) return false;
  return true;
}
