/** Slow at both ends of the way from 0 to 1. Beyond 1 it goes on, faster again. */
export function easeInOut(share: number): number {
  return share < 0.5 ? 4 * share ** 3 : 1 - (2 - 2 * share) ** 3 / 2;
}
