import { Spring } from "@/renderer/rooms/engine/spring";

type Timing = ConstructorParameters<typeof Spring>[1];

/** Makes springs that keep their pace under reduced motion, but never bounce. */
export function springMaker(reducedMotion: boolean) {
  return (value: number, { duration, bounce }: Timing) =>
    new Spring(value, { duration, bounce: reducedMotion ? 0 : bounce });
}
