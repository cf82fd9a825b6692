import { DataTexture, SRGBColorSpace } from "three";
import type { Colour } from "./colours";

/** A picture to be painted pixel by pixel. Row 0 is its top. */
export class PixelRaster {
  readonly width: number;
  readonly height: number;
  /** Red, green, blue and alpha. */
  readonly data: Uint8Array<ArrayBuffer>;

  constructor(width: number, height: number) {
    this.width = width;
    this.height = height;
    this.data = new Uint8Array(width * height * 4);
  }

  /** Where a pixel's bytes begin, or -1 outside of the picture. */
  index(x: number, y: number): number {
    return x < 0 || y < 0 || x >= this.width || y >= this.height ? -1 : (y * this.width + x) * 4;
  }

  has(x: number, y: number): boolean {
    const at = this.index(x, y);
    return at >= 0 && this.data[at + 3] !== 0;
  }

  get(x: number, y: number): Colour | undefined {
    if (!this.has(x, y)) return undefined;
    const { data } = this;
    const at = this.index(x, y);
    return ((data[at] as number) << 16) | ((data[at + 1] as number) << 8) | (data[at + 2] as number);
  }

  put(x: number, y: number, colour: Colour, alpha = 255): void {
    const at = this.index(x, y);
    if (at < 0) return;
    this.data[at] = colour >> 16;
    this.data[at + 1] = (colour >> 8) & 255;
    this.data[at + 2] = colour & 255;
    this.data[at + 3] = alpha;
  }

  erase(x: number, y: number): void {
    this.put(x, y, 0, 0);
  }

  /** Copies what is opaque. */
  stamp(source: PixelRaster, x: number, y: number): void {
    for (let row = 0; row < source.height; row++) {
      for (let column = 0; column < source.width; column++) {
        const colour = source.get(column, row);
        if (colour !== undefined) this.put(x + column, y + row, colour);
      }
    }
  }
}

/** With `data`, shaders read the bytes as they are and not as a colour. */
export function pixelTexture(raster: PixelRaster, { data = false } = {}): DataTexture {
  const texture = new DataTexture(raster.data, raster.width, raster.height);
  if (!data) texture.colorSpace = SRGBColorSpace;
  texture.needsUpdate = true;
  return texture;
}
