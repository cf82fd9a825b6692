import type { CityPoint } from "@/renderer/rooms/city/city-places";

type Line = readonly Readonly<CityPoint>[];

/** Of length 1. */
export type Direction = Readonly<{ dx: number; dz: number }>;

/** The line that runs beside another, so far to the right of its direction. */
export function offsetLine(points: Line, offset: number): CityPoint[] {
  return points.map((point, index) => {
    const before = points[index - 1] ?? point;
    const after = points[index + 1] ?? point;
    const [dx, dz] = [after.x - before.x, after.z - before.z];
    const length = Math.hypot(dx, dz) || 1;
    return { x: point.x - (offset * dz) / length, z: point.z + (offset * dx) / length };
  });
}

/** The point so far along a line, or so far before its end. Beyond the line it is the line's last point. */
export function pointAlong(points: Line, distance: number, isFromEnd = false): CityPoint {
  const [first, step] = isFromEnd ? [points.length - 1, -1] : [0, 1];
  let at = points[first] ?? { x: 0, z: 0 };
  let left = distance;
  for (let index = first + step; ; index += step) {
    const next = points[index];
    if (!next) return { x: at.x, z: at.z };
    const length = Math.hypot(next.x - at.x, next.z - at.z);
    if (left < length) {
      const part = Math.max(0, left / length);
      return { x: at.x + (next.x - at.x) * part, z: at.z + (next.z - at.z) * part };
    }
    left -= length;
    at = next;
  }
}

/** The way a line's last stretch runs. */
export function lastDirection(points: Line): Direction {
  const [before, last] = points.slice(-2);
  const [dx, dz] = before && last ? [last.x - before.x, last.z - before.z] : [0, 0];
  const length = Math.hypot(dx, dz) || 1;
  return { dx: dx / length, dz: dz / length };
}
