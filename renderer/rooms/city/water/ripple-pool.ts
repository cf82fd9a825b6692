import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { BodyPose } from "@/renderer/rooms/city/kit/body-fleet";

/** Foam that drifts apart on the water. When the pool is full, new foam takes the place of the oldest. */
export type RipplePool = Readonly<{
  /** Velocities are in map units per second. */
  shed(x: number, z: number, velocityX: number, velocityZ: number): void;
  /** Calls `draw` for each, with its age from 0 to 1. What drifts ashore is gone. */
  frame(step: number, draw: (x: number, z: number, age: number) => void): void;
}>;

const CAPACITY = 880;
const LIFE_S = 3.2;
/** How fast it comes to rest, per second. */
const DRAG = 0.9;

export function createRipplePool({ isLand }: Pick<CityPlan, "isLand">): RipplePool {
  const [xs, zs] = [new Float32Array(CAPACITY), new Float32Array(CAPACITY)];
  const [velocitiesX, velocitiesZ] = [new Float32Array(CAPACITY), new Float32Array(CAPACITY)];
  const ages = new Float32Array(CAPACITY).fill(LIFE_S);
  let next = 0;
  return {
    shed(x, z, velocityX, velocityZ) {
      xs[next] = x;
      zs[next] = z;
      velocitiesX[next] = velocityX;
      velocitiesZ[next] = velocityZ;
      ages[next] = 0;
      next = (next + 1) % CAPACITY;
    },
    frame(step, draw) {
      for (let slot = 0; slot < CAPACITY; slot++) {
        const age = (ages[slot] ?? LIFE_S) + step;
        ages[slot] = age;
        if (age >= LIFE_S) continue;
        const way = step * Math.exp(-DRAG * age);
        const x = (xs[slot] ?? 0) + (velocitiesX[slot] ?? 0) * way;
        const z = (zs[slot] ?? 0) + (velocitiesZ[slot] ?? 0) * way;
        xs[slot] = x;
        zs[slot] = z;
        if (isLand(x, z)) ages[slot] = LIFE_S;
        else draw(x, z, age / LIFE_S);
      }
    },
  };
}

const LEAST_PACE = 0.12;

/** Sheds the foam that one boat leaves behind; call it once a frame. Both sizes are in map units. */
export function createWake(
  ripples: RipplePool,
  random: () => number,
  { length, halfBeam }: Readonly<{ length: number; halfBeam: number }>,
): (pose: Readonly<BodyPose>, step: number) => void {
  let countdown = 0;
  return ({ x, z, heading, pace = 0 }, step) => {
    if (pace < LEAST_PACE) return;
    countdown -= step;
    if (countdown > 0) return;
    const [forwardX, forwardZ] = [Math.cos(heading), -Math.sin(heading)];
    const [rightX, rightZ] = [Math.sin(heading), Math.cos(heading)];
    const spread = 0.04 + 0.05 * pace;
    const shed = (aside: number, drift: number): void =>
      ripples.shed(
        x - (forwardX * length) / 2 + rightX * aside,
        z - (forwardZ * length) / 2 + rightZ * aside,
        rightX * drift - forwardX * 0.02,
        rightZ * drift - forwardZ * 0.02,
      );
    while (countdown <= 0) {
      countdown += 0.2 / pace;
      shed(halfBeam, spread);
      shed(-halfBeam, -spread);
      if (random() < 0.5) shed(0, 0);
    }
  };
}
