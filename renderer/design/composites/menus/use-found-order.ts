import { useInsertionEffect, useRef } from "react";

type Shown = Readonly<{ query: string; places: ReadonlyMap<string, number> }>;

/**
 * What is found late comes behind what is shown, until the query changes: whoever reads a list is about to pick from it.
 * That holds for all searches, so each gives its rows through here before it cuts or draws them.
 */
export function useFoundOrder<Row>(
  rows: readonly Row[],
  query: string,
  keyOf: (row: Row) => string,
): readonly Row[] {
  // Not state: setting that while rendering would run the owner a second time.
  const committed = useRef<Shown>({ query, places: new Map() });
  const last = committed.current;
  const { ordered, places } = orderFound(rows, last.query === query ? last.places : new Map(), keyOf);
  useInsertionEffect(() => {
    committed.current = { query, places };
  });
  return ordered;
}

type Rows = Readonly<{ id: string; items: readonly unknown[] }>;
/** `key` is unique among them. */
type Part<Group> = Group & Readonly<{ key: string }>;

/** As `useFoundOrder`. What comes late into any group but the last stands behind that, in a part of its own. */
export function useFoundGroups<Group extends Rows>(
  groups: readonly Group[],
  query: string,
  keyOf: (row: Group["items"][number]) => string,
): readonly Part<Group>[] {
  const rows = groups.flatMap((group) => group.items.map((item) => ({ item, group })));
  const ordered = useFoundOrder(rows, query, ({ item, group }) => `${group.id} ${keyOf(item)}`);
  const parts: { group: Group; items: unknown[] }[] = [];
  for (const { item, group } of ordered) {
    const part = parts.at(-1);
    if (part?.group === group) part.items.push(item);
    else parts.push({ group, items: [item] });
  }
  return parts.map(({ group, items }, place) => {
    const earlier = parts.slice(0, place).filter((part) => part.group === group).length;
    return { ...group, items, key: `${group.id} ${earlier}` };
  });
}

function orderFound<Row>(
  rows: readonly Row[],
  places: ReadonlyMap<string, number>,
  keyOf: (row: Row) => string,
) {
  const counts = new Map<string, number>();
  const keys = rows.map((row) => {
    const key = keyOf(row);
    const count = counts.get(key) ?? 0;
    counts.set(key, count + 1);
    return `${count} ${key}`;
  });
  const late = keys.filter((key) => !places.has(key));
  // Whoever has left keeps their place, and may come back to it.
  const all = late.length > 0 ? new Map(places) : places;
  for (const key of late) (all as Map<string, number>).set(key, all.size);
  const placeAt = (at: number) => all.get(keys[at] ?? "") ?? 0;
  const order = rows.map((_, at) => at).sort((one, other) => placeAt(one) - placeAt(other));
  const isKept = order.every((from, to) => from === to);
  return { ordered: isKept ? rows : order.flatMap((at) => rows.slice(at, at + 1)), places: all };
}
