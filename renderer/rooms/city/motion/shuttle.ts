import { MathUtils } from "three";
import { MotionProfile } from "./motion-profile";
import { type PathPoint, type PathPose, RoundedPath } from "./rounded-path";

/** Lengths are in map units, times in seconds. */
export type ShuttleTrip = Readonly<{
  /** From the first terminal to the second. */
  way: readonly PathPoint[];
  /** Of its corners. */
  radius: number;
  speed: number;
  /** How long it takes to reach that speed, and to stop from it. */
  ease: number;
  /** At the first terminal and at the second. */
  waits: readonly [number, number];
  /** How long it takes to turn round at a terminal. */
  turn: number;
  /** It keeps to the right of the way, ever less near the terminals. */
  keep: Readonly<{ right: number; ease: number }>;
  stops?: readonly PathPoint[];
  /** At each stop. */
  dwell?: number;
}>;

/** From 0 at a stand to 1 at full speed. */
export type ShuttlePose = PathPose & { pace?: number };

type Stretch = Readonly<{
  /** Since the period began. */
  start: number;
  duration: number;
  /** Distances along the path. */
  from: number;
  to: number;
  run?: MotionProfile;
  /** At the first terminal it turns to leave it, at the second to go home. */
  turning: 0 | 1 | -1;
  back: boolean;
}>;

/** Runs to and fro between two terminals. Where it is follows from the time alone. */
export class Shuttle {
  readonly path: RoundedPath;
  /** The seconds of a round trip. */
  readonly period: number;
  readonly #stretches: readonly Stretch[];

  /** One that makes the same trip at another time can take over its `twin`'s timetable. */
  constructor(
    readonly trip: ShuttleTrip,
    readonly offset: number,
    twin?: Shuttle,
  ) {
    this.path = twin?.path ?? new RoundedPath(trip.way, trip.radius);
    this.#stretches = twin ? twin.#stretches : planTrip(trip, this.path);
    const last = this.#stretches.at(-1);
    this.period = last ? last.start + last.duration : 0;
  }

  at<Pose extends ShuttlePose>(time: number, pose: Pose): Pose {
    const { path, period, trip } = this;
    const into = (((time + this.offset) % period) + period) % period;
    const stretch = this.#stretchAt(into);
    if (!stretch) return pose;
    const since = into - stretch.start;
    const covered = stretch.run?.at(since) ?? 0;
    const distance = stretch.from + (stretch.to < stretch.from ? -covered : covered);
    path.at(distance, pose);
    pose.pace = stretch.run?.pace(since) ?? 0;

    if (stretch.turning) {
      const turned = trip.turn > 0 ? MathUtils.smoothstep(since, 0, trip.turn) : 1;
      pose.heading += Math.PI * (stretch.turning > 0 ? 1 - turned : turned);
      return pose;
    }
    if (stretch.back) pose.heading += Math.PI;
    const fromTerminal = Math.min(distance, path.length - distance);
    const shift = trip.keep.right * MathUtils.smoothstep(fromTerminal, 0, trip.keep.ease);
    pose.x += Math.sin(pose.heading) * shift;
    pose.z += Math.cos(pose.heading) * shift;
    return pose;
  }

  #stretchAt(into: number): Stretch | undefined {
    let current = this.#stretches[0];
    for (const stretch of this.#stretches) {
      if (stretch.start > into) break;
      current = stretch;
    }
    return current;
  }
}

/** Stops nearer to a terminal than this are the terminal. */
const TERMINAL_REACH = 0.5;

function planTrip({ stops = [], dwell = 0, speed, ease, waits }: ShuttleTrip, path: RoundedPath): Stretch[] {
  const stretches: Stretch[] = [];
  let start = 0;
  const add = (stretch: Omit<Stretch, "start">): void => {
    stretches.push({ start, ...stretch });
    start += stretch.duration;
  };
  const visit = (places: readonly number[], back: boolean): void => {
    for (const [index, to] of places.entries()) {
      const from = places[index - 1];
      if (from === undefined) continue;
      const run = new MotionProfile(Math.abs(to - from), speed, ease);
      add({ duration: run.duration, from, to, run, turning: 0, back });
      if (index < places.length - 1) add({ duration: dwell, from: to, to, turning: 0, back });
    }
  };

  const { length } = path;
  const halts = stops
    .map(([x, z]) => path.nearest(x, z))
    .filter((distance) => distance > TERMINAL_REACH && distance < length - TERMINAL_REACH)
    .sort((one, other) => one - other);
  const places = [0, ...halts, length];
  add({ duration: waits[0], from: 0, to: 0, turning: 1, back: false });
  visit(places, false);
  add({ duration: waits[1], from: length, to: length, turning: -1, back: false });
  visit(places.toReversed(), true);
  return stretches;
}
