/*
 * Decides where the city's trees stand and draws them as one set of upright sprites. The atlas
 * gives a picture cell for each kind, plantTrees gives kinds and places, and the two meet in the
 * tuples handed to standSprites, whose result goes back to the caller.
 */
import type { Scene } from "three";
import type { CitySite } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { type StillSprites, standSprites } from "@/renderer/rooms/city/sprites/still-sprites";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { plantTrees } from "./plant-trees";
import { TREE_SPRITES } from "./tree-sprites";

/** Draws the city's trees. `heights` already has the houses, so that none grows through a roof. */
export function buildFoliage(
  scene: Scene,
  plan: CityPlan,
  light: CityLight,
  heights: Uint8Array,
  sites: readonly CitySite[],
): StillSprites {
  const { texture, cells } = buildSpriteAtlas(TREE_SPRITES, { fine: true });
  const trees = plantTrees(plan, heights, sites);
  // A palm's rows read the same both ways, so its mirror draw is ignored.
  const sprites = trees.map(
    ({ kind, x, z, isMirrored }) =>
      [cells[kind], x, plan.heightAt(x, z), z, isMirrored && kind !== "palm"] as const,
  );
  return standSprites(scene, light, texture, sprites, { depthBias: 0.04, shadowed: false });
}
