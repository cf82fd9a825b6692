/*
 * Sets four houses and a light tower at fixed distances from the edges of the island's outline,
 * three by the north-western corner, one by the north-eastern and the tower by the south-eastern.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit, KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { LampKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import type { IslandOutline } from "./island-outline";
import { groundSpan, placeHouse, STEP, snap } from "./shores-grid";

const WALLS: KitStyle = { colour: "#F0EADA" };
const ROOFS: KitStyle = { colour: "#8A5A48" };

/** The hill that the Bay Bridge runs through, with the admirals' houses and a light that has something to say. */
export function buildYerbaBuena(
  kit: CityKit,
  strands: StrandKit,
  plan: CityPlan,
  { x0, z0, x1, z1 }: IslandOutline,
): void {
  for (const [x, z, width, roof] of [
    [x0 + 1.5, z0 + 0.5, 3, ROOFS],
    [x0 + 2, z0 + 0.375, 3, ROOFS],
    [x0 + 2.5, z0 + 0.625, 3, ROOFS],
    [x1 - 1.125, z0 + 0.75, 4, { colour: "#C8443A" }],
  ] as const) {
    // Only the corner is snapped; the size is in whole steps, so the far edges land on the grid
    // too.
    const [left, top] = [snap(x), snap(z)];
    const lot = { x0: left, z0: top, x1: left + width * STEP, z1: top + 2 * STEP };
    placeHouse(kit, plan, lot, [3, 2], WALLS, roof);
  }

  // Two steps square, and sunk 1 below the height measured under it.
  const [x, z] = [snap(x1 - 1), snap(z1 - 0.625)];
  const tower = { x0: x, z0: z, x1: x + 2 * STEP, z1: z + 2 * STEP };
  const { high } = groundSpan(plan, tower);
  kit
    .box(x, z, high - 1, tower.x1, tower.z1, high + 4, WALLS)
    .box(x, z, high + 4, tower.x1, tower.z1, high + 6, { colour: "#3E3E44" });
  // At `high` + 5 the lamp is in the middle of the dark top, which goes from 4 to 6, and just in
  // front of its southern face.
  strands.light([x + STEP, high + 5, tower.z1 + 0.02], LampKind.Morse, 0xfff4d0);
}
