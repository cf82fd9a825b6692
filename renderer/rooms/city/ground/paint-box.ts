import type { CityBox } from "@/renderer/rooms/city/city-places";
import type { GroundPainter } from "./ground-painter";

/** Asks what colour each texel of a box gets, by its middle in map units. One without a colour stays as it is. */
export function paintBox(
  { texels, area, put }: GroundPainter,
  { x0, z0, x1, z1 }: CityBox,
  colourAt: (x: number, z: number, column: number, row: number) => number | undefined,
): void {
  const left = Math.round(Math.max(area.x0, x0) * texels);
  const right = Math.round(Math.min(area.x1, x1) * texels);
  const top = Math.round(Math.max(area.z0, z0) * texels);
  const bottom = Math.round(Math.min(area.z1, z1) * texels);
  for (let row = top; row < bottom; row++) {
    for (let column = left; column < right; column++) {
      const colour = colourAt((column + 0.5) / texels, (row + 0.5) / texels, column, row);
      if (colour !== undefined) put(column, row, colour);
    }
  }
}
