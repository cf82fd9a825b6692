import type { RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { distanceOn, type Leg, legAt, Timetable } from "@/renderer/rooms/city/motion/timetable";
import { hashUnit } from "./rail-hash";

/** Powell's cars drive from one end only and turn round on turntables; the others have a grip at both ends. */
export type CableKind = "powell" | "california";

const STOP_SPACING = 1.9;
const TOP_SPEED = 0.17;
const SPEED_UP_S = 1.6;
const LOAD_S = 12;
const STOP_S = 4.5;
const UNLOAD_S = 5;
const TURN_S = 9;
const REVERSE_S = 4;

/** One round trip. */
export function cableSchedule({ kind }: Readonly<{ kind: CableKind }>, { length }: RoundedPath): Timetable {
  const parts = Math.floor(length / STOP_SPACING);
  const stops = Array.from({ length: Math.max(0, parts - 1) }, (_, stop) => (length * (stop + 1)) / parts);
  const places = [0, ...stops, length];
  const turn = kind === "powell" ? TURN_S : REVERSE_S;
  return new Timetable({ speed: TOP_SPEED, ease: SPEED_UP_S, dwell: STOP_S })
    .halt("Load", 0, LOAD_S, false)
    .ride(places, false)
    .halt("Unload", length, UNLOAD_S, false)
    .halt("Turn", length, turn, false)
    .halt("Load", length, LOAD_S, true)
    .ride(places.toReversed(), true)
    .halt("Unload", 0, UNLOAD_S, true)
    .halt("Turn", 0, turn, true);
}

/**
 * Lets a round trip last as long as the longest line's. The car spends its spare seconds at its stops and at the far end, since
 * others need the first.
 */
export function fitToPeriod({ legs, natural }: Timetable, period: number): Leg[] {
  const canWait = ({ doing, from }: Leg): boolean => doing === "Stop" || (doing === "Load" && from > 0);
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
export function readSchedule(legs: readonly Leg[], clock: number, moment: CableMoment): CableMoment {
  const last = legs.at(-1);
  const period = last ? last.start + last.duration : 1;
  moment.loop = Math.floor(clock / period);
  moment.t = clock - moment.loop * period;
  moment.leg = legAt(legs, moment.t);
  const leg = legs[moment.leg];
  moment.into = moment.t - (leg?.start ?? 0);
  moment.distance = leg ? distanceOn(leg, moment.into) : 0;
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
  legs: readonly Leg[],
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
