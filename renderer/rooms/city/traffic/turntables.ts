import type { CitySite } from "@/renderer/rooms/city/city-feature";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import type { CableCar } from "./cable-lines";

/**
 * Nothing stands between the viewer and a turntable, nor before those who wait for the next car: the square at Market Street,
 * the park by the bay, and the yard near the wharf.
 */
export const TURNTABLE_SQUARES: readonly CitySite[] = [
  { x0: 83.6, z0: 76.7, x1: 84.4, z1: 77.5, ground: GroundKind.Plaza },
  { x0: 83.4, z0: 77.5, x1: 83.75, z1: 78.15, ground: GroundKind.Plaza },
  { x0: 83.75, z0: 77.5, x1: 84, z1: 77.9, ground: GroundKind.Plaza },
  { x0: 84, z0: 77.5, x1: 84.25, z1: 77.64, ground: GroundKind.Plaza },
  { x0: 78.8, z0: 67.1, x1: 79.7, z1: 68.1, ground: GroundKind.Grass },
  { x0: 80.95, z0: 67.8, x1: 81.5, z1: 68.4, ground: GroundKind.Plaza },
];

/** Turns with the car that stands on it. */
export type Turntable = { readonly x: number; readonly z: number; readonly rest: number; heading: number };

/** By the cars of one line and the next: the turntables at the ends of their paths. */
export type TurntableEnds = readonly [start: number, end: number];

const NONE: TurntableEnds = [-1, -1];
/** Lines that end so near to each other share one. */
const SHARED_WITHIN = 0.1;

/** In the order of the cars, so that the first is where the first line starts. Cars that drive both ways need none. */
export function layTurntables(
  cars: readonly CableCar[],
): Readonly<{ turntables: Turntable[]; ends: readonly TurntableEnds[] }> {
  const turntables: Turntable[] = [];
  const layAt = ({ path }: CableCar, distance: number): number => {
    const { x, z, heading } = path.at(distance, { x: 0, z: 0, heading: 0 });
    const known = turntables.findIndex((other) => Math.hypot(other.x - x, other.z - z) < SHARED_WITHIN);
    return known >= 0 ? known : turntables.push({ x, z, rest: heading, heading }) - 1;
  };
  const ends = cars.map(
    (car): TurntableEnds => (car.kind === "powell" ? [layAt(car, 0), layAt(car, car.path.length)] : NONE),
  );
  return { turntables, ends };
}
