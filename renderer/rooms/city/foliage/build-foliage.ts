import type { Scene } from "three";
import type { CityFeatureHandle, CitySite } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { plantTrees } from "./plant-trees";
import { TREE_SPRITES } from "./tree-sprites";

/** Draws the city's trees. `heights` already has the houses, so that none grows through a roof. */
export function buildFoliage(
  scene: Scene,
  plan: CityPlan,
  light: CityLight,
  heights: Uint8Array,
  sites: readonly CitySite[],
): Required<Pick<CityFeatureHandle, "setResolution" | "dispose">> {
  const { texture, cells } = buildSpriteAtlas(TREE_SPRITES, { fine: true });
  const trees = plantTrees(plan, heights, sites);
  const batch = new SpriteBatch(scene, texture, light, trees.length, { depthBias: 0.04, shadowed: false });
  for (const [index, { kind, x, z, isMirrored }] of trees.entries()) {
    batch.draw(index, cells[kind], x, worldHeight(plan.heightAt(x, z)), z, isMirrored && kind !== "palm");
  }
  batch.count = trees.length;
  batch.uploadOnly();
  return {
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      texture.dispose();
    },
  };
}
