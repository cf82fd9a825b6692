// Bodies out of fields: a field tells for each point how far inside the body it lies, and negative numbers outside. What is
// joined softly looks grown, not assembled.
import Module from "manifold-3d";
import { BufferAttribute, BufferGeometry } from "three";

/** @typedef {readonly [number, number, number]} Point */
/** @typedef {(x: number, y: number, z: number) => number} Field */

const solids = await Module();
solids.setup();

/**
 * The field's surface. `edge` is about how long its triangles' sides are; where it is flat, they are larger.
 * @param {Field} field @param {{ min: Point, max: Point }} bounds it closes inside them @param {number} edge
 * @param {number} [tolerance] how far a simpler surface may stray
 */
export function solid(field, { min, max }, edge, tolerance = edge / 12) {
  const box = { min: /** @type {any} */ ([...min]), max: /** @type {any} */ ([...max]) };
  const full = solids.Manifold.levelSet(([x, y, z]) => field(x, y, z), box, edge, 0, edge / 40);
  const simple = full.simplify(tolerance);
  const { vertProperties, numProp, triVerts } = simple.getMesh();
  const count = vertProperties.length / numProp;
  const [positions, normals] = [new Float32Array(3 * count), new Float32Array(3 * count)];
  const step = edge / 10;
  for (let index = 0; index < count; index++) {
    const from = index * numProp;
    const [x, y, z] = /** @type {[number, number, number]} */ ([...vertProperties.subarray(from, from + 3)]);
    const slope = [
      field(x - step, y, z) - field(x + step, y, z),
      field(x, y - step, z) - field(x, y + step, z),
      field(x, y, z - step) - field(x, y, z + step),
    ];
    const length = Math.hypot(...slope) || 1;
    positions.set([x, y, z], 3 * index);
    normals.set(
      slope.map((part) => part / length),
      3 * index,
    );
  }
  for (const made of [full, simple]) made.delete();
  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(positions, 3));
  geometry.setAttribute("normal", new BufferAttribute(normals, 3));
  geometry.setIndex(new BufferAttribute(triVerts, 1));
  return geometry;
}

/** @param {Point} at @param {number} radius @returns {Field} */
export function ball([atX, atY, atZ], radius) {
  return (x, y, z) => radius - Math.hypot(x - atX, y - atY, z - atZ);
}

/** @param {Point} at @param {Point} radii @returns {Field} */
export function ellipsoid([atX, atY, atZ], [radiusX, radiusY, radiusZ]) {
  return (x, y, z) => {
    const [a, b, c] = [(x - atX) / radiusX, (y - atY) / radiusY, (z - atZ) / radiusZ];
    const near = Math.hypot(a, b, c);
    const steep = Math.hypot(a / radiusX, b / radiusY, c / radiusZ);
    return steep === 0 ? Math.min(radiusX, radiusY, radiusZ) : (near * (1 - near)) / steep;
  };
}

/** A limb that may taper. @param {Point} from @param {Point} to @param {number} radius @param {number} [endRadius] @returns {Field} */
export function limb([fromX, fromY, fromZ], [toX, toY, toZ], radius, endRadius = radius) {
  const [alongX, alongY, alongZ] = [toX - fromX, toY - fromY, toZ - fromZ];
  const length = alongX ** 2 + alongY ** 2 + alongZ ** 2;
  return (x, y, z) => {
    const [dx, dy, dz] = [x - fromX, y - fromY, z - fromZ];
    const share = Math.min(1, Math.max(0, (dx * alongX + dy * alongY + dz * alongZ) / length));
    const away = Math.hypot(dx - alongX * share, dy - alongY * share, dz - alongZ * share);
    return radius + (endRadius - radius) * share - away;
  };
}

/** @param {Point} at @param {Point} half @param {number} bevel @returns {Field} */
export function box([atX, atY, atZ], [halfX, halfY, halfZ], bevel) {
  return (x, y, z) => {
    const [dx, dy, dz] = [
      Math.abs(x - atX) - halfX + bevel,
      Math.abs(y - atY) - halfY + bevel,
      Math.abs(z - atZ) - halfZ + bevel,
    ];
    const outside = Math.hypot(Math.max(dx, 0), Math.max(dy, 0), Math.max(dz, 0));
    return bevel - outside - Math.min(Math.max(dx, dy, dz), 0);
  };
}

/** Grown together over about this distance. @param {number} softness @param {Field[]} fields @returns {Field} */
export function join(softness, ...fields) {
  return (x, y, z) => fields.map((field) => field(x, y, z)).reduce((a, b) => softMax(a, b, softness));
}

/** @param {number} softness @param {Field} body @param {Field[]} holes @returns {Field} */
export function carve(softness, body, ...holes) {
  return (x, y, z) => holes.reduce((left, hole) => -softMax(-left, hole(x, y, z), softness), body(x, y, z));
}

/** @param {number} a @param {number} b @param {number} softness */
function softMax(a, b, softness) {
  if (softness <= 0) return Math.max(a, b);
  const overlap = Math.max(softness - Math.abs(a - b), 0) / softness;
  return Math.max(a, b) + (overlap * overlap * softness) / 4;
}
