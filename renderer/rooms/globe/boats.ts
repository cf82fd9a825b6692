/*
 * Sails copies of one boat model around fixed circles on the globe. Each boat's centre and its two
 * directions along the ground are worked out once, and each frame then finds position and heading
 * from the time alone, so nothing adds up from frame to frame. The scratch vectors are shared by
 * the boats, which are therefore handled one after another.
 */
import { MathUtils, type Object3D, Vector3 } from "three";
import { cloneTemplate } from "./clone-template";
import { eastAt, headAlong } from "./on-the-ground";
import { placeVector } from "./planet-places";
import type { Puffs } from "./puffs";

export type Boats = Readonly<{
  /** `time` stands still when nothing moves. With `hasWake`, each boat leaves foam behind. */
  frame(time: number, hasWake: boolean): void;
  dispose(): void;
}>;

/** Circles on open water: the middle as latitude and longitude, degrees, and radians a second. */
const ROUNDS = [
  { centre: [36, -40], radius: 5.5, speed: 0.05 },
  { centre: [28, -146], radius: 6.5, speed: -0.04 },
  { centre: [-20, 76], radius: 6, speed: 0.045 },
  { centre: [-30, -22], radius: 5, speed: -0.05 },
] as const;

const SIZE = 2.3;
const AFLOAT = 1.0015;

/** Boats that sail in circles. */
export function createBoats(
  planet: Object3D,
  template: Object3D,
  wake: Puffs,
  reducedMotion: boolean,
): Boats {
  const boats = ROUNDS.map(({ centre: [latitude, longitude], radius, speed }) => {
    const boat = cloneTemplate(template);
    boat.scale.setScalar(SIZE);
    planet.add(boat);
    const centre = placeVector(latitude, longitude);
    const east = eastAt(centre, new Vector3());
    const north = new Vector3().crossVectors(centre, east).normalize();
    return { boat, speed, centre, east, north, reach: MathUtils.degToRad(radius) };
  });
  const [at, heading, stern, aside] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];

  return {
    frame(time, hasWake) {
      boats.forEach(({ boat, speed, centre, east, north, reach }, index) => {
        // The 1.7 radians per index keep the boats from standing at the same point of their
        // circles.
        const angle = speed * time + 1.7 * index;
        const cosine = Math.cos(angle);
        const sine = Math.sin(angle);
        // A circle on a unit sphere: 5.5 degrees are 0.096 radians, so the point lies 0.995 along
        // the centre and 0.096 to the side.
        at.copy(centre)
          .multiplyScalar(Math.cos(reach))
          .addScaledVector(east, cosine * Math.sin(reach))
          .addScaledVector(north, sine * Math.sin(reach));
        // The direction in which the angle grows, turned round for a negative speed so that the
        // bow points the way the boat moves.
        heading
          .copy(east)
          .multiplyScalar(-sine)
          .addScaledVector(north, cosine)
          .multiplyScalar(Math.sign(speed));
        boat.position.copy(at).multiplyScalar(AFLOAT);
        headAlong(boat, at, heading);
        if (hasWake) {
          stern.copy(boat.position).addScaledVector(heading, -0.03);
          aside.crossVectors(heading, at).normalize();
          wake.puff(stern, aside);
          // `negate` turns `aside` round in place, so the second puff goes to the other side.
          wake.puff(stern, aside.negate());
        }
        // This ends the work for one boat only. The rocking below is added to the heading just
        // set.
        if (reducedMotion) return;
        boat.rotateZ(0.09 * Math.sin(1.7 * time + index));
        boat.rotateX(0.05 * Math.sin(1.3 * time + 2 * index));
      });
    },
    dispose() {
      // The shapes and materials belong to the template too, so they are not disposed here.
      for (const { boat } of boats) boat.removeFromParent();
    },
  };
}
