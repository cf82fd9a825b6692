/** The first place from 0 that nobody has. */
export function lowestFree(taken: ReadonlySet<number>): number {
  let place = 0;
  while (taken.has(place)) place++;
  return place;
}
