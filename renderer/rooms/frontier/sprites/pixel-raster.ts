import { DataTexture, SRGBColorSpace } from "three";
import type { Colour } from "./colours";

/** A picture to be painted pixel by pixel. Row 0 is its top. */
export class PixelRaster {
  readonly width: number;
  readonly height: number;
  /** Red, green, blue and alpha. */
  readonly data: Uint8Array<ArrayBuffer>;
  /** The same memory, a number a pixel: all machines that this runs on have red in the lowest byte then. */
  readonly #pixels: Uint32Array<ArrayBuffer>;

  constructor(width: number, height: number) {
    this.width = width;
    this.height = height;
    this.#pixels = new Uint32Array(width * height);
    this.data = new Uint8Array(this.#pixels.buffer);
  }

  has(x: number, y: number): boolean {
    return this.#covers(x, y) && this.#pixels[y * this.width + x] !== 0;
  }

  get(x: number, y: number): Colour | undefined {
    if (!this.has(x, y)) return undefined;
    const pixel = this.#pixels[y * this.width + x] as number;
    return ((pixel & 255) << 16) | (pixel & 0xff00) | ((pixel >> 16) & 255);
  }

  /** Does nothing outside of the picture. */
  put(x: number, y: number, colour: Colour): void {
    if (!this.#covers(x, y)) return;
    this.#pixels[y * this.width + x] =
      0xff000000 | ((colour & 255) << 16) | (colour & 0xff00) | (colour >> 16);
  }

  /** Copies what is painted. */
  stamp(source: PixelRaster, x: number, y: number): void {
    for (let row = 0; row < source.height; row++) {
      for (let column = 0; column < source.width; column++) {
        const pixel = source.#pixels[row * source.width + column] as number;
        if (pixel !== 0 && this.#covers(x + column, y + row)) {
          this.#pixels[(y + row) * this.width + x + column] = pixel;
        }
      }
    }
  }

  #covers(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }
}

/** With `data`, shaders read the bytes as they are and not as a colour. */
export function pixelTexture(raster: PixelRaster, { data = false } = {}): DataTexture {
  const texture = new DataTexture(raster.data, raster.width, raster.height);
  if (!data) texture.colorSpace = SRGBColorSpace;
  texture.needsUpdate = true;
  return texture;
}
