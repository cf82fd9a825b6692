import { createLogger } from "@/packages/log/logger";
import { RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import type { Leg } from "@/renderer/rooms/city/motion/timetable";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import { type CableKind, type CableMoment, cableSchedule, fitToPeriod, readSchedule } from "./cable-schedule";
import { findRailWay, type Place, type RailLine } from "./rail-lines";

const log = createLogger("group-call-room");

export type CableLine = RailLine & Readonly<{ kind: CableKind }>;

/** By the square at Market Street, where the line of waiting people is. */
const POWELL_TURNTABLE: Place = [37.78465, -122.40775];

/** Without the first terminal of another line, a car of Powell's turns alone. */
export const CABLE_LINES: readonly CableLine[] = [
  {
    kind: "powell",
    streets: ["POWELL ST", "JACKSON ST", "HYDE ST"],
    terminals: [POWELL_TURNTABLE, [37.8068, -122.4208]],
  },
  {
    kind: "powell",
    streets: ["POWELL ST", "JACKSON ST", "MASON ST", "COLUMBUS AVE", "TAYLOR ST"],
    terminals: [POWELL_TURNTABLE, [37.8057, -122.4156]],
  },
  {
    kind: "california",
    streets: ["CALIFORNIA ST"],
    terminals: [
      [37.7938, -122.397],
      [37.7902, -122.4225],
    ],
  },
];

/** The one car of a line. */
export type CableCar = Readonly<{
  id: number;
  kind: CableKind;
  path: RoundedPath;
  legs: readonly Leg[];
  /** Seconds that it is ahead of the clock. */
  offset: number;
}>;

const CORNER_RADIUS = 0.12;
/** Beyond the longest line's round trip. */
const MARGIN_S = 6;

/** The lines' cars, whose timetables repeat together and keep them apart where they share a street. */
export function planCableCars(streets: StreetGraph, lines: readonly CableLine[] = CABLE_LINES): CableCar[] {
  const trips = lines.flatMap((line, index) => {
    const way = findRailWay(streets, line);
    if (!way) {
      log.error("A cable car line's streets were not found", { metadata: { line: index } });
      return [];
    }
    const path = new RoundedPath(way, CORNER_RADIUS);
    return [{ kind: line.kind, path, schedule: cableSchedule(line, path) }];
  });
  const period = Math.ceil(Math.max(0, ...trips.map(({ schedule }) => schedule.natural)) + MARGIN_S);
  const cars: CableCar[] = [];
  for (const [id, { kind, path, schedule }] of trips.entries()) {
    const car = { id, kind, path, legs: fitToPeriod(schedule, period) };
    cars.push({ ...car, offset: id === 0 ? 0 : keepApart(car, cars, period) });
  }
  return cars;
}

const OFFSETS_TRIED = 24;
const WANTED_GAP = 0.7;
const SAMPLE_S = 0.25;

/** The offset at which a car stays farthest from all that have theirs. */
function keepApart(car: Omit<CableCar, "offset">, others: readonly CableCar[], period: number): number {
  const samples = Math.floor(period / SAMPLE_S);
  const ways = others.map((other) => drive(other, other.offset, samples));
  let best = 0;
  let widest = Number.NEGATIVE_INFINITY;
  for (let trial = 0; trial < OFFSETS_TRIED && widest < 2 * WANTED_GAP; trial++) {
    const offset = (period * trial) / OFFSETS_TRIED;
    const way = drive(car, offset, samples);
    const gap = Math.min(...ways.map((other) => leastGap(way, other)));
    if (gap <= widest + 1e-6) continue;
    [best, widest] = [offset, gap];
  }
  return best;
}

/** Two numbers for each moment of a period: where the car is. */
function drive({ path, legs }: Omit<CableCar, "offset">, offset: number, samples: number): Float64Array {
  const places = new Float64Array(2 * samples);
  const moment: CableMoment = { leg: 0, into: 0, t: 0, loop: 0, distance: 0 };
  const pose = { x: 0, z: 0, heading: 0 };
  for (let sample = 0; sample < samples; sample++) {
    const { x, z } = path.at(readSchedule(legs, sample * SAMPLE_S + offset, moment).distance, pose);
    places[2 * sample] = x;
    places[2 * sample + 1] = z;
  }
  return places;
}

function leastGap(one: Float64Array, other: Float64Array): number {
  let least = Number.POSITIVE_INFINITY;
  for (let at = 0; at < one.length; at += 2) {
    const gap = Math.hypot((one[at] ?? 0) - (other[at] ?? 0), (one[at + 1] ?? 0) - (other[at + 1] ?? 0));
    if (gap < least) least = gap;
  }
  return least;
}
