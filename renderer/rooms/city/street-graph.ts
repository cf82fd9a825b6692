/*
 * Turns street records into a directed graph: crossings hold the streets that leave them, and each
 * street is kept twice, once for each direction. Ends that round to the same grid point share a
 * crossing, which is what joins separate records. The graph is built in one pass, then searched by
 * nearness or by street name.
 */
import { type CityData, readStreets } from "./city-data";
import type { CityPoint } from "./city-places";
import { StreetKind } from "./ground-kinds";

export type Crossing = Readonly<{
  id: number;
  x: number;
  z: number;
  /** Those that leave it. */
  streets: GraphStreet[];
}>;

/** One direction of a street between two crossings. */
export type GraphStreet = Readonly<{
  from: Crossing;
  to: Crossing;
  points: readonly Readonly<CityPoint>[];
  length: number;
  kind: StreetKind;
  name: string;
  /** The way its first stretch runs. */
  dx: number;
  dz: number;
}>;

export type StreetGraph = Readonly<{
  crossings: readonly Crossing[];
  /** With `kinds`, only among the crossings that such a street leaves. */
  nearest(x: number, z: number, kinds?: readonly StreetKind[]): Crossing | undefined;
  /** Both directions of each street of that name. */
  named(name: string): readonly GraphStreet[];
}>;

/** Street ends meet when they fall on the same point of this grid, in map units. */
const SNAP_STEP = 1 / 200;
const LEAST_LENGTH = 0.0001;

function buildStreetGraph({
  data,
}: Readonly<{ data: CityData }>): Readonly<{ crossings: Crossing[]; byName: Map<string, GraphStreet[]> }> {
  const crossings: Crossing[] = [];
  const byPlace = new Map<string, Crossing>();
  const byName = new Map<string, GraphStreet[]>();

  const crossingAt = ({ x, z }: CityPoint): Crossing => {
    // Ends at x = 1.003 and x = 1.006 both round to 201 and meet, while 1.002 gives 200 and stays
    // apart.
    const key = `${Math.round(x / SNAP_STEP)} ${Math.round(z / SNAP_STEP)}`;
    const known = byPlace.get(key);
    if (known) return known;
    // The id is the index in `crossings`. The place is that of the first end to fall here; later
    // ones don't move it.
    const crossing = { id: crossings.length, x, z, streets: [] };
    crossings.push(crossing);
    byPlace.set(key, crossing);
    return crossing;
  };
  const add = (street: Omit<GraphStreet, "dx" | "dz">): void => {
    const { from, to, points, length, kind, name } = street;
    const [first, second] = points;
    const [dx, dz] = first && second ? [second.x - first.x, second.z - first.z] : [0, 0];
    // Points that coincide have a stretch of 0; dividing by 1 instead keeps the direction at 0, 0
    // rather than NaN.
    const stretch = Math.hypot(dx, dz) || 1;
    const directed = { from, to, points, length, kind, name, dx: dx / stretch, dz: dz / stretch };
    street.from.streets.push(directed);
    const named = byName.get(street.name);
    if (named) named.push(directed);
    else byName.set(street.name, [directed]);
  };

  for (const record of readStreets(data)) {
    const kind = record.kind as StreetKind;
    // Compares by number, so the order of the values in `StreetKind` decides what is left out.
    if (kind === StreetKind.Footpath || kind > StreetKind.ParkRoad) continue;
    const points = Array.from({ length: record.count }, (_, index) => ({
      x: (data.streetPoints[2 * (record.first + index)] ?? 0) / data.unit,
      z: (data.streetPoints[2 * (record.first + index) + 1] ?? 0) / data.unit,
    }));
    const [start, end] = [points[0], points.at(-1)];
    const length = measure(points);
    // Has to come before `crossingAt`, which would otherwise add a crossing that no street leaves.
    if (!start || !end || length < LEAST_LENGTH) continue;
    const [from, to] = [crossingAt(start), crossingAt(end)];
    add({ from, to, points, length, kind, name: record.name });
    // The points are reversed so that they begin at this direction's own `from`, and `dx` and `dz`
    // come out for the way back.
    add({ from: to, to: from, points: points.toReversed(), length, kind, name: record.name });
  }
  return { crossings, byName };
}

export function createStreetGraph(plan: Readonly<{ data: CityData }>): StreetGraph {
  const { crossings, byName } = buildStreetGraph(plan);
  return {
    crossings,
    nearest(x, z, kinds) {
      let nearest: Crossing | undefined;
      let least = Number.POSITIVE_INFINITY;
      for (const crossing of crossings) {
        const distance = Math.hypot(crossing.x - x, crossing.z - z);
        // On a tie the crossing found first stays. Testing the distance first also spares a look
        // through the streets of those too far away.
        if (distance >= least) continue;
        if (kinds && !crossing.streets.some(({ kind }) => kinds.includes(kind))) continue;
        [nearest, least] = [crossing, distance];
      }
      return nearest;
    },
    named: (name) => byName.get(name) ?? [],
  };
}

const measure = (points: readonly CityPoint[]): number =>
  points.reduce((sum, { x, z }, index) => {
    // The first point has none before it, so an empty list or a single point measures 0.
    const before = points[index - 1];
    return before ? sum + Math.hypot(x - before.x, z - before.z) : sum;
  }, 0);
