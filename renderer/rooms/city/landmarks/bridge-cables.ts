/** A point above the line along which a bridge runs. */
type Hold = readonly [at: number, height: number];

/** How high a cable hangs at a place between two that hold it. `sag` is how far its middle hangs below a taut one. */
export function hangingHeight(
  at: number,
  [from, fromHeight]: Hold,
  [to, toHeight]: Hold,
  sag: number,
): number {
  const part = (at - from) / (to - from);
  return fromHeight + (toHeight - fromHeight) * part - 4 * sag * part * (1 - part);
}

/** Places every `step` from one to another; the last may lie up to half a step beyond. */
export function* placesBetween(from: number, to: number, step: number): Generator<number> {
  for (let count = 0; from + count * step <= to + step / 2; count++) yield from + count * step;
}
