import { type Camera, type Quaternion, Vector3 } from "three";

/** Directions of the globe. */
export type WonderSpot = Readonly<{
  at: Vector3;
  /** Along the ground, away from the middle of the globe as the viewer sees it. */
  out: Vector3;
}>;

const TRIES = 80;

/** Somewhere in view, at least `clearance` radians from where people live. Without luck there is nothing. */
export function findWonderSpot({
  camera,
  turn,
  homes,
  clearance,
  isFit,
}: Readonly<{
  camera: Camera;
  turn: Quaternion;
  homes: readonly Vector3[];
  clearance: number;
  isFit: (at: Vector3) => boolean;
}>): WonderSpot | undefined {
  const toCamera = camera.position.clone().normalize();
  const [at, seen] = [new Vector3(), new Vector3()];
  for (let attempt = 0; attempt < TRIES; attempt++) {
    at.set(Math.random() - 0.5, Math.random() - 0.5, Math.random() - 0.5);
    if (at.lengthSq() < 0.01) continue;
    seen.copy(at.normalize()).applyQuaternion(turn);
    const facing = seen.dot(toCamera);
    // Neither in the middle of the view nor at the globe's rim.
    if (facing < 0.25 || facing > 0.7 || seen.y > 0.35 || seen.y < -0.5) continue;
    if (homes.some((home) => home.angleTo(at) < clearance) || !isFit(at)) continue;
    const out = toCamera.addScaledVector(seen, -facing).negate().normalize();
    return { at, out: out.applyQuaternion(turn.clone().invert()) };
  }
  return undefined;
}
