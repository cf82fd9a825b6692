import type { CityBox, CityPoint } from "@/renderer/rooms/city/city-places";
import { texelShare } from "@/renderer/rooms/city/ground/ground-colours";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";

/** Between the kerbs of the streets at its upper and its lower end. */
export const CROOKED_BLOCK: CityBox = { x0: 79.890625, z0: 69.171875, x1: 80.375, z1: 69.4375 };

const BENDS = 6;
const CURVE_POINTS = 120;
/** Where the road enters the block's sides: the street runs askew. */
const [WEST_Z, EAST_Z] = [69.335, 69.275];
const SWING = 0.082;

/** The road's middle, from west to east. Its bends are flatter than a sine's, and so wider. */
export const crookedCurve: readonly Readonly<CityPoint>[] = Array.from(
  { length: CURVE_POINTS + 1 },
  (_, point) => {
    const share = point / CURVE_POINTS;
    const swing = Math.sin(Math.PI * BENDS * share);
    return {
      x: CROOKED_BLOCK.x0 + (CROOKED_BLOCK.x1 - CROOKED_BLOCK.x0) * share,
      z: WEST_Z + (EAST_Z - WEST_Z) * share + SWING * Math.sign(swing) * Math.sqrt(Math.abs(swing)),
    };
  },
);

const ROAD_HALF_WIDTH = 0.02;
const BORDER_REACH = 0.032;
/** Steps for walkers run along both sides. */
const END_BAND = 0.016;
const ROAD_BRICKS = [0xc0664e, 0xb05a46] as const;
const BORDER_COLOURS = [0x4c8a3c, 0x3e7634] as const;
const END_STRIPES = [0xd8cfbc, 0xb0a694] as const;
const BED_COLOURS = [0x5a9a44, 0x6cae50, 0xe88ab4, 0x4e8a3c, 0xf4d0e0, 0x8aa0e0, 0x62a44a, 0xd868a0] as const;

/** A winding road of bricks between hedges and flower beds. */
export function paintCrookedBlock({ texels, area, put }: GroundPainter): void {
  const { x0, z0, x1, z1 } = CROOKED_BLOCK;
  const endBand = Math.max(END_BAND, 1 / texels);
  const firstRow = Math.floor(Math.max(z0, area.z0) * texels);
  const lastRow = Math.ceil(Math.min(z1, area.z1) * texels);
  for (
    let column = Math.floor(Math.max(x0, area.x0) * texels);
    column < Math.ceil(Math.min(x1, area.x1) * texels);
    column++
  ) {
    const x = (column + 0.5) / texels;
    const [from, to] = curveNear(x);
    for (let row = firstRow; row < lastRow; row++) {
      const z = (row + 0.5) / texels;
      const isEnd = z - z0 < endBand || z1 - z < endBand;
      put(column, row, isEnd ? stripe(column) : blockColour(column, row, distanceToCurve(x, z, from, to)));
    }
  }
}

/** The part of the curve that can reach a column, so that not every texel has to ask all of it. */
function curveNear(x: number): readonly [from: number, to: number] {
  const last = crookedCurve.length - 1;
  const from = crookedCurve.findIndex((_, point) => (crookedCurve[point + 1]?.x ?? -1) >= x - BORDER_REACH);
  const to = crookedCurve.findIndex((point) => point.x > x + BORDER_REACH);
  return [from < 0 ? last : from, to < 0 ? last : to];
}

function distanceToCurve(x: number, z: number, from: number, to: number): number {
  let least = Number.POSITIVE_INFINITY;
  for (let point = from; point <= to; point++) {
    const start = crookedCurve[point];
    if (!start) break;
    const end = crookedCurve[Math.min(point + 1, to)] ?? start;
    const [dx, dz] = [end.x - start.x, end.z - start.z];
    const along = ((x - start.x) * dx + (z - start.z) * dz) / (dx * dx + dz * dz || 1);
    const share = Math.min(1, Math.max(0, along));
    least = Math.min(least, Math.hypot(x - start.x - dx * share, z - start.z - dz * share));
  }
  return least;
}

const stripe = (column: number): number => END_STRIPES[column & 1] ?? END_STRIPES[0];

function blockColour(column: number, row: number, distance: number): number {
  if (distance < ROAD_HALF_WIDTH) return ROAD_BRICKS[(column + row) & 1] ?? ROAD_BRICKS[0];
  if (distance < BORDER_REACH) return BORDER_COLOURS[(3 * column + row) % 3 === 0 ? 1 : 0];
  const flower = Math.floor(16 * texelShare(column, row, 0));
  return BED_COLOURS[flower % BED_COLOURS.length] ?? BED_COLOURS[0];
}
