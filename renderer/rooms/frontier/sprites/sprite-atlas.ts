import type { DataTexture } from "three";
import type { Anchor, PixelPen } from "./pixel-pen";
import { PixelRaster, pixelTexture } from "./pixel-raster";

/** Where a figure lies in its atlas, and where its own origin is. */
export type SpriteCell = Readonly<{
  x: number;
  y: number;
  width: number;
  height: number;
  anchorX: number;
  anchorY: number;
}>;

type Pending = Readonly<{ raster: PixelRaster; cell: { -readonly [Key in keyof SpriteCell]: number } }>;

/** Puts the figures of one owner into one texture, so that they can be drawn at once. */
export class SpriteAtlasPacker {
  readonly width: number;
  readonly pending: Pending[] = [];

  constructor(width = 1024) {
    this.width = width;
  }

  /** The cell knows its place once the atlas is built. */
  add(raster: PixelRaster, { x, y }: Anchor): SpriteCell {
    const cell = { x: 0, y: 0, width: raster.width, height: raster.height, anchorX: x, anchorY: y };
    this.pending.push({ raster, cell });
    return cell;
  }

  addPen(pen: PixelPen): SpriteCell {
    return this.add(pen.raster, pen.anchor);
  }

  /** The texture is the caller's. */
  build(): DataTexture {
    // On shelves that are as high as their first figure.
    const figures = this.pending.toSorted((a, b) => b.raster.height - a.raster.height);
    let [x, y, shelf, widest] = [0, 0, 0, 0];
    for (const { raster, cell } of figures) {
      if (x + raster.width > this.width) {
        y += shelf + 1;
        x = 0;
        shelf = 0;
      }
      cell.x = x;
      cell.y = y;
      x += raster.width + 1;
      shelf = Math.max(shelf, raster.height);
      widest = Math.max(widest, x);
    }
    const atlas = new PixelRaster(Math.max(1, widest), Math.max(1, y + shelf));
    for (const { raster, cell } of figures) atlas.stamp(raster, cell.x, cell.y);
    return pixelTexture(atlas);
  }
}
