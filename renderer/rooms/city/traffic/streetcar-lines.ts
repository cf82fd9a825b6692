import { createLogger } from "@/packages/log/logger";
import { Shuttle, type ShuttleTrip } from "@/renderer/rooms/city/motion/shuttle";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import { findRailWay, type Place, type RailLine } from "./rail-lines";

const log = createLogger("group-call-room");

type StreetcarModel = "pcc" | "classic";

type LineCar = Readonly<{ model: StreetcarModel; livery: readonly [body: number, band: number] }>;

export type StreetcarLine = RailLine &
  Readonly<{
    cars: readonly LineCar[];
    /** Seconds at the first terminal and at the second. */
    waits: readonly [number, number];
  }>;

const WHARF: Place = [37.8083, -122.4175];

/** Each car wears the colours of a city that once had such cars. */
export const STREETCAR_LINES: readonly StreetcarLine[] = [
  {
    streets: ["MARKET ST", "THE EMBARCADERO", "JEFFERSON ST"],
    terminals: [[37.7625, -122.4352], WHARF],
    waits: [14, 14],
    cars: [
      { model: "pcc", livery: [0x2f7a4f, 0xf0e4c0] },
      { model: "classic", livery: [0xe0843a, 0xf2e6c8] },
      { model: "pcc", livery: [0xc23b32, 0xf0e4c0] },
      { model: "pcc", livery: [0x3a6ea8, 0xe8e6dc] },
      { model: "classic", livery: [0xe2b13c, 0xf2e6c8] },
      { model: "pcc", livery: [0xe6c14a, 0x4a7a56] },
    ],
  },
  {
    streets: ["KING ST", "THE EMBARCADERO", "JEFFERSON ST"],
    terminals: [[37.776, -122.3931], WHARF],
    waits: [12, 12],
    cars: [
      { model: "pcc", livery: [0x8a2e3a, 0xdcd6c8] },
      { model: "classic", livery: [0x3f7f6a, 0xf0e4c0] },
      { model: "pcc", livery: [0x4fa0b4, 0xf4eedc] },
    ],
  },
];

export type Streetcar = Readonly<{ shuttle: Shuttle; model: StreetcarModel; body: number; band: number }>;

/** How far each track lies from the middle of the street, in map units. */
export const KEEP_RIGHT = 0.035;

const MANNERS = {
  radius: 0.12,
  speed: 0.2,
  ease: 1.8,
  turn: 0,
  dwell: 5,
  keep: { right: KEEP_RIGHT, ease: 0.6 },
} as const;

/** The cars of all lines, each with a timetable that keeps it off the others. */
export function planStreetcars(
  streets: StreetGraph,
  lines: readonly StreetcarLine[] = STREETCAR_LINES,
): Streetcar[] {
  const spread = lines.flatMap((line, index) => {
    const way = findRailWay(streets, line);
    if (!way) {
      log.error("A streetcar line's streets were not found", { metadata: { line: index } });
      return [];
    }
    const trip: ShuttleTrip = { ...MANNERS, way, waits: line.waits, stops: placeStops(way) };
    const first = new Shuttle(trip, 0);
    return line.cars.map(({ model, livery: [body, band] }, car) => ({
      model,
      body,
      band,
      shuttle: new Shuttle(trip, (first.period * car) / line.cars.length, first),
    }));
  });
  return keepApart(spread);
}

const STOP_SPACING = 2.1;

/** At the crossings, about every half kilometre. */
function placeStops(way: ShuttleTrip["way"]): ShuttleTrip["way"] {
  const stops: ShuttleTrip["way"][number][] = [];
  let since = 0;
  for (const [index, point] of way.entries()) {
    const before = way[index - 1];
    if (before) since += Math.hypot(point[0] - before[0], point[1] - before[1]);
    if (since < STOP_SPACING) continue;
    stops.push(point);
    since = 0;
  }
  return stops;
}

const SHIFTS_TRIED = 24;
const SAMPLE_S = 0.5;
/** In map units: from the middle of one car to that of the next behind it, and of one that comes towards it. */
const FOLLOWING = 0.5;
const PASSING = 0.05;

/** Lets cars start later where they would run into one that was there before them. */
function keepApart(cars: readonly Streetcar[]): Streetcar[] {
  const placed: Streetcar[] = [];
  const samplesOf = ({ shuttle }: Streetcar): number => Math.floor((2 * shuttle.period) / SAMPLE_S) + 1;
  const mostSamples = Math.max(0, ...cars.map(samplesOf));
  const others: Float64Array[] = [];
  for (const car of cars) {
    const { trip, offset, period } = car.shuttle;
    const samples = samplesOf(car);
    let best = car.shuttle;
    let widest = Number.NEGATIVE_INFINITY;
    for (let shift = 0; shift < SHIFTS_TRIED && widest < 0; shift++) {
      const shuttle = new Shuttle(trip, offset + (period * shift) / SHIFTS_TRIED, car.shuttle);
      const run = sampleRun(shuttle, samples);
      const margin = Math.min(
        Number.POSITIVE_INFINITY,
        ...others.map((other) => leastMargin(run, other, widest)),
      );
      if (margin > widest) [best, widest] = [shuttle, margin];
    }
    placed.push({ ...car, shuttle: best });
    others.push(sampleRun(best, mostSamples));
  }
  return placed;
}

/** Three numbers for each moment: where the car is and where it heads. */
function sampleRun(shuttle: Shuttle, samples: number): Float64Array {
  const run = new Float64Array(3 * samples);
  const pose = { x: 0, z: 0, heading: 0 };
  for (let sample = 0; sample < samples; sample++) {
    shuttle.at(sample * SAMPLE_S, pose);
    run[3 * sample] = pose.x;
    run[3 * sample + 1] = pose.z;
    run[3 * sample + 2] = pose.heading;
  }
  return run;
}

/** How much room two cars have to spare where they come nearest; less than `enough` needn't be exact. */
function leastMargin(one: Float64Array, other: Float64Array, enough: number): number {
  let least = Number.POSITIVE_INFINITY;
  for (let at = 0; at < one.length && least > enough; at += 3) {
    const [dx, dz] = [(one[at] ?? 0) - (other[at] ?? 0), (one[at + 1] ?? 0) - (other[at + 1] ?? 0)];
    const gap = Math.cos((one[at + 2] ?? 0) - (other[at + 2] ?? 0)) > 0 ? FOLLOWING : PASSING;
    least = Math.min(least, Math.hypot(dx, dz) - gap);
  }
  return least;
}
