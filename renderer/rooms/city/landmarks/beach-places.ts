import { oncePer } from "@/renderer/platform/state/once-per";
import { cityPoint, metresToUnits } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { cityRect } from "@/renderer/rooms/city/sprites/quads";

type Heights = Pick<CityPlan, "heightAt">;

/** The bay's beach below the old airfield, and the one under the western cliffs. */
export const NORTH_BEACH = cityRect([37.8075, -122.4705], [37.8015, -122.4525]);
export const WEST_BEACH = cityRect([37.799, -122.4855], [37.7875, -122.4805]);
export const CLIFFS = cityRect([37.7925, -122.5125], [37.7835, -122.4855]);
export const LABYRINTH = cityPoint(37.78781, -122.50599);

const baths = cityPoint(37.78024, -122.5141);
const [BATHS_ACROSS, BATHS_DOWN] = [0.22, 0.16];
export const BATHS = {
  x0: baths.x - BATHS_ACROSS,
  z0: baths.z - BATHS_DOWN,
  x1: baths.x + BATHS_ACROSS,
  z1: baths.z + BATHS_DOWN,
} as const;

export const SHORE_STEP = metresToUnits(15);

export const isDry = (plan: Heights, x: number, z: number): boolean => plan.heightAt(x, z) > 0.5;

const SCAN_STEP = 0.0625;

/** Where the headland begins, from the north. It lies beyond the cliffs' box where there is no land. */
export function cliffEdge(plan: Heights, x: number): number {
  let z = CLIFFS.z0 - 1.5;
  while (z < CLIFFS.z1 + 1 && !isDry(plan, x, z)) z += SCAN_STEP;
  return z;
}

/** The same, so exact that what follows it on the finely painted ground has no stairs. */
export function exactCliffEdge(plan: Heights, x: number): number {
  let z = cliffEdge(plan, x);
  for (let step = SCAN_STEP / 2; step > SCAN_STEP / 32; step /= 2) {
    z += isDry(plan, x, z - step) ? -step : 0;
  }
  return z;
}

export type OceanShore = Readonly<{
  /** From the north to the south. */
  points: readonly Readonly<{ x: number; z: number }>[];
  /** Where the sand begins, from the west. */
  xAt(z: number): number;
}>;

const SHORE_FROM = cityPoint(37.7765, -122.5141).z;
const SHORE_TO = cityPoint(37.713, -122.5141).z;
const SHORE_EVERY = 0.5;

/** The ground is painted chunk by chunk, and each time asks for it again. */
export const oceanShore = /* @__PURE__ */ oncePer(findOceanShore);

function findOceanShore(plan: Heights): OceanShore {
  const points: { x: number; z: number }[] = [];
  for (let z = SHORE_FROM; z <= SHORE_TO; z += SHORE_EVERY) {
    let x = 36;
    while (x < 54 && !isDry(plan, x, z)) x += SCAN_STEP;
    points.push({ x, z });
  }
  return {
    points,
    xAt(z) {
      const index = Math.round((z - SHORE_FROM) / SHORE_EVERY);
      return points[Math.min(points.length - 1, Math.max(0, index))]?.x ?? 46;
    },
  };
}
