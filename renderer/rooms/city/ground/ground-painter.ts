import type { CityBox } from "@/renderer/rooms/city/city-places";
import { packColour } from "./ground-colours";
import type { GroundPalette } from "./ground-palette";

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

/** Paints into `numbers`, the area's texels row by row as colour numbers of the palette. */
export function createGroundPainter(
  numbers: Uint8Array,
  palette: GroundPalette,
  area: CityBox,
  texels: number,
): GroundPainter {
  const left = Math.round(area.x0 * texels);
  const top = Math.round(area.z0 * texels);
  const across = Math.round(area.x1 * texels) - left;
  const down = Math.round(area.z1 * texels) - top;
  const place = (x: number, z: number): number => {
    const column = Math.floor(x) - left;
    const row = Math.floor(z) - top;
    return column >= 0 && row >= 0 && column < across && row < down ? row * across + column : -1;
  };
  return {
    texels,
    area,
    put(x, z, colour) {
      const index = place(x, z);
      if (index >= 0) numbers[index] = palette.index(packColour(colour));
    },
    get(x, z) {
      const packed = palette.colour(numbers[place(x, z)] ?? 0);
      return ((packed & 0xff) << 16) | (packed & 0xff00) | ((packed >>> 16) & 0xff);
    },
  };
}
