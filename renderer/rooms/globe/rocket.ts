/*
 * Launches a rocket from a spot on land once the clock enters a new half hour, and poses it purely
 * from its age since then. A frame searches first, then climbs, then leaves smoke, which reads the
 * position and `up` that the climb has just set. `normal` and `east` keep the launch site until
 * the next launch. The smoke has its own `tick`, so it can go on fading when the rocket is already
 * hidden.
 */
import { AdditiveBlending, ConeGeometry, Mesh, MeshBasicMaterial, type Object3D, Vector3 } from "three";
import { every } from "@/renderer/rooms/engine/every";
import { eastAt, headAlong } from "./on-the-ground";
import { createPuffs, type PuffStyle } from "./puffs";
import type { GlobeRelief } from "./relief";
import type { WonderSpot } from "./wonder-spots";

export type Rocket = Readonly<{
  /** `findLand` is asked when a launch is due. */
  frame(time: number, findLand: () => WonderSpot | undefined): void;
  tick(time: number): void;
  dispose(): void;
}>;

const SIZE = 2.4;
/** Seconds. */
const TIMING = { every: 1800, lasts: 9, retry: 1, ignition: 1.2, puff: 0.05 };

const SMOKE: PuffStyle = {
  count: 140,
  lasts: 3.4,
  size: 6,
  swell: 1.6,
  spread: 0.02,
  color: "#FFFFFF",
  opacity: 0.75,
};

/** A rocket that lifts off every half hour. */
export function createRocket(
  planet: Object3D,
  rocket: Object3D,
  relief: GlobeRelief,
  pixelRatio: number,
): Rocket {
  rocket.scale.setScalar(SIZE);
  rocket.visible = false;
  const flame = createFlame();
  rocket.add(flame);
  planet.add(rocket);
  const smoke = createPuffs(planet, SMOKE, pixelRatio);
  const [normal, east, up, front] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
  const [tail, drift] = [new Vector3(), new Vector3()];
  let launches = 0;
  let searchedAt = Number.NEGATIVE_INFINITY;
  let launchedAt = Number.NEGATIVE_INFINITY;
  const isPuffDue = every(TIMING.puff);

  function search(time: number, findLand: () => WonderSpot | undefined): void {
    const due = Math.floor(time / TIMING.every);
    // A search that finds no land leaves `launches` alone, so it is tried again after more than a
    // second.
    if (due <= launches || time - searchedAt <= TIMING.retry) return;
    searchedAt = time;
    const spot = findLand();
    if (!spot) return;
    // Missed launches are not made up for: at 5500 s with none flown, this goes from 0 straight to
    // 3.
    launches = due;
    launchedAt = time;
    normal.copy(spot.at);
    east.crossVectors(spot.out, spot.at).normalize();
  }

  function climb(age: number, time: number): void {
    const climbing = Math.max(0, age - TIMING.ignition);
    const height = 0.022 * climbing * climbing;
    // At the last moment, 9 s, `climbing` is 7.8, so the height is about 1.34 radii and the tilt
    // has stopped at 1.1 radians.
    const tilt = Math.min(1.1, 0.18 * climbing);
    // Ground below the sea counts as sea level, so the rocket never starts under water.
    const pad = 1 + Math.max(0, relief.heightAt(normal));
    const tremble = climbing > 0 ? 0 : 0.0006 * Math.sin(90 * time);
    rocket.position
      .copy(normal)
      .multiplyScalar(pad + height)
      .addScaledVector(east, 0.35 * height * tilt + tremble);
    up.copy(normal).multiplyScalar(Math.cos(tilt)).addScaledVector(east, Math.sin(tilt));
    headAlong(rocket, up, eastAt(normal, front).applyAxisAngle(normal, Math.PI / 2));
    flame.visible = age > 0.4;
    flame.scale.y = 0.8 + 0.4 * Math.sin(47 * time) + Math.min(1.2, 0.4 * climbing);
  }

  function leaveSmoke(age: number, time: number): void {
    if (!isPuffDue(time)) return;
    tail.copy(rocket.position).addScaledVector(up, -0.004);
    const isBillowing = age < 1.6;
    if (isBillowing) eastAt(normal, drift).applyAxisAngle(normal, 2 * Math.PI * Math.random());
    smoke.puff(tail, isBillowing ? drift : undefined);
  }

  return {
    frame(time, findLand) {
      search(time, findLand);
      const age = time - launchedAt;
      rocket.visible = age < TIMING.lasts;
      if (!rocket.visible) return;
      climb(age, time);
      leaveSmoke(age, time);
    },
    tick: smoke.tick,
    dispose() {
      rocket.removeFromParent();
      flame.geometry.dispose();
      flame.material.dispose();
      smoke.dispose();
    },
  };
}

function createFlame(): Mesh<ConeGeometry, MeshBasicMaterial> {
  // Tip down with the base at the origin, so that stretching `scale.y` lengthens the flame
  // downward only.
  const shape = new ConeGeometry(0.0055, 0.016, 12, 1, true).rotateX(Math.PI).translate(0, -0.008, 0);
  return new Mesh(
    shape,
    new MeshBasicMaterial({
      color: "#FFB45A",
      opacity: 0.9,
      transparent: true,
      blending: AdditiveBlending,
      depthWrite: false,
    }),
  );
}
