/*
 * Plants a row of palms on an island as still sprites. The avenue is found from the island's
 * outline, each place gets its height from the plan, and the sprites that come back are the
 * caller's to dispose of.
 */
import type { Scene } from "three";
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { buildSpriteAtlas, type PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { type StillSprites, standSprites } from "@/renderer/rooms/city/sprites/still-sprites";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import type { IslandOutline } from "./island-outline";

/**
 * The foot is the column and row of the trunk's lowest pixel, so it has to move if the rows
 * change.
 */
const palm: PixelSprite = {
  rows: ["..hh.h.", "hhmmhmm", "h.mdmdm", "m.dTd.d", "...t...", "...T...", "...t...", "...T...", "...t..."],
  legend: { h: 0xb8dc80, m: 0x3f7c3c, d: 0x23502c, t: 0xcfae78, T: 0x7e6240 },
  foot: [3, 8],
};

export function plantPalms(
  scene: Scene,
  light: CityLight,
  plan: CityPlan,
  island: IslandOutline,
): StillSprites {
  const { texture, cells } = buildSpriteAtlas({ palm });
  const palms = findAvenue(island).map(
    ({ x, z }, index) => [cells.palm, x, Math.max(1, plan.heightAt(x, z)), z, index % 2 === 0] as const,
  );
  return standSprites(scene, light, texture, palms);
}

/** One row along the western shore, with a view of the city. */
function findAvenue(island: IslandOutline): CityPoint[] {
  const places: CityPoint[] = [];
  for (let z = island.z0 + 1; z < island.z1 - 0.75; z += 0.625) {
    let x = island.x0;
    // Walks east from the island's west bound to the second cell from the shore, as the rim itself
    // counts 1.
    while (x < island.x1 && island.inland(x, z) < 2) x += 0.125;
    places.push({ x, z });
  }
  return places;
}
