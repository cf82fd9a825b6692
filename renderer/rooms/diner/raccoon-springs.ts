/*
 * Keeps the duration and bounce of a raccoon's moving parts in one table and hands out engine
 * springs by name, so that tuning a movement means changing one entry.
 */
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";

/** How a raccoon's parts swing. What is only ever kicked swings back to 0. */
export const RACCOON_SPRINGS = {
  body: { duration: 0.7, bounce: 0.12 },
  arm: { duration: 0.45, bounce: 0.18 },
  look: { duration: 0.55, bounce: 0.15 },
  nod: { duration: 0.22, bounce: 0.3 },
  twitch: { duration: 0.28, bounce: 0.55 },
  voice: { duration: 0.2, bounce: 0.25 },
  mouth: { duration: 0.12, bounce: 0.2 },
  lids: { duration: 0.09, bounce: 0 },
  gaze: { duration: 0.3, bounce: 0.1 },
  scoot: { duration: 0.75, bounce: 0.08 },
  hop: { duration: 0.5, bounce: 0 },
  pop: { duration: 0.6, bounce: 0.42 },
} as const;

export type RaccoonSpringMaker = (name: keyof typeof RACCOON_SPRINGS, value?: number) => Spring;

/**
 * The reduced motion setting is bound once here, so the springs asked for through the returned
 * function all share it.
 */
export function raccoonSprings(reducedMotion: boolean): RaccoonSpringMaker {
  const { spring } = springMaker(reducedMotion);
  return (name, value) => spring(RACCOON_SPRINGS[name], value);
}
