import type { CityPoint } from "@/renderer/rooms/city/city-places";

/** The corners of a closed outline, clockwise as the map shows it. Each is [x, z]. */
export type Ring = readonly (readonly [x: number, z: number])[];

/** Bearings are a compass's, in degrees: 0 is north, 90 east. */
export function pointOnBearing({ x, z }: CityPoint, bearing: number, distance: number): CityPoint {
  const angle = (bearing * Math.PI) / 180;
  return { x: x + distance * Math.sin(angle), z: z - distance * Math.cos(angle) };
}

/** A strip that starts at a point and runs along a bearing, as wide to its left as to its right. */
export function bearingRect(start: CityPoint, bearing: number, length: number, width: number): Ring {
  const end = pointOnBearing(start, bearing, length);
  const corner = (point: CityPoint, side: number): readonly [number, number] => {
    const { x, z } = pointOnBearing(point, bearing + 90, (side * width) / 2);
    return [x, z];
  };
  return [corner(start, -1), corner(end, -1), corner(end, 1), corner(start, 1)];
}

export function boxRing(x0: number, z0: number, x1: number, z1: number): Ring {
  return [
    [x0, z0],
    [x1, z0],
    [x1, z1],
    [x0, z1],
  ];
}

/** Its first corner lies to the east. */
export function roundRing({ x, z }: CityPoint, radius: number, sides: number): Ring {
  return Array.from({ length: sides }, (_, side) => onCircle(x, z, radius, side / sides));
}

/** A rectangle whose corners are arcs of so many segments. */
export function roundedSquare(
  { x, z }: CityPoint,
  halfX: number,
  halfZ: number,
  radius: number,
  segments: number,
): Ring {
  const [reachX, reachZ] = [halfX - radius, halfZ - radius];
  const arcs = [
    [reachX, reachZ],
    [-reachX, reachZ],
    [-reachX, -reachZ],
    [reachX, -reachZ],
  ] as const;
  return arcs.flatMap(([dx, dz], corner) =>
    Array.from({ length: segments + 1 }, (_, step) =>
      onCircle(x + dx, z + dz, radius, (corner + step / segments) / 4),
    ),
  );
}

function onCircle(x: number, z: number, radius: number, turns: number): readonly [number, number] {
  const angle = 2 * Math.PI * turns;
  return [x + radius * Math.cos(angle), z + radius * Math.sin(angle)];
}
