import { Spring } from "@/renderer/rooms/engine/spring";
import { VectorSpring } from "@/renderer/rooms/engine/vector-spring";

type Timing = Readonly<{ duration: number; bounce: number }>;

/** Makes all springs of the room. With less motion, none swings past its target. */
export type SpringMaker = Readonly<{
  spring(timing: Timing, value?: number): Spring;
  vector(timing: Timing): VectorSpring;
}>;

export function springMaker(reducedMotion: boolean): SpringMaker {
  const calm = (timing: Timing) => (reducedMotion ? { ...timing, bounce: 0 } : timing);
  return {
    spring: (timing, value = 0) => new Spring(value, calm(timing)),
    vector: (timing) => new VectorSpring(calm(timing)),
  };
}

/** Which part of its way a value goes in one frame when it eases toward its goal. */
export function easing(rate: number, dt: number): number {
  return 1 - Math.exp(-rate * dt);
}
