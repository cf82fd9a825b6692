import { Vector3 } from "three";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { offsetByPixels } from "@/renderer/rooms/city/sprites/screen-offsets";
import { buildSpriteAtlas, type SpriteCell } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import type { SecretSpot } from "./hidden-places";
import { SECRET_SPRITES, type SecretSprite } from "./hidden-sprites";

/** `time` is in seconds since the room opened, `night` goes from 0 by day to 1. */
export type SecretScene = (time: number, night: number) => void;

export type SecretStage = ReturnType<typeof createSecretStage>;

const MOST_SPRITES = 48;

/** Draws what the hidden scenes show. */
export function createSecretStage({ scene, light }: Pick<CityFeatureContext, "scene" | "light">) {
  const { texture, cells } = buildSpriteAtlas(SECRET_SPRITES, { fine: true });
  const batch = new SpriteBatch(scene, texture, light, MOST_SPRITES, { dynamic: true });
  const point = new Vector3();
  let drawn = 0;
  let zoom = 1;
  const drawCell = (cell: SpriteCell, spot: SecretSpot, right = 0, up = 0, isMirrored = false): void => {
    point.set(spot.x, worldHeight(spot.height), spot.z);
    // Sprites are as large at every zoom, and so is what lies between them.
    offsetByPixels(point, toHalves(right) / zoom, toHalves(up) / zoom);
    batch.draw(drawn, cell, point.x, point.y, point.z, isMirrored);
    drawn++;
  };
  return {
    cells,
    drawCell,
    /** `right` and `up` move it on the screen, in art pixels. */
    draw: (sprite: SecretSprite, spot: SecretSpot, right?: number, up?: number, isMirrored?: boolean): void =>
      drawCell(cells[sprite], spot, right, up, isMirrored),
    begin(at: number): void {
      zoom = at;
      drawn = 0;
    },
    end(): void {
      batch.count = drawn;
    },
    setResolution: (columns: number, rows: number): void => batch.setResolution(columns, rows),
    dispose(): void {
      batch.dispose();
      texture.dispose();
    },
  };
}

const toHalves = (pixels: number): number => Math.round(pixels * 2) / 2;
