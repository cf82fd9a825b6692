/*
 * Fills a sprite batch a single time and hands back only what is needed afterwards: following the
 * resolution and disposal. The caller gives up the atlas texture, which is disposed together with
 * the batch that draws from it.
 */
import type { Scene, Texture } from "three";
import type { CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import type { SpriteCell } from "./sprite-atlas";
import { SpriteBatch, type SpriteBatchOptions } from "./sprite-batch";

/** `height` is in height units. */
export type StillSprite = readonly [
  cell: SpriteCell,
  x: number,
  height: number,
  z: number,
  isMirrored?: boolean,
];

export type StillSprites = Required<Pick<CityFeatureHandle, "setResolution" | "dispose">>;

/** Stands sprites in the city that never change. Their atlas goes with them. */
export function standSprites(
  scene: Scene,
  light: CityLight,
  atlas: Texture,
  sprites: readonly StillSprite[],
  options?: SpriteBatchOptions,
): StillSprites {
  // An empty list still asks for room for one sprite, so the batch is never made with a capacity
  // of zero.
  const batch = new SpriteBatch(scene, atlas, light, Math.max(1, sprites.length), options);
  for (const sprite of sprites) batch.add(...sprite);
  batch.end();
  batch.uploadOnly();
  return {
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      atlas.dispose();
    },
  };
}
