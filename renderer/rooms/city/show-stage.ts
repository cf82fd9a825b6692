import type { Scene } from "three";
import { oncePer } from "@/renderer/platform/state/once-per";

/** Lets only one big show play at a time. */
export type ShowStage = {
  /** How hard the ground shakes. Whoever makes it shake writes it. */
  tremor: number;
  /** Shows that answer what people do in the call may follow each other closely; others wait for a rest. */
  free(time: number, isAnswering?: boolean): boolean;
  take(time: number, seconds: number): void;
};

/** Shows of one length, with a rest between them. */
export type ShowTimer = Readonly<{
  /** Seconds since the running show began; negative while none runs. */
  at(time: number): number;
  /** False while the show has to rest or the stage isn't free: then nothing has begun. */
  begin(time: number, isAnswering?: boolean): boolean;
}>;

const REST_S = 15;

/** All features of one city share its stage. */
export const showStage = /* @__PURE__ */ oncePer<Scene, ShowStage>(() => {
  let end = Number.NEGATIVE_INFINITY;
  return {
    tremor: 0,
    free: (time, isAnswering = false) => time >= end + (isAnswering ? 0 : REST_S),
    take(time, seconds) {
      end = time + seconds;
    },
  };
});

export function createShowTimer(stage: ShowStage, seconds: number, restS = 0): ShowTimer {
  let began = Number.NEGATIVE_INFINITY;
  return {
    at: (time) => (time - began < seconds ? time - began : -1),
    begin(time, isAnswering) {
      if (time - began < seconds + restS || !stage.free(time, isAnswering)) return false;
      stage.take(time, seconds);
      began = time;
      return true;
    },
  };
}
