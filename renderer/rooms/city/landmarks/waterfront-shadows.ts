import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { LandmarkKit } from "@/renderer/rooms/city/kit/landmark-kit";
import { boxRing, pointOnBearing } from "@/renderer/rooms/city/kit/rings";

/**
 * The shadow of a strip along a bearing, in squares along its middle. The kit's own, the box round the whole strip, would
 * darken the strip's front and keep boats away from the water beside it.
 */
export function castAlong(
  kit: LandmarkKit,
  start: CityPoint,
  bearing: number,
  length: number,
  width: number,
  top: number,
): void {
  const half = 0.3 * width;
  const steps = Math.max(1, Math.ceil((length - width) / half));
  for (let step = 0; step <= steps; step++) {
    const { x, z } = pointOnBearing(start, bearing, width / 2 + ((length - width) * step) / steps);
    kit.shadow(boxRing(x - half, z - half, x + half, z + half), top);
  }
}
