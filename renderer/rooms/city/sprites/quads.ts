import { type CityBox, type CityPoint, cityBox } from "@/renderer/rooms/city/city-places";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";

/** Four corners along an outline. `u` runs from the first to the second, `v` from the first to the fourth. */
export type Quad = readonly [CityPoint, CityPoint, CityPoint, CityPoint];

export function quadPoint([a, b, c, d]: Quad, u: number, v: number): CityPoint {
  const along = (axis: "x" | "z"): number =>
    (a[axis] + (b[axis] - a[axis]) * u) * (1 - v) + (d[axis] + (c[axis] - d[axis]) * u) * v;
  return { x: along("x"), z: along("z") };
}

/** Moves the corners of a square in by `inset` along both of its sides. */
export function insetQuad(quad: Quad, inset: number): Quad {
  const centre = quadPoint(quad, 0.5, 0.5);
  const moved = (corner: CityPoint): CityPoint => {
    const [x, z] = [centre.x - corner.x, centre.z - corner.z];
    const step = (inset * Math.SQRT2) / (Math.hypot(x, z) || 1);
    return { x: corner.x + x * step, z: corner.z + z * step };
  };
  const [a, b, c, d] = quad;
  return [moved(a), moved(b), moved(c), moved(d)];
}

type Place = readonly [latitude: number, longitude: number];

export const cityRect = (from: Place, to: Place): CityBox => cityBox([...from, ...to]);

/** Asks once for each texel that the quad covers in the painter's area. One without a colour stays as it is. */
export function paintQuad(
  painter: GroundPainter,
  quad: Quad,
  colourAt: (u: number, v: number, texelX: number, texelZ: number) => number | undefined,
): void {
  const { texels, area } = painter;
  const [xs, zs] = [quad.map(({ x }) => x * texels), quad.map(({ z }) => z * texels)];
  const left = Math.max(Math.floor(area.x0 * texels), Math.floor(Math.min(...xs)));
  const top = Math.max(Math.floor(area.z0 * texels), Math.floor(Math.min(...zs)));
  const right = Math.min(Math.ceil(area.x1 * texels), Math.floor(Math.max(...xs)) + 1);
  const bottom = Math.min(Math.ceil(area.z1 * texels), Math.floor(Math.max(...zs)) + 1);
  if (left >= right || top >= bottom) return;

  const visited = new Uint8Array((right - left) * (bottom - top));
  const [a, b, , d] = quad;
  // Two samples a texel leave no gaps, however the quad lies.
  const across = Math.hypot(b.x - a.x, b.z - a.z) * texels * 2;
  const down = Math.hypot(d.x - a.x, d.z - a.z) * texels * 2;
  for (let i = 0; i <= down; i += 1) {
    const v = i / Math.max(1, down);
    for (let j = 0; j <= across; j += 1) {
      const u = j / Math.max(1, across);
      const point = quadPoint(quad, u, v);
      const [x, z] = [Math.floor(point.x * texels), Math.floor(point.z * texels)];
      if (x < left || x >= right || z < top || z >= bottom) continue;
      const index = (z - top) * (right - left) + x - left;
      if (visited[index]) continue;
      visited[index] = 1;
      const colour = colourAt(u, v, x, z);
      if (colour !== undefined) painter.put(x, z, colour);
    }
  }
}
