type Order<Item> = Readonly<{ idOf(item: Item): string; timeOf(item: Item): number }>;

/**
 * A list's first page as it was read again, the newest first, and behind it what has been pushed off it since. So it
 * still ends where the next page begins, and that needs no further reading. Nothing if more has come than a page holds.
 */
export function joinFirstPage<Item>(
  read: readonly Item[],
  held: readonly Item[],
  { idOf, timeOf }: Order<Item>,
): readonly Item[] | undefined {
  const [newestHeld, lastRead] = [held[0], read.at(-1)];
  if (!newestHeld || !lastRead || timeOf(newestHeld) < timeOf(lastRead)) return undefined;
  const ids = new Set(read.map(idOf));
  return [...read, ...held.filter((item) => timeOf(item) <= timeOf(lastRead) && !ids.has(idOf(item)))];
}
