import { oncePer } from "@/renderer/platform/state/once-per";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { FINE_TEXELS } from "@/renderer/rooms/city/ground/fine-grid";
import { paintPath } from "@/renderer/rooms/city/ground/paint-path";
import { type PathPoint, RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { routeAlongStreets } from "@/renderer/rooms/city/motion/route-along-streets";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";

export type Place = readonly [latitude: number, longitude: number];

/** Rails in the streets of these names, from one terminal to the other. */
export type RailLine = Readonly<{ streets: readonly string[]; terminals: readonly [from: Place, to: Place] }>;

/** The rails are painted and driven on. */
const waysIn = /* @__PURE__ */ oncePer((streets: StreetGraph) =>
  oncePer((line: RailLine) => searchWay(streets, line)),
);

/** Its way along the middle of the streets, which ends before the last crossings; none where the streets don't join. */
export function findRailWay(streets: StreetGraph, line: RailLine): readonly PathPoint[] | undefined {
  return waysIn(streets)(line);
}

/** Paints the lines' tracks into the ground, each so many map units to the right of the way. */
export function createRailPainter(
  lines: readonly RailLine[],
  tracks: readonly number[],
): NonNullable<CityFeature["paint"]> {
  return (painter, _plan, streets) => {
    // On the whole city's map a track would be as wide as its street.
    if (painter.texels < FINE_TEXELS) return;
    for (const line of lines) {
      const way = findRailWay(streets, line) ?? [];
      for (const aside of tracks) paintPath(painter, way, TRACK_COLOUR, aside);
    }
  };
}

const TRACK_COLOUR = 0x5c595c;

function searchWay(
  streets: StreetGraph,
  { streets: names, terminals: [from, to] }: RailLine,
): PathPoint[] | undefined {
  const route = routeAlongStreets(streets, names, cityPoint(...from), cityPoint(...to));
  return route && clearOfCrossings(withoutKinks(route));
}

/** Where streets meet a little beside each other, the rails don't follow every step. */
const KINK = 0.05;

function withoutKinks(route: readonly PathPoint[]): PathPoint[] {
  const way: PathPoint[] = [];
  for (const point of route) {
    const last = way.at(-1);
    if (!last || Math.hypot(point[0] - last[0], point[1] - last[1]) >= KINK) way.push(point);
  }
  const end = route.at(-1);
  if (end && way.length > 1) way[way.length - 1] = end;
  return way;
}

/** Other streets' traffic passes a terminal by. */
const SETBACK = 0.24;

function clearOfCrossings(way: readonly PathPoint[]): PathPoint[] {
  const path = new RoundedPath(way, 0);
  const pointAt = (distance: number): PathPoint => {
    const { x, z } = path.at(distance, { x: 0, z: 0, heading: 0 });
    return [x, z];
  };
  const last = path.length - SETBACK;
  const between = way.filter((_, index) => {
    const along = path.along[index] ?? 0;
    return along > SETBACK && along < last;
  });
  return [pointAt(SETBACK), ...between, pointAt(last)];
}
