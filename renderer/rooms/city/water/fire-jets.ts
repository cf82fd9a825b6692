import type { BodyPose } from "@/renderer/rooms/city/kit/body-fleet";
import type { RipplePool } from "./ripple-pool";

/** The water that the fire boat throws up, drop by drop. */
export type FireJets = Readonly<{
  /** Call it in every frame, pumping or not. A coloured spray has all six colours. */
  pump(boat: Readonly<BodyPose>, spray: "none" | "clear" | "coloured", clock: number, step: number): void;
  /** Calls `draw` for each drop, with its height in art pixels and its tint: 0 is clear water. */
  frame(step: number, draw: (x: number, y: number, z: number, tint: number) => void): void;
}>;

const CAPACITY = 256;
const BURSTS_PER_S = 12;
const JETS_PER_NOZZLE = 2;
const TINTS = 6;
/** Where they stand on the boat and where they point, in map units forward and to the right. */
const NOZZLES = [
  { forward: 0.16, right: 0, aimForward: 1, aimRight: 0.1 },
  { forward: -0.04, right: -0.03, aimForward: 0.35, aimRight: -1 },
  { forward: -0.04, right: 0.03, aimForward: 0.35, aimRight: 1 },
] as const;
const NOZZLE_HEIGHT = 1.6;
/** In map units per second. */
const SPEED = 0.3;
/** In art pixels per second, and per second squared. */
const RISE = 19;
const GRAVITY = 12.5;

export function createFireJets(ripples: RipplePool, random: () => number): FireJets {
  const [xs, ys, zs] = [new Float32Array(CAPACITY), new Float32Array(CAPACITY), new Float32Array(CAPACITY)];
  const velocitiesX = new Float32Array(CAPACITY);
  const velocitiesY = new Float32Array(CAPACITY);
  const velocitiesZ = new Float32Array(CAPACITY);
  const tints = new Uint8Array(CAPACITY);
  const live = new Uint8Array(CAPACITY);
  let next = 0;
  let countdown = 0;

  function burst({ x, z, heading }: Readonly<BodyPose>, isColoured: boolean, clock: number): void {
    const [forwardX, forwardZ] = [Math.cos(heading), -Math.sin(heading)];
    const [rightX, rightZ] = [Math.sin(heading), Math.cos(heading)];
    for (const [index, { forward, right, aimForward, aimRight }] of NOZZLES.entries()) {
      const aim = Math.hypot(aimForward, aimRight);
      const aimX = (forwardX * aimForward + rightX * aimRight) / aim;
      const aimZ = (forwardZ * aimForward + rightZ * aimRight) / aim;
      const sway = Math.sin(0.9 * clock + 2 * index) * 0.06;
      for (let jet = 0; jet < JETS_PER_NOZZLE; jet++) {
        const speed = SPEED * (0.85 + 0.3 * random());
        xs[next] = x + forwardX * forward + rightX * right;
        ys[next] = NOZZLE_HEIGHT;
        zs[next] = z + forwardZ * forward + rightZ * right;
        // A quarter turn to the right of (x, z) is (-z, x).
        velocitiesX[next] = aimX * speed - aimZ * sway;
        velocitiesZ[next] = aimZ * speed + aimX * sway;
        velocitiesY[next] = RISE * (0.92 + 0.16 * random());
        tints[next] = isColoured ? 1 + ((JETS_PER_NOZZLE * index + jet) % TINTS) : 0;
        live[next] = 1;
        next = (next + 1) % CAPACITY;
      }
    }
  }

  return {
    pump(boat, spray, clock, step) {
      countdown = spray === "none" ? 0 : countdown - step;
      if (spray === "none" || step === 0 || countdown > 0) return;
      countdown += 1 / BURSTS_PER_S;
      burst(boat, spray === "coloured", clock);
    },
    frame(step, draw) {
      for (let slot = 0; slot < CAPACITY; slot++) {
        if (!live[slot]) continue;
        const velocityY = (velocitiesY[slot] ?? 0) - GRAVITY * step;
        const x = (xs[slot] ?? 0) + (velocitiesX[slot] ?? 0) * step;
        const y = (ys[slot] ?? 0) + velocityY * step;
        const z = (zs[slot] ?? 0) + (velocitiesZ[slot] ?? 0) * step;
        velocitiesY[slot] = velocityY;
        xs[slot] = x;
        ys[slot] = y;
        zs[slot] = z;
        if (y > 0) {
          draw(x, y, z, tints[slot] ?? 0);
          continue;
        }
        live[slot] = 0;
        if (random() < 0.3) ripples.shed(x, z, (random() - 0.5) * 0.05, (random() - 0.5) * 0.05);
      }
    },
  };
}
