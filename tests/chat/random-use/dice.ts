export type Dice = ReturnType<typeof createDice>;

/** The same throws for the same seed. */
export function createDice(seed: number) {
  let state = seed;

  /** From 0 up to, but without, 1. */
  function fraction(): number {
    state = (state + 0x9e3779b9) | 0;
    let mixed = Math.imul(state ^ (state >>> 16), 0x21f0aaad);
    mixed = Math.imul(mixed ^ (mixed >>> 15), 0x735a2d97);
    return ((mixed ^ (mixed >>> 15)) >>> 0) / 2 ** 32;
  }

  const below = (limit: number) => Math.floor(fraction() * limit);
  const pickIfAny = <Item>(items: readonly Item[]) => items[below(items.length)];

  return {
    fraction,
    below,
    chance: (share: number) => fraction() < share,
    pick: <const Item>(items: readonly [Item, ...Item[]]) => pickIfAny(items) as Item,
    pickIfAny,
    /** For dice whose throws leave these ones alone. */
    newSeed: () => below(2 ** 31),
  };
}
