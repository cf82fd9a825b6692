/*
 * Paints two patterns straight into the ground's texels: field lines on an island and a winding
 * trail on the headlands. Each call covers just the painter's area, so both patterns are worked
 * out from fixed map places and continue from one area to the next.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import type { PathPoint } from "@/renderer/rooms/city/motion/rounded-path";
import type { IslandOutline } from "./island-outline";

const FIELD_EDGE = 0x93a860;
const FORECOURT = 0xcfc4a8;

/** The lawns between an island's streets. How far these lie apart is counted in texels. */
export function paintFields(
  { texels, area, put }: GroundPainter,
  plan: Pick<CityPlan, "groundAt">,
  island: IslandOutline,
): void {
  // West and north are in texels, east and south below in map units. All keep half a unit inside
  // the island's bounds.
  const [west, north] = [Math.ceil((island.x0 + 0.5) * texels), Math.ceil((island.z0 + 0.5) * texels)];
  const [east, south] = [Math.min(area.x1, island.x1 - 0.5), Math.min(area.z1, island.z1 - 0.5)];
  for (let row = Math.max(north, Math.ceil(area.z0 * texels)); row < south * texels; row++) {
    for (let column = Math.max(west, Math.ceil(area.x0 * texels)); column < east * texels; column++) {
      const [x, z] = [column / texels, row / texels];
      if (plan.groundAt(x, z) !== GroundKind.Grass) continue;
      // Counted from the island's corner and not from the area's, or the lines would break where
      // two areas meet. The forecourt fills the grass of the south-west corner between them.
      if ((column - west) % 12 === 0 || (row - north) % 10 === 0) put(column, row, FIELD_EDGE);
      else if (z > island.z1 - 2.25 && x < island.x0 + 1.5) put(column, row, FORECOURT);
    }
  }
}

/** Along the rim of the headlands, from the Golden Gate Bridge out to the ocean. */
const TRAIL: readonly PathPoint[] = [
  [57.25, 55.25],
  [55.75, 56.5],
  [54, 56.75],
  [52.25, 58],
  [50.5, 59.25],
  [48.25, 59.75],
  [45.75, 59.25],
  [43, 59],
  [41, 60.25],
  [39.5, 62.25],
];
const TRAIL_COLOUR = 0xd6bf8c;
const TRAIL_EDGE = 0x8f8450;
/** How far it winds off the straight line, in map units. */
const TRAIL_BEND = 0.18;

export function paintTrail({ texels, area, put }: GroundPainter, plan: Pick<CityPlan, "groundAt">): void {
  for (const [leg, [toX, toZ]] of TRAIL.entries()) {
    // The first point has none before it, so its leg has length 0 and is skipped below, before
    // anything divides by it.
    const [fromX, fromZ] = TRAIL[leg - 1] ?? [toX, toZ];
    const [dx, dz] = [toX - fromX, toZ - fromZ];
    const length = Math.hypot(dx, dz);
    // The margin of 0.5 leaves room for the bend of 0.18 and for the texels put beside the line.
    const isNear =
      Math.min(fromX, toX) - 0.5 < area.x1 &&
      Math.max(fromX, toX) + 0.5 > area.x0 &&
      Math.min(fromZ, toZ) - 0.5 < area.z1 &&
      Math.max(fromZ, toZ) + 0.5 > area.z0;
    if (length === 0 || !isNear) continue;
    // Two steps to a texel leave no gaps. At 8 texels a unit, a leg of 1.95 units takes 32 steps.
    const steps = Math.ceil(length * texels * 2);
    for (let step = 0; step <= steps; step++) {
      const part = step / steps;
      // One full wave to a leg, shifted by the leg's number. Dividing by the length makes up for
      // dx and dz not being a unit vector, so the line strays by at most TRAIL_BEND.
      const bend = (TRAIL_BEND * Math.sin(2 * Math.PI * part + leg)) / length;
      const [x, z] = [fromX + dx * part + dz * bend, fromZ + dz * part - dx * bend];
      if (plan.groundAt(x, z) === GroundKind.Water) continue;
      const [column, row] = [Math.floor(x * texels), Math.floor(z * texels)];
      put(column, row, TRAIL_COLOUR);
      put(column + 1, row, TRAIL_COLOUR);
      put(column, row + 1, TRAIL_EDGE);
    }
  }
}
