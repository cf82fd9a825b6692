import { type CityPoint, cityPoint } from "@/renderer/rooms/city/city-places";
import type { Crossing, GraphStreet, StreetGraph } from "@/renderer/rooms/city/street-graph";
import { lastDirection } from "@/renderer/rooms/city/traffic/lines";
import { shortAngle } from "@/renderer/rooms/engine/easing";

/** The way of a chase, sampled at even steps, with how fast to drive where. In map units and seconds. */
export type ChaseRoute = Readonly<{
  points: readonly CityPoint[];
  speeds: readonly number[];
  length: number;
}>;

export const TOP_SPEED = 1.1;
const BEND_SPEED = 0.42;
const BRAKING = 2.2;
const PICK_UP = 0.9;
const STEP = 0.01;
/** A bend is measured over so many samples to each side. */
const BEND_REACH = 5;
const SHARP_TURN = 0.5;
const LEAST_SAMPLES = 20;

/** From the wharf over the steep hills, or back. */
const WAYPOINTS: readonly (readonly [latitude: number, longitude: number])[] = [
  [37.8061, -122.41562],
  [37.80141, -122.41497],
  [37.79688, -122.41413],
  [37.79659, -122.41577],
  [37.78431, -122.41322],
];

/** Nothing where the streets don't lead through. */
export function planChase(streets: StreetGraph, isUphill: boolean): ChaseRoute | undefined {
  const crossings = WAYPOINTS.map((place) => {
    const { x, z } = cityPoint(...place);
    return streets.nearest(x, z);
  });
  if (isUphill) crossings.reverse();
  const way: GraphStreet[] = [];
  for (const [index, to] of crossings.entries()) {
    const from = crossings[index - 1];
    if (!to) return undefined;
    if (!from || from === to) continue;
    const path = findWay(from, to);
    if (path.length === 0) return undefined;
    way.push(...path);
  }
  const points = sampleLine(way.flatMap((street) => street.points));
  if (points.length < LEAST_SAMPLES) return undefined;
  return { points, speeds: planSpeeds(points), length: (points.length - 1) * STEP };
}

/** Where a car is that has come so far. Written into `out`. */
export function placeOnRoute(
  { points }: ChaseRoute,
  along: number,
  out: { x: number; z: number; heading: number },
): void {
  const index = Math.min(points.length - 2, Math.max(0, Math.floor(along / STEP)));
  const [from, to] = [points[index], points[index + 1]];
  if (!from || !to) return;
  const part = Math.min(1, Math.max(0, along / STEP - index));
  out.x = from.x + (to.x - from.x) * part;
  out.z = from.z + (to.z - from.z) * part;
  out.heading = Math.atan2(from.z - to.z, to.x - from.x);
}

export function speedOnRoute({ speeds }: ChaseRoute, along: number): number {
  const index = Math.min(speeds.length - 1, Math.max(0, Math.round(along / STEP)));
  return speeds[index] ?? BEND_SPEED;
}

/** The streets on which the hills are steepest. */
const FAVOURITES: ReadonlySet<string> = new Set(["TAYLOR ST", "JONES ST"]);
const FAVOURITE_COST = 0.25;
const TURN_COST = 0.4;

type Entry = { street: GraphStreet; cost: number; before: Entry | undefined };

/** The cheapest way. A turn costs extra, so each is counted by street and not by crossing. */
function findWay(from: Crossing, to: Crossing): GraphStreet[] {
  const best = new Map<GraphStreet, number>();
  const open: Entry[] = [];
  const offer = (street: GraphStreet, cost: number, before: Entry | undefined): void => {
    if (cost >= (best.get(street) ?? Number.POSITIVE_INFINITY)) return;
    best.set(street, cost);
    open.push({ street, cost, before });
  };
  for (const street of from.streets) offer(street, costOf(street), undefined);
  for (let entry = takeCheapest(open); entry; entry = takeCheapest(open)) {
    const { street, cost } = entry;
    if (cost > (best.get(street) ?? 0)) continue;
    if (street.to === to) return wayTo(entry);
    const { dx, dz } = lastDirection(street.points);
    for (const next of street.to.streets) {
      if (next.to === street.from) continue;
      const turn = Math.abs(shortAngle(Math.atan2(dz, dx), Math.atan2(next.dz, next.dx)));
      offer(next, cost + costOf(next) + (turn > SHARP_TURN ? TURN_COST : 0), entry);
    }
  }
  return [];
}

const costOf = ({ name, length }: GraphStreet): number =>
  length * (FAVOURITES.has(name) ? FAVOURITE_COST : 1);

function takeCheapest(open: Entry[]): Entry | undefined {
  let cheapest = 0;
  for (const [index, { cost }] of open.entries()) if (cost < (open[cheapest]?.cost ?? 0)) cheapest = index;
  return open.splice(cheapest, 1)[0];
}

function wayTo(last: Entry): GraphStreet[] {
  const way: GraphStreet[] = [];
  for (let entry: Entry | undefined = last; entry; entry = entry.before) way.push(entry.street);
  return way.reverse();
}

function sampleLine(line: readonly Readonly<CityPoint>[]): CityPoint[] {
  const samples: CityPoint[] = [];
  /** How far into the next stretch the next sample lies. */
  let ahead = 0;
  for (const [index, to] of line.entries()) {
    const from = line[index - 1];
    if (!from) continue;
    const length = Math.hypot(to.x - from.x, to.z - from.z);
    for (; ahead < length; ahead += STEP) {
      const part = ahead / length;
      samples.push({ x: from.x + (to.x - from.x) * part, z: from.z + (to.z - from.z) * part });
    }
    ahead -= length;
  }
  return samples;
}

/** Slow through the bends, and as fast as brakes and engine allow between them. */
function planSpeeds(points: readonly CityPoint[]): number[] {
  const last = points.length - 1;
  const speeds: number[] = points.map((point, index) => {
    const before = points[Math.max(0, index - BEND_REACH)] ?? point;
    const after = points[Math.min(last, index + BEND_REACH)] ?? point;
    const into = Math.atan2(point.z - before.z, point.x - before.x);
    const outOf = Math.atan2(after.z - point.z, after.x - point.x);
    // At either end there is nothing to turn from.
    const isBend = index > 0 && index < last && Math.abs(shortAngle(into, outOf)) > SHARP_TURN;
    return isBend ? BEND_SPEED : TOP_SPEED;
  });
  const limit = (index: number, from: number, change: number): void => {
    const reached = Math.sqrt((speeds[from] ?? 0) ** 2 + 2 * change * STEP);
    speeds[index] = Math.min(speeds[index] ?? 0, reached);
  };
  for (let index = last - 1; index >= 0; index--) limit(index, index + 1, BRAKING);
  speeds[0] = Math.min(speeds[0] ?? 0, BEND_SPEED);
  for (let index = 1; index <= last; index++) limit(index, index - 1, PICK_UP);
  return speeds;
}
