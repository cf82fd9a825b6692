import { DataTexture, LinearFilter, MathUtils, RedFormat, RepeatWrapping, type Vector3 } from "three";
import reliefUrl from "./files/relief.png?url";

/** The lowest and highest ground, in radii of the globe from the level of the sea. */
export const RELIEF_RANGE = { floor: -0.03, top: 0.07 };

export type GlobeRelief = Readonly<{
  /** The heights from `floor` to `top` in one byte each. Its first row is the north. */
  texture: DataTexture;
  heightAt(direction: Vector3): number;
  dispose(): void;
}>;

export async function loadRelief(signal: AbortSignal): Promise<GlobeRelief> {
  const response = await fetch(reliefUrl, { signal });
  if (!response.ok) throw new Error(`The globe's relief did not load: ${response.status}`);
  // The colours are numbers here, which nothing may round.
  const bitmap = await createImageBitmap(await response.blob(), {
    premultiplyAlpha: "none",
    colorSpaceConversion: "none",
  });
  try {
    const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext("2d", {
      willReadFrequently: true,
    });
    if (!context) throw new Error("The globe's relief could not be read");
    context.drawImage(bitmap, 0, 0);
    await scheduler.yield();
    return createRelief(context.getImageData(0, 0, bitmap.width, bitmap.height));
  } finally {
    bitmap.close();
  }
}

/** The first row is the north, and the first column begins at 180° west. Red is the high byte, green the low one. */
export function createRelief({
  data,
  width,
  height,
}: Readonly<{ data: Uint8ClampedArray; width: number; height: number }>): GlobeRelief {
  const heights = new Uint16Array(width * height);
  const coarse = new Uint8Array(width * height);
  // A pixel at a time, since this runs in the middle of a call.
  const pixels = new Uint32Array(data.buffer, data.byteOffset, width * height);
  for (let index = 0; index < pixels.length; index++) {
    const pixel = pixels[index] ?? 0;
    heights[index] = ((pixel & 255) << 8) | ((pixel >> 8) & 255);
    coarse[index] = pixel & 255;
  }

  const texture = new DataTexture(coarse, width, height, RedFormat);
  texture.wrapS = RepeatWrapping;
  texture.minFilter = LinearFilter;
  texture.magFilter = LinearFilter;
  texture.needsUpdate = true;

  const valueAt = (column: number, row: number) =>
    heights[MathUtils.clamp(row, 0, height - 1) * width + ((column + width) % width)] ?? 0;

  return {
    texture,
    heightAt({ x, y, z }) {
      const latitude = Math.asin(MathUtils.clamp(y, -1, 1));
      const across = ((Math.atan2(x, z) + Math.PI) / (2 * Math.PI)) * width - 0.5;
      const down = ((Math.PI / 2 - latitude) / Math.PI) * height - 0.5;
      const column = Math.floor(across);
      const row = Math.floor(down);
      const north = MathUtils.lerp(valueAt(column, row), valueAt(column + 1, row), across - column);
      const south = MathUtils.lerp(valueAt(column, row + 1), valueAt(column + 1, row + 1), across - column);
      const value = MathUtils.lerp(north, south, down - row);
      return MathUtils.lerp(RELIEF_RANGE.floor, RELIEF_RANGE.top, value / 65_535);
    },
    dispose: () => texture.dispose(),
  };
}
