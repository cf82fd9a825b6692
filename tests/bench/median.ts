/**
 * Sorts a copy, leaving the caller's array alone, and takes the upper middle: [4, 1, 3, 2] gives
 * 3, and an empty list NaN.
 */
export function median(values: readonly number[]): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)] ?? Number.NaN;
}
