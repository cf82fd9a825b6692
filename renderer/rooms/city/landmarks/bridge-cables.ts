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

/** Places every `step` from one to another, both included where the steps end there. */
export function* placesBetween(from: number, to: number, step: number): Generator<number> {
  for (let count = 0; from + count * step <= to + 1e-6; count++) yield from + count * step;
}
