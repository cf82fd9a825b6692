import { MathUtils } from "three";
import { type PathPoint, type PathPose, RoundedPath } from "./rounded-path";
import { type DrivingStyle, distanceOn, legAt, Timetable } from "./timetable";

/** Lengths are in map units, times in seconds. */
export type ShuttleTrip = DrivingStyle &
  Readonly<{
    /** From the first terminal to the second. */
    way: readonly PathPoint[];
    /** Of its corners. */
    radius: number;
    /** At the first terminal and at the second. */
    waits: readonly [number, number];
    /** How long it takes to turn round at a terminal. */
    turn: number;
    /** It keeps to the right of the way, ever less near the terminals. */
    keep: Readonly<{ right: number; ease: number }>;
    stops?: readonly PathPoint[];
  }>;

/** From 0 at a stand to 1 at full speed. */
export type ShuttlePose = PathPose & { pace?: number };

/** Runs to and fro between two terminals. Where it is follows from the time alone. */
export class Shuttle {
  readonly path: RoundedPath;
  /** The seconds of a round trip. */
  readonly period: number;
  readonly #timetable: Timetable;

  /** One that makes the same trip at another time can take over its `twin`'s timetable. */
  constructor(
    readonly trip: ShuttleTrip,
    readonly offset: number,
    twin?: Shuttle,
  ) {
    this.path = twin?.path ?? new RoundedPath(trip.way, trip.radius);
    this.#timetable = twin ? twin.#timetable : planTrip(trip, this.path);
    this.period = this.#timetable.natural;
  }

  at<Pose extends ShuttlePose>(time: number, pose: Pose): Pose {
    const { path, period, trip } = this;
    const { legs } = this.#timetable;
    const into = (((time + this.offset) % period) + period) % period;
    const leg = legs[legAt(legs, into)];
    if (!leg) return pose;
    const since = into - leg.start;
    const distance = distanceOn(leg, since);
    path.at(distance, pose);
    pose.pace = leg.run?.pace(since) ?? 0;

    if (leg.doing === "Turn") {
      const turned = trip.turn > 0 ? MathUtils.smoothstep(since, 0, trip.turn) : 1;
      // At the first terminal it turns to leave it, at the second to go home.
      pose.heading += Math.PI * (distance > 0 ? turned : 1 - turned);
      return pose;
    }
    if (leg.back) pose.heading += Math.PI;
    const fromTerminal = Math.min(distance, path.length - distance);
    const shift = trip.keep.right * MathUtils.smoothstep(fromTerminal, 0, trip.keep.ease);
    pose.x += Math.sin(pose.heading) * shift;
    pose.z += Math.cos(pose.heading) * shift;
    return pose;
  }
}

/** Stops nearer to a terminal than this are the terminal. */
const TERMINAL_REACH = 0.5;

function planTrip(trip: ShuttleTrip, path: RoundedPath): Timetable {
  const { stops = [], waits } = trip;
  const { length } = path;
  const halts = stops
    .map(([x, z]) => path.nearest(x, z))
    .filter((distance) => distance > TERMINAL_REACH && distance < length - TERMINAL_REACH)
    .sort((one, other) => one - other);
  const places = [0, ...halts, length];
  return new Timetable(trip)
    .halt("Turn", 0, waits[0], false)
    .ride(places, false)
    .halt("Turn", length, waits[1], false)
    .ride(places.toReversed(), true);
}
