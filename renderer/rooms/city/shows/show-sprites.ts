import { type Scene, Vector3 } from "three";
import { offsetByPixels } from "@/renderer/rooms/city/sprites/screen-offsets";
import {
  buildSpriteAtlas,
  type PixelSprite,
  type SpriteAtlas,
  type SpriteCell,
} from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";

/**
 * The sprites of a show, placed anew in every frame, each so many art pixels from a point of the city. Sprites don't grow
 * with the city, so what belongs together stays as near on the screen at every zoom.
 */
export class ShowSprites<Key extends string> {
  readonly cells: SpriteAtlas<Key>["cells"];
  readonly #atlas: SpriteAtlas<Key>;
  readonly #batch: SpriteBatch;
  readonly #place = new Vector3();
  #shown = 0;
  #zoom = 1;
  #growth = 1;

  constructor(scene: Scene, light: CityLight, sprites: Readonly<Record<Key, PixelSprite>>, capacity: number) {
    this.#atlas = buildSpriteAtlas(sprites);
    this.cells = this.#atlas.cells;
    this.#batch = new SpriteBatch(scene, this.#atlas.texture, light, capacity, { dynamic: true });
  }

  /** `growth` is how much farther apart they stand than their offsets say. */
  begin(zoom: number, growth = 1): void {
    this.#shown = 0;
    this.#zoom = zoom;
    this.#growth = growth;
  }

  /** Later ones lie in front. `right` and `up` count from the sprite's foot; the point is the world's. */
  put(cell: SpriteCell | undefined, point: Readonly<Vector3>, right = 0, up = 0, mirror = false): void {
    if (!cell || this.#shown >= this.#batch.capacity) return;
    const zoom = this.#zoom;
    const { x, y, z } = offsetByPixels(
      this.#place.copy(point),
      Math.round(right * this.#growth) / zoom,
      Math.round(up * this.#growth) / zoom,
    );
    this.#batch.draw(this.#shown, cell, x, y, z, mirror);
    this.#shown++;
  }

  end(): void {
    this.#batch.count = this.#shown;
  }

  clear(): void {
    this.#batch.count = 0;
  }

  setResolution(columns: number, rows: number): void {
    this.#batch.setResolution(columns, rows);
  }

  dispose(): void {
    this.#batch.dispose();
    this.#atlas.texture.dispose();
  }
}
