import type { Scene } from "three";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { PROP_SPRITES } from "./prop-sprites";
import { buildSpriteAtlas } from "./sprite-atlas";
import { type StillSprites, standSprites } from "./still-sprites";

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
): StillSprites {
  const { texture, cells } = buildSpriteAtlas(PROP_SPRITES);
  const sprites = props.map(
    ([key, x, z, isMirrored, lift = 0]) =>
      [cells[key], x, plan.heightAt(x, z) + lift, z, isMirrored] as const,
  );
  return standSprites(scene, light, texture, sprites);
}
