import { Spring } from "@/renderer/rooms/engine/spring";

type SpringPreset = ConstructorParameters<typeof Spring>[1];
type SpringMaker = (value: number, preset: SpringPreset) => Spring;

/** Makes springs that never overshoot under reduced motion. */
export function springFactory(reducedMotion: boolean): SpringMaker {
  return (value, { duration, bounce }) => new Spring(value, { duration, bounce: reducedMotion ? 0 : bounce });
}

/** The turn from one heading to another, the short way round. */
export function angleTo(from: number, to: number): number {
  return Math.atan2(Math.sin(to - from), Math.cos(to - from));
}
