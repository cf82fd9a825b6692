import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import type { PropPlacement } from "@/renderer/rooms/city/sprites/place-props";
import { paintQuad, type Quad } from "@/renderer/rooms/city/sprites/quads";

/** The lawn before the row, from its north-western corner. */
export const SQUARE_QUAD: Quad = [
  { x: 73.69, z: 81.125 },
  { x: 74.5625, z: 80.98 },
  { x: 74.5625, z: 81.735 },
  { x: 73.81, z: 81.855 },
];

/** Nothing tall stands between the viewer and the row. */
export const SQUARE_PROPS: readonly PropPlacement[] = [
  ["pine", 73.76, 81.2],
  ["bush", 73.84, 81.5],
  ["bush", 74.5, 81.66, true],
  ["dog", 74.15, 81.72],
];

const HUB = { u: 0.62, v: 0.45 } as const;
const PATH_HALF_WIDTH = 0.02;
const PATHS_FROM = [
  [0, 0],
  [1, 0],
  [0, 1],
  [1, 1],
  [1, 0.5],
] as const;
/** Paths end at the ring round the hub. */
const PATH_SHARE = 0.85;
const HEDGE = 0x4f7a3c;
const WALK = 0xdccca2;

/** A hedge and a walk all round, and paths towards a ring on the top of the hill. */
export function paintSquare(painter: GroundPainter): void {
  paintQuad(painter, SQUARE_QUAD, (u, v) => {
    const edge = Math.min(u, v, 1 - u, 1 - v);
    if (edge < 0.02) return HEDGE;
    const isWalk =
      edge < 0.05 || isOnRing(u, v) || PATHS_FROM.some(([fromU, fromV]) => isOnPath(u, v, fromU, fromV));
    return isWalk ? WALK : undefined;
  });
}

const isOnRing = (u: number, v: number): boolean =>
  Math.abs(Math.hypot(u - HUB.u, (v - HUB.v) * 1.4) - 0.1) < PATH_HALF_WIDTH;

function isOnPath(u: number, v: number, fromU: number, fromV: number): boolean {
  const [du, dv] = [HUB.u - fromU, HUB.v - fromV];
  const along = ((u - fromU) * du + (v - fromV) * dv) / (du * du + dv * dv);
  const share = Math.min(PATH_SHARE, Math.max(0, along));
  return Math.hypot(u - fromU - du * share, v - fromV - dv * share) < PATH_HALF_WIDTH;
}
