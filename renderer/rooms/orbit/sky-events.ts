import { hearBursts } from "@/renderer/rooms/engine/reactions";
import type { RoomFrame } from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";
import { fade } from "./fade";

/** What happens in the sky at this moment. */
export type SkyEvents = {
  /** Seconds since the meteors began to fall. */
  shower: number | undefined;
  /** How far along its way each of these is, from 0 to 1. */
  comet: number | undefined;
  station: number | undefined;
  wrench: number | undefined;
  /** How many voices sound at once, from 0 for few to 1. */
  chorus: number;
  /** How far the sun has risen, from 0 to 1. */
  sunrise: number;
};

export type SkyDirector = Readonly<{
  /** The answer is the same object each time. */
  frame(frame: Pick<RoomFrame, "time" | "dt" | "floor" | "reacted">): Readonly<SkyEvents>;
}>;

/** All times in seconds. */
const SHOWER = { quiet: 30, apart: 150, lasts: 9 };
const COMET = { reactions: 3, within: 8, rest: 60, lasts: 16 };
const SUNRISE = { every: 1800, rises: 20, sets: 20, lasts: 90 };
type Passes = Readonly<{ first: number; every: number; crossing: number }>;
const STATION_PASS: Passes = { first: 45, every: 240, crossing: 70 };
const WRENCH_PASS: Passes = { first: 110, every: 210, crossing: 45 };
const CHORUS_FLOOR = 3;

/** Lets the call itself decide what the sky does. */
export function createSkyEvents(reducedMotion: boolean): SkyDirector {
  const chorus = new Spring(0, { duration: 2.4, bounce: 0 });
  const isCometDue = hearBursts(COMET);
  let quiet = 0;
  let showerBegan = Number.NEGATIVE_INFINITY;
  let cometBegan = Number.NEGATIVE_INFINITY;
  const events: SkyEvents = {
    shower: undefined,
    comet: undefined,
    station: undefined,
    wrench: undefined,
    chorus: 0,
    sunrise: 0,
  };

  return {
    frame({ time, dt, floor, reacted }) {
      quiet = floor.length === 0 ? quiet + dt : 0;
      if (quiet > SHOWER.quiet && time - showerBegan >= SHOWER.apart) showerBegan = time;
      if (isCometDue(time, reacted)) cometBegan = time;

      const shower = time - showerBegan;
      const comet = (time - cometBegan) / COMET.lasts;
      events.shower = !reducedMotion && shower < SHOWER.lasts ? shower : undefined;
      events.comet = !reducedMotion && comet < 1 ? comet : undefined;
      events.station = reducedMotion ? undefined : skyPass(time, STATION_PASS);
      events.wrench = reducedMotion ? undefined : skyPass(time, WRENCH_PASS);
      events.chorus = chorus.step(floor.length >= CHORUS_FLOOR ? 1 : 0, dt);
      events.sunrise = sunriseAt(time);
      return events;
    },
  };
}

/** How far something that comes by again and again is on its way, from 0 to 1. */
function skyPass(time: number, { first, every, crossing }: Passes): number | undefined {
  if (time < first) return undefined;
  const since = (time - first) % every;
  return since < crossing ? since / crossing : undefined;
}

function sunriseAt(time: number): number {
  if (time < SUNRISE.every) return 0;
  const since = time % SUNRISE.every;
  return fade(0, SUNRISE.rises, since) * (1 - fade(SUNRISE.lasts - SUNRISE.sets, SUNRISE.lasts, since));
}
