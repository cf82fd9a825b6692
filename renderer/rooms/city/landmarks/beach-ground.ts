/*
 * Paints the ground of the northern and western shores, texel by texel. Most painters walk over a
 * box and choose a colour for each texel from its place, or undefined where they have nothing to
 * paint. The plan tells them what is dry, so sand, marsh and cliffs keep off the water. The boxes
 * are first widened to whole texels, so that their edges aren't cut short. The order matters on
 * the headland, where the labyrinth has to come after the cliffs and their trail.
 */
import { type CityBox, cityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { paintBox } from "@/renderer/rooms/city/ground/paint-box";
import {
  BATHS,
  CLIFFS,
  exactCliffEdge,
  isDry,
  LABYRINTH,
  NORTH_BEACH,
  oceanShore,
  SHORE_STEP,
  WEST_BEACH,
} from "./beach-places";

const WATER = 0x4f8fa0;

/** The sand, the marsh, the headland with its trail and labyrinth, the old baths and the dunes. */
export function paintBeaches(painter: GroundPainter, plan: CityPlan): void {
  for (const beach of [NORTH_BEACH, WEST_BEACH]) paintSand(painter, plan, beach);
  paintMarsh(painter, plan);
  paintCliffs(painter, plan);
  paintLabyrinth(painter);
  paintBaths(painter);
  paintDunes(painter, plan);
}

const SAND = [0xe8d6a6, 0xdecb96, 0xeeddb2] as const;

/** Only where the water is near to the north. */
function paintSand(painter: GroundPainter, plan: CityPlan, beach: CityBox): void {
  // Looks up to three steps to the north and to the north-west. Water at any of these six places
  // makes it a beach, so the sand ends by itself further inland.
  const isShore = (x: number, z: number): boolean =>
    [1, 2, 3].some((steps) => {
      const north = z - steps * SHORE_STEP;
      return !isDry(plan, x - steps * SHORE_STEP, north) || !isDry(plan, x, north);
    });
  paintBox(painter, outward(beach, painter), (x, z, texelX, texelZ) =>
    isDry(plan, x, z) && isShore(x, z) ? SAND[grainOf(texelX, texelZ)] : undefined,
  );
}

/** From 0 to 2, without rows: the ground's diagonals would stand upright on the screen, like a fence. */
function grainOf(texelX: number, texelZ: number): number {
  // Math.imul keeps the products within 32 bits, where plain multiplication would lose the low
  // digits of large numbers. The unsigned shift at the end rules out a negative remainder, which
  // would find no colour in SAND.
  const mixed = Math.imul(texelX, 0x45d9f3b) ^ Math.imul(texelZ, 0x119de1f3);
  return ((mixed ^ (mixed >>> 15)) >>> 4) % 3;
}

/**
 * The extents are half the width and half the height of an ellipse.
 */
const MARSH = { ...cityPoint(37.8033, -122.4602), across: 0.55, down: 0.12 } as const;

function paintMarsh(painter: GroundPainter, plan: CityPlan): void {
  const { x: middle, z: centre, across, down } = MARSH;
  const box = { x0: middle - across, z0: centre - down, x1: middle + across, z1: centre + down };
  paintBox(painter, outward(box, painter), (x, z, texelX, texelZ) => {
    // Dividing by the extents turns the ellipse into a circle of radius 1, so anything above 1
    // lies outside.
    if (Math.hypot((x - middle) / across, (z - centre) / down) > 1 || !isDry(plan, x, z)) return undefined;
    const channel = centre + 0.04 * Math.sin(9 * x);
    // Less than a texel to either side of a winding line, so the channel stays about two texels
    // wide at any resolution.
    if (Math.abs(z - channel) * painter.texels < 1) return WATER;
    return (3 * texelX + texelZ) % 4 === 0 ? 0xa89a5a : 0x8a9a5a;
  });
}

function paintCliffs(painter: GroundPainter, plan: CityPlan): void {
  const { texels } = painter;
  // The edge depends on x alone, so it is worked out once for each column of texels and not again
  // for each row.
  const edges = new Map<number, number>();
  const edgeAt = (texelX: number, x: number): number => {
    const known = edges.get(texelX);
    if (known !== undefined) return known;
    const edge = exactCliffEdge(plan, x);
    edges.set(texelX, edge);
    return edge;
  };
  paintBox(painter, outward(CLIFFS, painter), (x, z, texelX, texelZ) => {
    if (!isDry(plan, x, z)) return undefined;
    const inland = z - edgeAt(texelX, x);
    // Dry ground on the seaward side of the edge has a negative distance and becomes rock as well.
    if (inland * texels < 2) return (texelX + texelZ) % 3 === 0 ? 0x6e6458 : 0x8e8273;
    // The trail winds between 0.23 and 0.33 behind the edge, and is about one and a half texels
    // wide.
    const trail = 0.28 + 0.05 * Math.sin(2.2 * x);
    return Math.abs(inland - trail) * texels < 0.75 ? 0xd8c8a0 : undefined;
  });
}

/** Rings of stones with a way in from the south. */
function paintLabyrinth(painter: GroundPainter): void {
  const x = Math.floor(LABYRINTH.x * painter.texels);
  const z = Math.floor(LABYRINTH.z * painter.texels);
  for (let dz = -3; dz <= 3; dz += 1) {
    for (let dx = -3; dx <= 3; dx += 1) {
      const distance = Math.hypot(dx, dz);
      // Cuts the corners off the square: 3 across and 1 down is 3.16 away and stays, 3 across and
      // 2 down is 3.61 away and goes.
      if (distance > 3.3) continue;
      // Distances that round to 1 or 3 are stones, 0 and 2 are path. The column straight south of
      // the centre stays open through both rings.
      const isStone = Math.round(distance) % 2 === 1 && !(dx === 0 && dz > 0);
      painter.put(x + dx, z + dz, isStone ? 0xd8d2c4 : 0xa49a86);
    }
  }
}

/** Water still stands between the walls. */
function paintBaths(painter: GroundPainter): void {
  // The pattern is laid out for 16 texels to a unit. With 32 the scale is 2, so walls and pools
  // have twice the texels and keep their size on the map.
  const scale = painter.texels / 16;
  paintBox(painter, outward(BATHS, painter), (_x, _z, texelX, texelZ) => {
    // One cell in three is wall in each direction, which leaves pools of two by two cells.
    if (Math.floor(texelX / scale) % 3 !== 0 && Math.floor(texelZ / scale) % 3 !== 0) return WATER;
    return (texelX + texelZ) % 2 === 0 ? 0xa8a296 : 0xbdb6a8;
  });
}

function paintDunes(painter: GroundPainter, plan: CityPlan): void {
  for (const { x, z } of oceanShore(plan).points) {
    // The dunes lie 0.6 inland of the shoreline and follow its bends point by point.
    const column = Math.round((x + 0.6) * painter.texels);
    const first = Math.round(z * painter.texels);
    for (let row = first; row < first + 4; row += 1) {
      // Leaves out one texel in three along diagonals, so the sand shows through the grass.
      if ((column + row) % 3 !== 0) painter.put(column, row, 0x9aa060);
    }
  }
}

/** With all of the texels that the box only touches. */
const outward = ({ x0, z0, x1, z1 }: CityBox, { texels }: GroundPainter): CityBox => ({
  x0: Math.floor(x0 * texels) / texels,
  z0: Math.floor(z0 * texels) / texels,
  x1: Math.ceil(x1 * texels) / texels,
  z1: Math.ceil(z1 * texels) / texels,
});
