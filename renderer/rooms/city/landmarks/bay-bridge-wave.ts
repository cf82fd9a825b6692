import { NO_PULSE, PULSE_TAIL } from "@/renderer/rooms/city/kit/strand-curtain";

const STRANDS_PER_S = 22;

/** The wave of light that runs along the curtain when somebody in the call reacts. One at a time. */
export function createCurtainWave(strands: number) {
  let reactions = 0;
  let place = NO_PULSE;
  return {
    /** Takes how many reactions came lately, and returns how many strands the wave has come along. */
    frame(dt: number, recent: number): number {
      if (place !== NO_PULSE) place += STRANDS_PER_S * dt;
      else if (recent > reactions) place = 0;
      if (place > strands + PULSE_TAIL) place = NO_PULSE;
      reactions = recent;
      return place;
    },
  };
}
