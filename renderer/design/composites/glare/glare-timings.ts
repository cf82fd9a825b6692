/*
 * Collects the durations and easing curves of the card's motion from the design tokens, and turns
 * elapsed time into the progress that the curves take.
 */
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { sampleEasing } from "@/renderer/design/foundation/motion/sample-easing";
import { ANIMATION_LENGTHS, DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";

/**
 * Takes a progress from 0 to 1, as `progressOf` gives it.
 */
export type Curve = (progress: number) => number;

/** In milliseconds, as they stand on the card. */
export type GlareTimings = Readonly<
  Record<"breath" | "shimmer" | "turn" | "drift" | "lift" | "drop" | "pop" | "raise" | "mark", number> & {
    curves: Readonly<Record<"settle" | "rebound" | "drop" | "pop", Curve>>;
  }
>;

/**
 * Durations are resolved on `element`, once per call, so a drawing keeps those it started with.
 */
export function readGlareTimings(element: Element): GlareTimings {
  const read = (time: string) => readDurationMs(element, time);
  return {
    breath: read(ANIMATION_LENGTHS.breath),
    shimmer: read(ANIMATION_LENGTHS.shimmer),
    turn: read(ANIMATION_LENGTHS.turn),
    drift: read(ANIMATION_LENGTHS.drift),
    lift: read(DURATIONS.lift),
    drop: read(DURATIONS.drop),
    pop: read(DURATIONS.pop),
    raise: read(DURATIONS.raise),
    mark: read(DURATIONS.mark),
    curves: {
      settle: sampleEasing(EASINGS.settle),
      rebound: sampleEasing(EASINGS.rebound),
      drop: sampleEasing(EASINGS.drop),
      pop: sampleEasing(EASINGS.pop),
    },
  };
}

export function progressOf(elapsed: number, duration: number): number {
  // Of a duration of 200, 50 gives 0.25, 300 gives 1, and -50 gives 0, as for a dot whose turn is
  // still to come. A duration of 0 counts as finished and is never divided by.
  return duration > 0 ? Math.min(Math.max(elapsed / duration, 0), 1) : 1;
}
