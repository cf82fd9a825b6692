/*
 * Sends crowds along fixed routes through the streets, again and again. A route is put together
 * leg by leg from street names, and is undefined if a leg can't be found; the crowd then simply
 * isn't drawn. Start, pace, lane and look of each person are drawn by lot once, at creation. From
 * then on a frame works out positions from the clock alone, so frames may be skipped without
 * anyone losing their place.
 */
import { createLogger } from "@/packages/log/logger";
import { type CityPoint, cityPoint } from "@/renderer/rooms/city/city-places";
import { type PathPoint, type PathPose, RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { routeAlongStreets } from "@/renderer/rooms/city/motion/route-along-streets";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import type { PeopleBatch, WalkMoment } from "./people-batch";
import type { WalkerCast } from "./walker-cast";

const log = createLogger("group-call-room");

type Leg = Readonly<{ streets: readonly string[]; to: CityPoint }>;

type StreetEvent = Readonly<{
  name: string;
  start: CityPoint;
  legs: readonly Leg[];
  people: number;
  /** Over how many seconds they set off. */
  starting: number;
  /** Map units per second. */
  speed: readonly [least: number, most: number];
  /** How far to either side of the street's middle they keep, in map units. */
  spread: number;
  /** Seconds after the room opened, and after that again and again. */
  first: number;
  every: number;
}>;

/** From the bay to the ocean. */
export const BAY_TO_BREAKERS: StreetEvent = {
  name: "Bay to Breakers",
  start: cityPoint(37.7912, -122.3935),
  legs: [
    { streets: ["HOWARD ST"], to: cityPoint(37.7755, -122.4139) },
    { streets: ["9TH ST", "HAYES ST"], to: cityPoint(37.7752, -122.4383) },
    { streets: ["DIVISADERO ST", "FELL ST"], to: cityPoint(37.7719, -122.4542) },
    { streets: ["STANYAN ST", "JOHN F KENNEDY DR"], to: cityPoint(37.7694, -122.5105) },
  ],
  people: 110,
  starting: 110,
  speed: [0.07, 0.12],
  spread: 0.022,
  first: 20,
  every: 900,
};

/** Up Market Street, over to the northern shore, and home along the water. */
export const CRITICAL_MASS: StreetEvent = {
  name: "Critical Mass",
  start: cityPoint(37.7946, -122.3948),
  legs: [
    { streets: ["MARKET ST"], to: cityPoint(37.7752, -122.4193) },
    { streets: ["VAN NESS AVE"], to: cityPoint(37.8046, -122.4254) },
    { streets: ["BAY ST", "THE EMBARCADERO"], to: cityPoint(37.7946, -122.3938) },
  ],
  people: 48,
  starting: 34,
  speed: [0.11, 0.14],
  spread: 0.02,
  first: 75,
  every: 480,
};

/**
 * A single leg that isn't found gives up the whole route, as the rest would have a gap. Each
 * search starts at the place the leg before was meant to reach.
 */
export function findEventRoute(
  { name, start, legs }: StreetEvent,
  streets: StreetGraph,
): RoundedPath | undefined {
  const route: PathPoint[] = [];
  let from = start;
  for (const { streets: names, to } of legs) {
    const leg = routeAlongStreets(streets, names, from, to);
    if (!leg) {
      log.error("An event's streets were not found", { metadata: { event: name } });
      return undefined;
    }
    route.push(...leg);
    from = to;
  }
  return new RoundedPath(route, 0.05);
}

/** Runners in costume, a caterpillar of nine, and salmon who run up the course from its end. */
export function createRunners(route: RoundedPath | undefined, cast: WalkerCast, random: () => number) {
  const { people: count, starting, speed, spread } = BAY_TO_BREAKERS;
  const runners = Array.from({ length: count }, (_, index) => {
    const isSalmon = index % 41 === 13;
    const link = index - 50;
    const isLink = link >= 0 && link < 9;
    // Links leave 0.2 seconds apart and share pace and lane, so the gap stays at 0.2 * 0.085 =
    // 0.017 map units.
    const start = isLink ? 34 + 0.2 * link : random() * starting;
    const pace = isLink ? 0.085 : between(speed, random());
    const lane = isLink ? 0 : (2 * random() - 1) * spread;
    // Drawn for everybody, even those who end up wearing something else. Drawing it only where
    // it's worn would shift what the cast's generator gives to all who follow.
    const costume = cast.costume();
    let look = costume;
    if (isSalmon) look = cast.salmon;
    else if (isLink) look = cast.inCostume(1);
    else if (random() >= 0.7) look = cast.walker();
    return { start, pace, lane, isSalmon, look, seed: random() };
  });
  // One object for all runners, overwritten by each call of route.at, so it has to be read before
  // the next.
  const pose: PathPose = { x: 0, z: 0, heading: 0 };
  return {
    frame({ clock, night }: WalkMoment, people: PeopleBatch): void {
      const time = eventTime(BAY_TO_BREAKERS, clock);
      if (!route || time === undefined || night >= 0.5) return;
      for (const { start, pace, lane, isSalmon, look, seed } of runners) {
        // Negative until the runner sets off, beyond the length once they have arrived. With a
        // start of 40 and a pace of 0.1, time 80 gives 4 map units.
        const run = (time - start) * pace;
        if (run < 0 || run > route.length) continue;
        // Salmon count from the far end: after 4 units on a route of 60 they are at 56.
        route.at(isSalmon ? route.length - run : run, pose);
        // (sin, cos) is at a right angle to (cos, -sin), the direction headsLeft goes by, so the
        // lane shifts people sideways only.
        const x = pose.x + Math.sin(pose.heading) * lane;
        const z = pose.z + Math.cos(pose.heading) * lane;
        // The heading is that of the route, so it's turned round for those who run against it.
        people.walk(look, x, z, headsLeft(pose) !== isSalmon, seed, 2);
      }
    },
  };
}

/**
 * Works like the runners, but the riders are out at night as well, and each is a single sprite
 * without a second frame.
 */
export function createRiders(route: RoundedPath | undefined, cast: WalkerCast, random: () => number) {
  const { people: count, starting, speed, spread } = CRITICAL_MASS;
  const riders = Array.from({ length: count }, () => ({
    start: random() * starting,
    pace: between(speed, random()),
    lane: (2 * random() - 1) * spread,
    bike: cast.bike(),
  }));
  const pose: PathPose = { x: 0, z: 0, heading: 0 };
  return {
    frame({ clock }: WalkMoment, people: PeopleBatch): void {
      const time = eventTime(CRITICAL_MASS, clock);
      if (!route || time === undefined) return;
      for (const { start, pace, lane, bike } of riders) {
        const ridden = (time - start) * pace;
        if (ridden < 0 || ridden > route.length) continue;
        route.at(ridden, pose);
        const x = pose.x + Math.sin(pose.heading) * lane;
        people.stand(bike, x, pose.z + Math.cos(pose.heading) * lane, headsLeft(pose));
      }
    },
  };
}

/** Seconds since the event last began. */
function eventTime({ first, every }: StreetEvent, clock: number): number | undefined {
  // With first 20 and every 900, a clock of 1000 gives 980 % 900 = 80. When the count starts over,
  // whoever is still on the way vanishes, so the interval has to outlast the slowest.
  return clock > first ? (clock - first) % every : undefined;
}

/**
 * A part of 0.5 between 0.07 and 0.12 gives 0.095. The part has to be from 0 to 1 to stay within
 * the range.
 */
const between = ([least, most]: readonly [number, number], part: number): number =>
  least + (most - least) * part;

/** On the screen. */
const headsLeft = ({ heading }: PathPose): boolean => Math.cos(heading) - Math.sin(heading) < 0;
