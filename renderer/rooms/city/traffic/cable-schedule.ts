import { MotionProfile } from "@/renderer/rooms/city/motion/motion-profile";
import type { RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { hashUnit } from "./rail-hash";

/** Powell's cars drive from one end only and turn round on turntables; the others have a grip at both ends. */
export type CableKind = "powell" | "california";

type CableDoing = "Load" | "Run" | "Stop" | "Unload" | "Turn";

export type CableLeg = Readonly<{
  doing: CableDoing;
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

export type CableSchedule = Readonly<{
  legs: readonly CableLeg[];
  /** The seconds of a round trip. */
  natural: number;
}>;

const STOP_SPACING = 1.9;
const TOP_SPEED = 0.17;
const SPEED_UP_S = 1.6;
const LOAD_S = 12;
const STOP_S = 4.5;
const UNLOAD_S = 5;
const TURN_S = 9;
const REVERSE_S = 4;

/** One round trip. */
export function cableSchedule({ kind }: Readonly<{ kind: CableKind }>, path: RoundedPath): CableSchedule {
  const legs: CableLeg[] = [];
  let natural = 0;
  const add = (leg: Omit<CableLeg, "start">): void => {
    legs.push({ start: natural, ...leg });
    natural += leg.duration;
  };
  const stand = (doing: CableDoing, at: number, duration: number, back: boolean): void =>
    add({ doing, duration, from: at, to: at, back });
  const ride = (stops: readonly number[], from: number, to: number, back: boolean): void => {
    let at = from;
    for (const next of [...stops, to]) {
      const run = new MotionProfile(Math.abs(next - at), TOP_SPEED, SPEED_UP_S);
      add({ doing: "Run", duration: run.duration, from: at, to: next, back, run });
      if (next !== to) stand("Stop", next, STOP_S, back);
      at = next;
    }
    stand("Unload", to, UNLOAD_S, back);
    stand("Turn", to, kind === "powell" ? TURN_S : REVERSE_S, back);
  };

  const parts = Math.floor(path.length / STOP_SPACING);
  const stops = Array.from(
    { length: Math.max(0, parts - 1) },
    (_, stop) => (path.length * (stop + 1)) / parts,
  );
  stand("Load", 0, LOAD_S, false);
  ride(stops, 0, path.length, false);
  stand("Load", path.length, LOAD_S, true);
  ride(stops.toReversed(), path.length, 0, true);
  return { legs, natural };
}

/**
 * Lets a round trip last as long as the longest line's. The car spends its spare seconds at its stops and at the far end, since
 * others need the first.
 */
export function fitToPeriod({ legs, natural }: CableSchedule, period: number): CableLeg[] {
  const canWait = ({ doing, from }: CableLeg): boolean => doing === "Stop" || (doing === "Load" && from > 0);
  const spare = (period - natural) / legs.filter(canWait).length;
  let start = 0;
  return legs.map((leg) => {
    const fitted = { ...leg, start, duration: leg.duration + (canWait(leg) ? spare : 0) };
    start += fitted.duration;
    return fitted;
  });
}

/** Where a car is in its timetable. */
export type CableMoment = {
  leg: number;
  /** Seconds since the leg began, and since the period did. */
  into: number;
  t: number;
  /** How many periods have passed. */
  loop: number;
  /** Along the path. */
  distance: number;
};

/** Writes the moment that the clock shows, counted from the start of a period. */
export function readSchedule(legs: readonly CableLeg[], clock: number, moment: CableMoment): CableMoment {
  const last = legs.at(-1);
  const period = last ? last.start + last.duration : 1;
  moment.loop = Math.floor(clock / period);
  moment.t = clock - moment.loop * period;
  let leg = legs.length - 1;
  while (leg > 0 && (legs[leg]?.start ?? 0) > moment.t) leg--;
  const { start = 0, from = 0, to = 0, run } = legs[leg] ?? {};
  moment.leg = leg;
  moment.into = moment.t - start;
  const covered = run?.at(moment.into) ?? 0;
  moment.distance = from + (to < from ? -covered : covered);
  return moment;
}

/** How likely somebody takes a free seat at a terminal, changes at a stop, and is there after a change. */
const BOARDS = 0.8;
const CHANGES = 0.35;
const STAYS = 0.55;
/** Nobody moves in the first and last moments of a halt. */
const DOOR_S = 0.3;

/**
 * Marks the seats that are taken. People change one after another at each halt since the period began, in every room the
 * same ones.
 */
export function seatRiders(
  id: number,
  legs: readonly CableLeg[],
  { leg: current, t, loop }: CableMoment,
  taken: boolean[],
): void {
  taken.fill(false);
  for (let leg = 0; leg <= current; leg++) {
    const { doing = "Run", start = 0, duration = 0 } = legs[leg] ?? {};
    if (doing === "Run" || doing === "Turn") continue;
    for (let seat = 0; seat < taken.length; seat++) {
      if (start + DOOR_S + (seat / taken.length) * (duration - 2 * DOOR_S) > t) continue;
      const chance = hashUnit(id * 977 + loop, leg, seat);
      if (doing === "Unload") taken[seat] = false;
      else if (doing === "Load") taken[seat] = chance < BOARDS;
      else if (hashUnit(id, loop * 31 + leg, seat + 99) < CHANGES) taken[seat] = chance < STAYS;
    }
  }
}
