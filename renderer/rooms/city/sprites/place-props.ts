import type { Scene } from "three";
import type { CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { PROP_SPRITES } from "./prop-sprites";
import { buildSpriteAtlas } from "./sprite-atlas";
import { SpriteBatch } from "./sprite-batch";

/** `lift` is in height units above the ground. */
export type PropPlacement = readonly [
  key: keyof typeof PROP_SPRITES,
  x: number,
  z: number,
  isMirrored?: boolean,
  lift?: number,
];

/** Sets up a place of the city with things that never move. */
export function placeProps(
  scene: Scene,
  light: CityLight,
  plan: CityPlan,
  props: readonly PropPlacement[],
): Required<Pick<CityFeatureHandle, "setResolution" | "dispose">> {
  const { texture, cells } = buildSpriteAtlas(PROP_SPRITES);
  const batch = new SpriteBatch(scene, texture, light, Math.max(1, props.length));
  for (const [index, [key, x, z, isMirrored, lift = 0]] of props.entries()) {
    batch.draw(index, cells[key], x, worldHeight(plan.heightAt(x, z) + lift), z, isMirrored);
  }
  batch.count = props.length;
  batch.uploadOnly();
  return {
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      texture.dispose();
    },
  };
}
