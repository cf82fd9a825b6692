import type { CityPoint } from "@/renderer/rooms/city/city-places";

/** A place on somebody's way, and the direction there, of length 1. */
export type WayPoint = CityPoint & { dx: number; dz: number };

/** Writes where one is after so much of a way. Before its start and beyond its end, that is where it starts or ends. */
export function walkAlong(way: readonly Readonly<CityPoint>[], distance: number, out: WayPoint): WayPoint {
  let left = Math.max(0, distance);
  for (let index = 1; index < way.length; index++) {
    const from = way[index - 1] as CityPoint;
    const to = way[index] as CityPoint;
    const dx = to.x - from.x;
    const dz = to.z - from.z;
    // Asked for a thousand people in each frame, where Math.hypot is what takes longest.
    const length = Math.sqrt(dx * dx + dz * dz);
    if (length === 0) continue;
    out.dx = dx / length;
    out.dz = dz / length;
    const along = Math.min(left, length);
    out.x = from.x + out.dx * along;
    out.z = from.z + out.dz * along;
    if (left <= length) return out;
    left -= length;
  }
  return out;
}
