import { MathUtils } from "three";
import type { Spring } from "@/renderer/rooms/engine/spring";

export type PaceLimits = Readonly<{
  /** Of the ground's speed, which a figure on moving ground always keeps. */
  slowest: number;
  /** These are parts of the room's pace: ahead, back on still ground, and gained each second. */
  fastest: number;
  turned: number;
  easing: number;
}>;

/**
 * Moves a figure to its place on the screen while the ground runs to the left under it, and returns how fast it goes
 * over the ground. With `drift` it stands there and is carried along.
 */
export function paceFollow(
  spring: Spring,
  target: number,
  dt: number,
  groundSpeed: number,
  pace: number,
  { slowest, fastest, turned, easing }: PaceLimits,
  drift = false,
): number {
  const { value, velocity } = spring;
  if (drift) {
    spring.velocity = -groundSpeed;
    spring.value = value - groundSpeed * dt;
    return 0;
  }
  const lowest = groundSpeed > 0 ? -(1 - slowest) * groundSpeed : -turned * pace;
  const highest = fastest * pace - groundSpeed;
  spring.step(target, dt);
  // It may stop at once, but gains speed only little by little, also when it turns.
  const gain = easing * pace * dt;
  const eased = MathUtils.clamp(spring.velocity, Math.min(0, velocity) - gain, Math.max(0, velocity) + gain);
  const next = Math.min(highest, Math.max(lowest, eased));
  spring.velocity = next;
  spring.value = value + next * dt;
  return groundSpeed + next;
}
