// What the diner's things are made with: every shape carries its own colour, so that one material paints them all.

import { BoxGeometry, CatmullRomCurve3, Color, Group, Mesh, MeshStandardMaterial, Vector3 } from "three";
import { RoundedBoxGeometry } from "three/examples/jsm/geometries/RoundedBoxGeometry.js";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { tint } from "../kit/model-file.mjs";
import { rod as bar } from "../kit/rod.mjs";

/** @typedef {import("three").BufferGeometry} BufferGeometry */
/** @typedef {import("../kit/solids.mjs").Point} Point */

/** @type {Map<string, MeshStandardMaterial>} */
const materials = new Map();

/** @param {string} color @param {BufferGeometry} shape */
export function coat(color, shape) {
  const paint = new Color(color);
  return tint(shape, () => paint);
}

/**
 * One mesh out of painted shapes.
 * @param {string} name @param {readonly BufferGeometry[]} shapes @param {string} [material] by which the room knows what it may not repaint
 */
export function mesh(name, shapes, material = "Paint") {
  const paint = materials.get(material) ?? new MeshStandardMaterial({ name: material });
  materials.set(material, paint);
  const made = new Mesh(mergeGeometries(shapes.map(bare)), paint);
  made.name = name;
  return made;
}

/** @param {string} name @param {Point} at @param {import("three").Object3D[]} parts */
export function joint(name, at, ...parts) {
  const group = new Group();
  group.name = name;
  group.position.set(...at);
  if (parts.length > 0) group.add(...parts);
  return group;
}

/** @param {string} color @param {Point} size @param {Point} at its middle */
export function block(color, size, at) {
  return coat(color, new BoxGeometry(...size).translate(...at));
}

/** With worn edges. @param {string} color @param {Point} size @param {Point} at @param {number} [bevel] */
export function slab(color, size, at, bevel = 0.015) {
  return coat(color, new RoundedBoxGeometry(...size, 1, bevel).translate(...at));
}

/** @param {string} color @param {Point} from @param {Point} to @param {number} radius */
export function rod(color, from, to, radius, sides = 8) {
  return coat(color, bar(from, to, radius, { sides }));
}

/** Through these points. @param {Point[]} points */
export function curve(points) {
  return new CatmullRomCurve3(points.map((point) => new Vector3(...point)));
}

/** Shapes of different makers join only with the same attributes. @param {BufferGeometry} shape */
function bare(shape) {
  const copy = shape.index ? shape.toNonIndexed() : shape.clone();
  for (const name of ["uv", "uv1"]) copy.deleteAttribute(name);
  return copy;
}
