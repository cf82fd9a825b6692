import { MotionProfile } from "./motion-profile";

type Doing = "Load" | "Run" | "Stop" | "Unload" | "Turn";

export type Leg = Readonly<{
  doing: Doing;
  /** Seconds since the period began. */
  start: number;
  duration: number;
  /** Distances along the path. */
  from: number;
  to: number;
  /** Whether it's on its way home. */
  back: boolean;
  run?: MotionProfile;
}>;

export type DrivingStyle = Readonly<{
  speed: number;
  /** How long it takes to reach that speed, and to stop from it. */
  ease: number;
  /** At each stop. */
  dwell?: number;
}>;

/** A round trip between two terminals, leg by leg. */
export class Timetable {
  readonly legs: Leg[] = [];
  /** The seconds of the round trip. */
  natural = 0;

  constructor(readonly style: DrivingStyle) {}

  halt(doing: Doing, at: number, duration: number, back: boolean): this {
    return this.#add({ doing, duration, from: at, to: at, back });
  }

  /** From the first of these places to the last, with a stop at each between them. */
  ride(places: readonly number[], back: boolean): this {
    const { speed, ease, dwell = 0 } = this.style;
    for (const [index, to] of places.entries()) {
      const from = places[index - 1];
      if (from === undefined) continue;
      const run = new MotionProfile(Math.abs(to - from), speed, ease);
      this.#add({ doing: "Run", duration: run.duration, from, to, back, run });
      if (index < places.length - 1) this.halt("Stop", to, dwell, back);
    }
    return this;
  }

  #add(leg: Omit<Leg, "start">): this {
    this.legs.push({ start: this.natural, ...leg });
    this.natural += leg.duration;
    return this;
  }
}

/** Which leg is under way, so many seconds into the period. */
export function legAt(legs: readonly Leg[], into: number): number {
  let leg = legs.length - 1;
  while (leg > 0 && (legs[leg]?.start ?? 0) > into) leg--;
  return leg;
}

/** How far along the path it is, so many seconds into the leg. */
export function distanceOn({ from, to, run }: Leg, since: number): number {
  const covered = run?.at(since) ?? 0;
  return from + (to < from ? -covered : covered);
}
