/** Puts the items that `ids` names into that order, in the places that they have. The others stay where they are. */
export function arrangeByIds<Item extends Readonly<{ id: string }>>(
  items: readonly Item[],
  ids: readonly string[],
): Item[] {
  const named = ids.flatMap((id) => items.find((item) => item.id === id) ?? []);
  return items.map((item) => (ids.includes(item.id) && named.shift()) || item);
}
