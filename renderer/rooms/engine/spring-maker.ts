import { Spring } from "./spring";
import { VectorSpring } from "./vector-spring";

type Timing = ConstructorParameters<typeof Spring>[1];

export type SpringMaker = Readonly<{
  spring(timing: Timing, value?: number): Spring;
  vector(timing: Timing): VectorSpring;
}>;

/** Makes springs for what people see move. With less motion they keep their pace, but none swings past its target. */
export function springMaker(reducedMotion: boolean): SpringMaker {
  const calm = (timing: Timing) => (reducedMotion ? { ...timing, bounce: 0 } : timing);
  return {
    spring: (timing, value = 0) => new Spring(value, calm(timing)),
    vector: (timing) => new VectorSpring(calm(timing)),
  };
}
