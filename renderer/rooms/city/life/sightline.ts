import { CITY_SIDE } from "@/renderer/rooms/city/city-places";
import { HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { PIXELS_PER_RISE, TOWARD_CAMERA } from "@/renderer/rooms/city/view/pixel-camera";

/** Whether the viewer sees a point, `height` art pixels above the sea. */
export type Sightline = (x: number, z: number, height: number) => boolean;

/** In map units along the line of sight. What stands nearer than the first is the point's own. */
const FIRST_STEP = 0.05;
const STEP = 0.12;

/** Looks for whatever of the city's height map stands in the way, up to `reach` map units towards the viewer. */
export function createSightline(heights: Readonly<Uint8Array>, reach: number): Sightline {
  const perUnit = HEIGHT_MAP_SIDE / CITY_SIDE;
  const [right, down] = [TOWARD_CAMERA.x * perUnit, TOWARD_CAMERA.z * perUnit];
  const rise = TOWARD_CAMERA.y * PIXELS_PER_RISE;
  let highest = 0;
  for (let texel = 0; texel < heights.length; texel++) highest = Math.max(highest, heights[texel] ?? 0);
  return (x, z, height) => {
    const [firstColumn, firstRow] = [x * perUnit, z * perUnit];
    for (let way = FIRST_STEP; way < reach; way += STEP) {
      const line = height + rise * way;
      if (line > highest) return true;
      const column = Math.floor(firstColumn + right * way);
      const row = Math.floor(firstRow + down * way);
      if (column < 0 || row < 0 || column >= HEIGHT_MAP_SIDE || row >= HEIGHT_MAP_SIDE) return true;
      if ((heights[row * HEIGHT_MAP_SIDE + column] ?? 0) > line) return false;
    }
    return true;
  };
}
