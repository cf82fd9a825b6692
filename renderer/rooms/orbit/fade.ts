import { MathUtils } from "three";

/** From 0 at the one edge to 1 at the other, slow at both. The first edge may be the higher one. */
export function fade(from: number, to: number, value: number): number {
  return from < to ? MathUtils.smoothstep(value, from, to) : 1 - MathUtils.smoothstep(value, to, from);
}
