import { Matrix4, type Object3D, Vector3 } from "three";

const NORTH = new Vector3(0, 1, 0);
const matrix = new Matrix4();
const [rightward, forward] = [new Vector3(), new Vector3()];

/** Where east is for someone who stands there. At the poles it is any way. */
export function eastAt(direction: Vector3, out: Vector3): Vector3 {
  out.crossVectors(NORTH, direction);
  return out.lengthSq() > 1e-12 ? out.normalize() : out.set(1, 0, 0);
}

/** What the shortest way between two directions turns about. */
export function axisBetween(from: Vector3, to: Vector3, out: Vector3): Vector3 {
  out.crossVectors(from, to);
  return out.lengthSq() > 1e-12 ? out.normalize() : eastAt(from, out);
}

/** The part of a direction that lies flat on the ground there. */
export function levelAt(up: Vector3, direction: Vector3, out: Vector3): Vector3 {
  return out.copy(direction).addScaledVector(up, -direction.dot(up)).normalize();
}

/** Turns an object's own up, and its right as nearly as that allows. */
export function standUpright(object: Object3D, up: Vector3, right: Vector3): void {
  levelAt(up, right, rightward);
  forward.crossVectors(rightward, up);
  object.quaternion.setFromRotationMatrix(matrix.makeBasis(rightward, up, forward));
}

/** Turns an object's own up, and its front toward where it goes. */
export function headAlong(object: Object3D, up: Vector3, heading: Vector3): void {
  standUpright(object, up, rightward.crossVectors(up, heading));
}
