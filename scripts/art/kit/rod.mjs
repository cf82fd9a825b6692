import { CylinderGeometry, Quaternion, Vector3 } from "three";

/** @typedef {readonly [number, number, number]} Point */

/**
 * A round bar from one point to another.
 * @param {Point} from @param {Point} to @param {number} radius
 * @param {{ flat?: number, sides?: number }} [look] `flat` narrows it across, as a strut in the wind
 */
export function rod(from, to, radius, { flat = 1, sides = 8 } = {}) {
  const [start, end] = [new Vector3(...from), new Vector3(...to)];
  const way = end.clone().sub(start);
  const shape = new CylinderGeometry(radius, radius, way.length(), sides).scale(flat, 1, 1);
  shape.applyQuaternion(new Quaternion().setFromUnitVectors(new Vector3(0, 1, 0), way.normalize()));
  const middle = start.add(end).multiplyScalar(0.5);
  return shape.translate(middle.x, middle.y, middle.z);
}
