/*
 * Finds the way between two places along streets of given names, as a list of points. The places
 * snap to the nearest crossings of those streets, a cheapest-first search notes how each crossing
 * was reached, and the route is then read backwards from the goal. Short gaps between crossings
 * may be leapt at a raised price. The result is undefined if no street has such a name or the goal
 * can't be reached.
 */
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { Crossing, GraphStreet, StreetGraph } from "@/renderer/rooms/city/street-graph";
import type { PathPoint } from "./rounded-path";

/** Street names break off where a wide crossing cuts them; so large a gap, in map units, is leapt over. */
const JUMP_REACH = 0.3;
/** Makes a leap the last resort. */
const JUMP_PENALTY = 4;
const LEAST_GAP = 1e-6;

/** The shortest way over streets of these names, between their crossings nearest to two places. */
export function routeAlongStreets(
  graph: StreetGraph,
  names: readonly string[],
  from: Readonly<CityPoint>,
  to: Readonly<CityPoint>,
): PathPoint[] | undefined {
  // A set, so that a name given twice adds nothing, and so that the search can quickly tell
  // whether a street is allowed.
  const streets = new Set(names.flatMap((name) => graph.named(name)));
  const crossings = [...new Set([...streets].map((street) => street.from))];
  const [first, last] = [nearest(crossings, from), nearest(crossings, to)];
  if (!first || !last) return undefined;
  const reached = search({ streets, crossings, first, last });

  const route: Step[] = [];
  // If both places snap to the same crossing, the loop doesn't run and the route is that single
  // point.
  for (let crossing = last; crossing !== first; ) {
    const step = reached.get(crossing);
    if (!step) return undefined;
    route.unshift(step);
    crossing = step.from;
  }
  const points: PathPoint[] = [[first.x, first.z]];
  for (const { street } of route) {
    // A leap has no points of its own: the first point of the street after it carries the route
    // across the gap.
    for (const { x, z } of street?.points ?? []) {
      const [lastX, lastZ] = points.at(-1) ?? [x, z];
      // Each street starts where the one before it ended, and that shared point must not appear
      // twice.
      if (Math.hypot(x - lastX, z - lastZ) >= LEAST_GAP) points.push([x, z]);
    }
  }
  return points;
}

/** How a crossing was reached; without a street, by a leap. */
type Step = Readonly<{ from: Crossing; street?: GraphStreet }>;

type Search = Readonly<{
  streets: ReadonlySet<GraphStreet>;
  crossings: readonly Crossing[];
  first: Crossing;
  last: Crossing;
}>;

function search({ streets, crossings, first, last }: Search): ReadonlyMap<Crossing, Step> {
  const costs = new Map([[first, 0]]);
  const reached = new Map<Crossing, Step>();
  const settled = new Set<Crossing>();
  for (;;) {
    const current = cheapest(costs, settled);
    // No price is negative, so once the goal is the cheapest crossing left, nothing can still
    // undercut it. Having none left means that the goal is out of reach.
    if (!current || current === last) return reached;
    settled.add(current);
    const offer = (next: Crossing, price: number, street?: GraphStreet): void => {
      const cost = (costs.get(current) ?? 0) + price;
      // A settled crossing keeps its step. This also turns down the leap from a crossing to
      // itself, which would cost 0.
      if (settled.has(next) || cost >= (costs.get(next) ?? Number.POSITIVE_INFINITY)) return;
      costs.set(next, cost);
      reached.set(next, street ? { from: current, street } : { from: current });
    };
    for (const street of current.streets) if (streets.has(street)) offer(street.to, street.length, street);
    for (const other of crossings) {
      const gap = distance(current, other);
      // A gap of 0.2 costs 0.8, so a street of up to that length between the same crossings wins
      // over the leap.
      if (gap < JUMP_REACH) offer(other, gap * JUMP_PENALTY);
    }
  }
}

function cheapest(
  costs: ReadonlyMap<Crossing, number>,
  settled: ReadonlySet<Crossing>,
): Crossing | undefined {
  let best: Crossing | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const [crossing, cost] of costs) {
    if (cost < least && !settled.has(crossing)) [best, least] = [crossing, cost];
  }
  return best;
}

function nearest(crossings: readonly Crossing[], place: Readonly<CityPoint>): Crossing | undefined {
  let best: Crossing | undefined;
  for (const crossing of crossings) {
    if (!best || distance(crossing, place) < distance(best, place)) best = crossing;
  }
  return best;
}

const distance = (one: Readonly<CityPoint>, other: Readonly<CityPoint>): number =>
  Math.hypot(one.x - other.x, one.z - other.z);
