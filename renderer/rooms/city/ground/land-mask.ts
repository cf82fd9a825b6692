import type { CityData } from "@/renderer/rooms/city/city-data";
import { CITY_SIDE } from "@/renderer/rooms/city/city-places";
import { type CityPlan, landCells } from "@/renderer/rooms/city/city-plan";
import type { District } from "@/renderer/rooms/city/ground-kinds";

/** Texels per map unit of the whole city's ground. */
export const MAP_TEXELS = 16;
export const MAP_SIDE = CITY_SIDE * MAP_TEXELS;

/** Whether a texel of the whole city's ground is land. There is none beyond its edges. */
export type LandMask = (column: number, row: number) => boolean;

/** Doubles the map's land cells and cuts the corners of their steps, so that a slanted coast looks slanted. */
export function createLandMask(data: CityData): LandMask {
  const bits = new Uint8Array((MAP_SIDE * MAP_SIDE) / 8);
  const isLand = landCells(data);
  /** Two texels side by side. */
  const set = (column: number, row: number, left: boolean, right: boolean): void => {
    const index = row * MAP_SIDE + column;
    const pair = ((left ? 1 : 0) | (right ? 2 : 0)) << (index & 7);
    bits[index >> 3] = (bits[index >> 3] ?? 0) | pair;
  };

  for (let row = 0; row < MAP_SIDE / 2; row++) {
    for (let column = 0; column < MAP_SIDE / 2; column++) {
      const cell = isLand(column, row);
      const above = isLand(column, row - 1);
      const below = isLand(column, row + 1);
      const left = isLand(column - 1, row);
      const right = isLand(column + 1, row);
      if (left !== right && above !== below) {
        // A corner belongs to its two neighbours where these agree against the other two.
        set(2 * column, 2 * row, left === above ? left : cell, right === above ? right : cell);
        set(2 * column, 2 * row + 1, left === below ? left : cell, right === below ? right : cell);
      } else if (cell) {
        set(2 * column, 2 * row, true, true);
        set(2 * column, 2 * row + 1, true, true);
      }
    }
  }
  return (column, row) => {
    if (column < 0 || row < 0 || column >= MAP_SIDE || row >= MAP_SIDE) return false;
    const index = row * MAP_SIDE + column;
    return (((bits[index >> 3] ?? 0) >> (index & 7)) & 1) === 1;
  };
}

/** To the four neighbours. */
export const WAYS = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

/** The district of a place on land. The mask's cut corners lie on the plan's water, which has none. */
export function districtBeside(plan: CityPlan, x: number, z: number): District {
  if (plan.isLand(x, z)) return plan.districtAt(x, z);
  for (const [dx, dz] of WAYS) {
    const [besideX, besideZ] = [x + dx / MAP_TEXELS, z + dz / MAP_TEXELS];
    if (plan.isLand(besideX, besideZ)) return plan.districtAt(besideX, besideZ);
  }
  return plan.districtAt(x, z);
}
