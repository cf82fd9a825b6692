import type { CityBox } from "@/renderer/rooms/city/city-places";
import { packColour } from "./ground-colours";

/**
 * Paints one map of the ground: the whole city, coarsely, or one chunk of it, finely. Places are counted in that map's
 * texels from the city's north-western corner, so a design scales by `texels`.
 */
export type GroundPainter = Readonly<{
  /** Texels per map unit: 16 for the whole city, 64 for a chunk. */
  texels: number;
  /** What this map covers, in map units. */
  area: CityBox;
  /** Colours a texel, 0xRRGGBB, water too. Nothing happens outside the area. */
  put(x: number, z: number, colour: number): void;
  /** A texel's colour, 0xRRGGBB; 0 outside the area. */
  get(x: number, z: number): number;
}>;

/** Paints into `pixels`, the area's texels row by row as packed colours. */
export function createGroundPainter(pixels: Uint32Array, area: CityBox, texels: number): GroundPainter {
  const [left, top] = [Math.round(area.x0 * texels), Math.round(area.z0 * texels)];
  const across = Math.round(area.x1 * texels) - left;
  const down = Math.round(area.z1 * texels) - top;
  const place = (x: number, z: number): number => {
    const [column, row] = [Math.floor(x) - left, Math.floor(z) - top];
    return column >= 0 && row >= 0 && column < across && row < down ? row * across + column : -1;
  };
  return {
    texels,
    area,
    put(x, z, colour) {
      const index = place(x, z);
      if (index >= 0) pixels[index] = packColour(colour);
    },
    get(x, z) {
      const packed = pixels[place(x, z)] ?? 0;
      return ((packed & 0xff) << 16) | (packed & 0xff00) | ((packed >>> 16) & 0xff);
    },
  };
}
