/*
 * Flies a small plane over the globe from one destination to the next along great circles. `at`,
 * `from` and `to` are unit directions kept between frames; each frame picks a new trip if the last
 * is over, takes a step, and derives height and attitude from the result. With reduced motion the
 * plane stays where it starts.
 */
import { MathUtils, type Object3D, Vector3 } from "three";
import { cloneTemplate } from "./clone-template";
import { axisBetween, headAlong } from "./on-the-ground";
import type { Puffs } from "./puffs";

export type Plane = Readonly<{
  /** `homes` are where it likes to fly. With `hasContrail`, it leaves a puff behind. */
  frame(time: number, dt: number, homes: readonly Vector3[], hasContrail: boolean): void;
  dispose(): void;
}>;

const SIZE = 1.7;
/** Radians a second over the globe. */
const SPEED = 0.16;
/** Radians. Closer places are no trip. */
const LEAST_TRIP = 0.35;

/** A little plane that visits the people, and the rest of the world when nobody lives far enough. */
export function createPlane(
  planet: Object3D,
  template: Object3D,
  contrail: Puffs,
  reducedMotion: boolean,
): Plane {
  const plane = cloneTemplate(template);
  plane.scale.setScalar(SIZE);
  planet.add(plane);
  const propeller = plane.getObjectByName("Propeller");
  const firstAxis = new Vector3(0.45, 1, 0.3).normalize();
  // At right angles to `firstAxis`, so that turning about it follows a great circle. The first
  // trip of 2.2 radians takes about 14 seconds.
  const at = new Vector3().crossVectors(firstAxis, new Vector3(1, 0, 0)).normalize();
  const from = at.clone();
  const to = at.clone().applyAxisAngle(firstAxis, 2.2);
  const [axis, heading, tail] = [new Vector3(), new Vector3(), new Vector3()];

  function chooseNext(homes: readonly Vector3[]): void {
    from.copy(at);
    // This also rules out the home it has just reached. When nothing is left, the index below is 0
    // in an empty list, `next` is undefined, and a random trip of 1.4 radians follows.
    const far = homes.filter((home) => home.angleTo(at) > LEAST_TRIP);
    const next = far[Math.floor(Math.random() * far.length)];
    if (next) {
      to.copy(next);
      return;
    }
    axis
      .set(Math.random() - 0.5, 1, Math.random() - 0.5)
      .cross(at)
      .normalize();
    to.copy(at).applyAxisAngle(axis, 1.4);
  }

  return {
    frame(time, dt, homes, hasContrail) {
      if (!reducedMotion && at.angleTo(to) < 0.03) chooseNext(homes);
      const left = at.angleTo(to);
      axisBetween(at, to, axis);
      // The step is never longer than what is left, so a long frame can't carry it past the
      // target.
      if (!reducedMotion) at.applyAxisAngle(axis, Math.min(left, SPEED * dt)).normalize();
      heading.crossVectors(axis, at).normalize();

      // Halfway the share is 0.5 and the height peaks at 1.12 + 0.075 = 1.195, before the bob. The
      // `|| 1` avoids dividing by zero when a trip has no length.
      const share = MathUtils.clamp(1 - left / (from.angleTo(to) || 1), 0, 1);
      const bob = reducedMotion ? 0 : 0.008 * Math.sin(1.1 * time);
      plane.position.copy(at).multiplyScalar(1.12 + 0.075 * Math.sin(Math.PI * share) + bob);
      headAlong(plane, at, heading);
      if (hasContrail) contrail.puff(tail.copy(plane.position).addScaledVector(heading, -0.04));
      // Has to follow `headAlong`, which sets the whole rotation anew and would wipe out the roll.
      if (!reducedMotion) plane.rotateZ(0.12 * Math.sin(0.7 * time));
      if (propeller) propeller.rotation.z = reducedMotion ? 0.4 : 31 * time;
    },
    dispose: () => void plane.removeFromParent(),
  };
}
