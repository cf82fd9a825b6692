/*
 * Runs a whale's leap over the globe as a small state machine: wait, ask for a spot, dive, wait
 * again. `frame` drives that cycle and poses the model, while `tick` ages the splash and spout
 * puffs, which have a life of their own. The vectors are shared scratch space, so `swim` must pose
 * the whale before `splashAround` reads its position and overwrites them.
 */
import { type Object3D, Vector3 } from "three";
import { eastAt, headAlong, levelAt } from "./on-the-ground";
import { createPuffs, type PuffStyle } from "./puffs";
import type { WonderSpot } from "./wonder-spots";

export type Whale = Readonly<{
  /** `findSea` is asked when a whale is due. */
  frame(time: number, findSea: () => WonderSpot | undefined): void;
  tick(time: number): void;
  dispose(): void;
}>;

/** In radii of the globe: the way along the sea, how high it leaps, and how deep it begins. */
const ARC = { size: 2.2, travel: 0.154, rise: 0.048, sink: 0.031 };
/** Seconds. */
const TIMING = { first: 70, least: 150, most: 300, lasts: 4.6, retry: 15.4 };

const SPLASH: PuffStyle = {
  count: 48,
  lasts: 1.8,
  size: 3,
  swell: -0.4,
  spread: 0.012,
  color: "#F2FBFF",
  opacity: 0.9,
};
const SPOUT: PuffStyle = {
  count: 24,
  lasts: 1.1,
  size: 2.6,
  swell: 0.4,
  spread: 0.03,
  color: "#FFFFFF",
  opacity: 0.85,
};
const DROPS = 10;
/** Shares of the dive at which the whale breaks the water. */
const BREACHES = [0.2, 0.8];

/** A whale that leaps from the open sea every few minutes. */
export function createWhale(planet: Object3D, whale: Object3D, pixelRatio: number): Whale {
  whale.scale.setScalar(ARC.size);
  whale.visible = false;
  planet.add(whale);
  const splash = createPuffs(planet, SPLASH, pixelRatio);
  const spout = createPuffs(planet, SPOUT, pixelRatio);
  const [normal, heading] = [new Vector3(), new Vector3()];
  const [at, ahead, up, drop] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
  let nextAt = TIMING.first + 50 * Math.random();
  let startedAt: number | undefined;
  let lastTick = -1;

  // Copies the place, as the dive needs it for many frames. The heading is at right angles to both
  // `place` and `out`.
  function begin(time: number, { at: place, out }: WonderSpot): void {
    startedAt = time;
    lastTick = -1;
    normal.copy(place);
    // Across the view, one way or the other.
    heading.crossVectors(out, place).multiplyScalar(Math.random() < 0.5 ? -1 : 1);
  }

  // Runs from half of `travel` before the spot to half of it beyond; normalizing brings the
  // straight step back onto the unit sphere.
  const alongDive = (share: number, out: Vector3) =>
    out
      .copy(normal)
      .addScaledVector(heading, (share - 0.5) * ARC.travel)
      .normalize();

  function swim(share: number): void {
    alongDive(share, at);
    levelAt(at, heading, ahead);
    // Starts at -0.031, peaks at 0.048 - 0.031 = 0.017 and sinks again. It crosses zero near
    // shares 0.22 and 0.78, which is why the breaches sit at 0.2 and 0.8.
    const height = ARC.rise * Math.sin(Math.PI * share) - ARC.sink;
    // The slope of the height curve over the way travelled, so the body follows its path: about 44
    // degrees up at the start, level at the top, 44 down at the end.
    const pitch = Math.atan2(ARC.rise * Math.PI * Math.cos(Math.PI * share), ARC.travel);
    up.copy(at).multiplyScalar(Math.cos(pitch)).addScaledVector(ahead, -Math.sin(pitch));
    headAlong(whale, up, ahead);
    whale.position.copy(at).multiplyScalar(1 + height);
  }

  function splashAround(share: number): void {
    // Cuts the dive into 40 steps of 0.115 s, so the number of puffs doesn't grow with the frame
    // rate. A step is marked as used only once something was puffed in it.
    const tick = Math.floor(40 * share);
    if (tick === lastTick) return;
    if (share > 0.42 && share < 0.56) {
      lastTick = tick;
      spout.puff(at.copy(whale.position).addScaledVector(normal, 0.026), normal);
    }
    const breach = BREACHES.find((moment) => Math.abs(share - moment) < 0.012);
    if (breach === undefined) return;
    lastTick = tick;
    alongDive(breach, at);
    eastAt(at, ahead);
    // Ten directions, 36 degrees apart, around the upward axis at the breach.
    for (let index = 0; index < DROPS; index++) {
      splash.puff(at, drop.copy(ahead).applyAxisAngle(at, (2 * Math.PI * index) / DROPS));
    }
  }

  return {
    frame(time, findSea) {
      if (startedAt === undefined) {
        if (time <= nextAt) return;
        const spot = findSea();
        if (spot) begin(time, spot);
        else nextAt = time + TIMING.retry;
      }
      // Still undefined when no sea was found. Otherwise the dive begins in this very frame, at
      // share 0.
      if (startedAt === undefined) return;
      const share = (time - startedAt) / TIMING.lasts;
      whale.visible = share < 1;
      if (share < 1) {
        swim(share);
        splashAround(share);
        return;
      }
      startedAt = undefined;
      // Counted from the end of the dive, so two leaps start at least 154.6 s apart.
      nextAt = time + TIMING.least + (TIMING.most - TIMING.least) * Math.random();
    },
    tick(time) {
      splash.tick(time);
      spout.tick(time);
    },
    dispose() {
      whale.removeFromParent();
      splash.dispose();
      spout.dispose();
    },
  };
}
