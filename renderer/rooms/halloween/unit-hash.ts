/** From 0 to below 1, and the same for the same number: so the meadow looks alike at every opening. */
export function unitHash(n: number): number {
  const spread = Math.sin(n * 91.7 + 13.1) * 43758.5453;
  return spread - Math.floor(spread);
}

/** The entry of a list that belongs to a number from 0 to below 1. */
export function pickFrom<Entry>(list: readonly Entry[], share: number): Entry {
  return list[Math.floor(share * list.length)] as Entry;
}
