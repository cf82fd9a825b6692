import { hearBursts } from "@/renderer/rooms/engine/reactions";
import type { RoomFrame } from "@/renderer/rooms/engine/room";

/** What the night hears of the call. The events are true for one frame each. */
export type Moods = Readonly<{
  /** Seconds since anybody last spoke. */
  quiet: number;
  /** Several talk at once, and go on. */
  chorus: boolean;
  /** Several react together. */
  cheer: boolean;
  /** Another half hour is over. */
  strike: boolean;
}>;

export type MoodWatch = Readonly<{
  /** `voices` is how many speak, the assistant included. */
  frame(frame: Pick<RoomFrame, "time" | "dt" | "reacted">, voices: number): Moods;
}>;

const CHORUS = { voices: 3, held: 0.6, every: 20 };
const CHEER = { reactions: 3, within: 5, rest: 30, byDifferentPeople: true };
const STRIKE_S = 1800;

export function createMoodWatch(): MoodWatch {
  const isCheer = hearBursts(CHEER);
  let now = 0;
  let voiceAt: number | undefined;
  let held = 0;
  let chorusAt = Number.NEGATIVE_INFINITY;

  function hearChorus(time: number, dt: number, voices: number): boolean {
    held = voices >= CHORUS.voices ? held + dt : 0;
    if (held < CHORUS.held || time - chorusAt <= CHORUS.every) return false;
    chorusAt = time;
    return true;
  }

  return {
    frame({ time, dt, reacted }, voices) {
      const strike = Math.floor(time / STRIKE_S) > Math.floor(now / STRIKE_S);
      now = time;
      if (voices > 0 || voiceAt === undefined) voiceAt = time;
      return {
        quiet: time - voiceAt,
        chorus: hearChorus(time, dt, voices),
        cheer: isCheer(time, reacted),
        strike,
      };
    },
  };
}
