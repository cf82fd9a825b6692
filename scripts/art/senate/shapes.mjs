// Shapes with a grid of metres on them, on which plates of one size can lie everywhere.
import { BoxGeometry, BufferAttribute, BufferGeometry, Mesh, MeshStandardMaterial, Vector3 } from "three";
import { ConvexGeometry } from "three/examples/jsm/geometries/ConvexGeometry.js";
import { mergeGeometries, mergeVertices } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { pointAt, polar } from "./measures.mjs";

/** How far one repeat of the hull's plates reaches. */
const PLATES = 4;

/** @typedef {import("three").Vector3} Point */
/** @typedef {readonly [away: number, height: number]} Step a point of a profile */
/** @typedef {number | ((away: number) => number)} Ending an angle, which may depend on how far out it is */

/**
 * Draws a profile around the hall's axis. Seen along its way, the body lies to the right: up a wall that faces the axis and
 * out along the floor on top of it.
 * @param {readonly Step[]} profile @param {Ending} start @param {Ending} end @param {{ every?: number, smooth?: boolean }} [look]
 */
export function sweepAround(profile, start, end, { every = 0.07, smooth = false } = {}) {
  const angle = (/** @type {Ending} */ ending, /** @type {number} */ away) =>
    typeof ending === "number" ? ending : ending(away);
  const widest = profile[0]?.[0] ?? 0;
  const turns = Math.max(1, Math.ceil((angle(end, widest) - angle(start, widest)) / every));
  const { positions, normals, uvs } = corners();
  const slopes = profile.slice(1).map(([away, height], index) => {
    const [x, y] = /** @type {Step} */ (profile[index]);
    const length = Math.hypot(away - x, height - y) || 1;
    return /** @type {const} */ ([-(height - y) / length, (away - x) / length]);
  });
  const slopeAt = (/** @type {number} */ corner, /** @type {number} */ side) => {
    const own = /** @type {Step} */ (slopes[side]);
    const next = slopes[corner === side ? side - 1 : side + 1];
    if (!smooth || !next) return own;
    const [x, y] = [own[0] + next[0], own[1] + next[1]];
    const length = Math.hypot(x, y) || 1;
    return /** @type {const} */ ([x / length, y / length]);
  };
  let along = 0;
  slopes.forEach((_, side) => {
    const ends = [side, side + 1].map((corner) => {
      const [away, height] = /** @type {Step} */ (profile[corner]);
      return { away, height, slope: slopeAt(corner, side) };
    });
    const [low, high] = /** @type {[any, any]} */ (ends);
    const length = Math.hypot(high.away - low.away, high.height - low.height);
    const middle = (low.away + high.away) / 2;
    for (let turn = 0; turn < turns; turn++) {
      const corner = (/** @type {any} */ place, /** @type {number} */ step, /** @type {number} */ up) => {
        const [from, to] = [angle(start, place.away), angle(end, place.away)];
        const around = from + ((to - from) * (turn + step)) / turns;
        positions.push(...pointAt(place.away, place.height, around));
        const [out, rise] = place.slope;
        normals.push(out * Math.cos(polar(around)), rise, out * Math.sin(polar(around)));
        uvs.push((around * middle) / PLATES, (along + up * length) / PLATES);
      };
      corner(low, 0, 0);
      corner(high, 1, 1);
      corner(low, 1, 0);
      corner(low, 0, 0);
      corner(high, 0, 1);
      corner(high, 1, 1);
    }
    along += length;
  });
  return geometryOf({ positions, normals, uvs });
}

/**
 * Joins sections that lie one after the other, each with as many points. Its sides are smooth along the way and have edges
 * between them. Seen along the way, a section runs so that the outside is to its left.
 * @param {readonly (readonly Point[])[]} sections
 */
export function loft(sections) {
  const { positions, normals, uvs } = corners();
  const [along, across, normal] = [new Vector3(), new Vector3(), new Vector3()];
  const sides = (sections[0]?.length ?? 1) - 1;
  for (let side = 0, up = 0; side < sides; side++) {
    let way = 0;
    const rows = sections.map((section, index) => {
      const [low, high] = /** @type {[Point, Point]} */ ([section[side], section[side + 1]]);
      const [before, after] = [
        sections[Math.max(0, index - 1)],
        sections[Math.min(sections.length - 1, index + 1)],
      ];
      along.subVectors(/** @type {Point} */ (after?.[side]), /** @type {Point} */ (before?.[side]));
      way += low.distanceTo(/** @type {Point} */ (before?.[side]));
      normal.crossVectors(across.subVectors(high, low), along).normalize();
      return { low, high, normal: normal.toArray(), way };
    });
    const height = rows[rows.length >> 1];
    const reach = height ? height.low.distanceTo(height.high) : 0;
    rows.slice(1).forEach((next, index) => {
      const last = /** @type {typeof next} */ (rows[index]);
      const corner = (/** @type {typeof next} */ row, /** @type {"low" | "high"} */ end) => {
        positions.push(...row[end].toArray());
        normals.push(...row.normal);
        uvs.push(row.way / PLATES, (up + (end === "high" ? reach : 0)) / PLATES);
      };
      corner(last, "low");
      corner(next, "low");
      corner(next, "high");
      corner(last, "low");
      corner(next, "high");
      corner(last, "high");
    });
    up += reach;
  }
  return geometryOf({ positions, normals, uvs });
}

/**
 * A block with softened edges that stands in the hall and faces its axis.
 * @param {readonly [across: number, high: number, deep: number]} size @param {number} away @param {number} height of its middle
 * @param {number} around @param {number} [edge] 0 for a plain one
 */
export function block([across, high, deep], away, height, around, edge = 0.03) {
  const shape = edge ? softBox(across, high, deep, edge) : layPlates(new BoxGeometry(across, high, deep));
  return standing(shape, away, height, around);
}

/** A box whose edges are cut off and shaded round, of few triangles. @param {number} across @param {number} high @param {number} deep @param {number} edge */
export function softBox(across, high, deep, edge) {
  const half = new Vector3(across, high, deep).divideScalar(2);
  const inner = half.clone().subScalar(Math.min(edge, 0.9 * Math.min(half.x, half.y, half.z)));
  const signs = [-1, 1].flatMap((x) => [-1, 1].flatMap((y) => [-1, 1].map((z) => new Vector3(x, y, z))));
  // Each corner of the box has one point on each of its three sides.
  const shape = new ConvexGeometry(
    signs.flatMap((sign) =>
      AXES.map((axis) => inner.clone().setComponent(axis, half.getComponent(axis)).multiply(sign)),
    ),
  );
  const [position, normal] = [shape.getAttribute("position"), shape.getAttribute("normal")];
  const [point, side] = [new Vector3(), new Vector3()];
  for (let index = 0; index < position.count; index++) {
    point.fromBufferAttribute(position, index);
    const axis =
      AXES.find((part) => Math.abs(point.getComponent(part)) > half.getComponent(part) - 1e-6) ?? 0;
    side.set(0, 0, 0).setComponent(axis, Math.sign(point.getComponent(axis)));
    normal.setXYZ(index, side.x, side.y, side.z);
  }
  return layPlates(shape);
}

const AXES = [0, 1, 2];

/** Moves a shape that was made at the origin, with its front toward z, to where it faces the axis. @param {BufferGeometry} shape @param {number} away @param {number} height @param {number} around */
function standing(shape, away, height, around) {
  const [x, y, z] = pointAt(away, height, around);
  return shape.rotateY(Math.atan2(-x, -z)).translate(x, y, z);
}

/** A grid of metres from the side that each part of a shape faces most. @template {BufferGeometry} Shape @param {Shape} geometry @returns {Shape} */
function layPlates(geometry, grid = PLATES) {
  const [positions, normals] = [geometry.getAttribute("position"), geometry.getAttribute("normal")];
  const uvs = new Float32Array(2 * positions.count);
  const [point, normal] = [new Vector3(), new Vector3()];
  for (let index = 0; index < positions.count; index++) {
    point.fromBufferAttribute(positions, index);
    normal.fromBufferAttribute(normals, index);
    const [x, y, z] = [Math.abs(normal.x), Math.abs(normal.y), Math.abs(normal.z)];
    const place = y > x && y > z ? [point.x, point.z] : x > z ? [point.z, point.y] : [point.x, point.y];
    uvs.set(/** @type {[number, number]} */ (place.map((metres) => metres / grid)), 2 * index);
  }
  geometry.setAttribute("uv", new BufferAttribute(uvs, 2));
  return geometry;
}

/**
 * One mesh of all these shapes.
 * @param {string} name @param {MeshStandardMaterial} material @param {readonly BufferGeometry[]} shapes
 * @param {(position: Point, normal: Point) => number} [shade] what its colour is multiplied by; more than 1 brightens it
 */
export function meshOf(name, material, shapes, shade) {
  const whole = mergeGeometries(shapes.map(plain));
  if (shade) whole.setAttribute("color", shadesOf(whole, shade));
  const mesh = new Mesh(mergeVertices(whole, 1e-4), material);
  mesh.name = name;
  return mesh;
}

/** @param {string} name @param {import("three").MeshStandardMaterialParameters} [look] */
export const material = (name, look = {}) =>
  new MeshStandardMaterial({ name, roughness: 0.6, metalness: 0.2, ...look });

/** @param {BufferGeometry} geometry @param {(position: Point, normal: Point) => number} shade */
function shadesOf(geometry, shade) {
  const [positions, normals] = [geometry.getAttribute("position"), geometry.getAttribute("normal")];
  const [position, normal] = [new Vector3(), new Vector3()];
  const colors = new BufferAttribute(new Float32Array(3 * positions.count), 3);
  for (let index = 0; index < positions.count; index++) {
    const light = shade(
      position.fromBufferAttribute(positions, index),
      normal.fromBufferAttribute(normals, index),
    );
    colors.setXYZ(index, light, light, light);
  }
  return colors;
}

/** Shapes can only be joined when they have the same attributes. @param {BufferGeometry} shape */
function plain(shape) {
  const copy = shape.index ? shape.toNonIndexed() : shape.clone();
  if (!copy.getAttribute("uv")) layPlates(copy);
  for (const name of Object.keys(copy.attributes)) {
    if (!["position", "normal", "uv"].includes(name)) copy.deleteAttribute(name);
  }
  copy.clearGroups();
  return copy;
}

/** What a shape is collected in, corner by corner. */
function corners() {
  /** @type {number[]} */
  const positions = [];
  /** @type {number[]} */
  const normals = [];
  /** @type {number[]} */
  const uvs = [];
  return { positions, normals, uvs };
}

/** @param {ReturnType<typeof corners>} corners */
function geometryOf({ positions, normals, uvs }) {
  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(Float32Array.from(positions), 3));
  geometry.setAttribute("normal", new BufferAttribute(Float32Array.from(normals), 3));
  geometry.setAttribute("uv", new BufferAttribute(Float32Array.from(uvs), 2));
  turnFaces(geometry);
  return geometry;
}

/** Winds each triangle so that it is seen from the side to which its normals point. @param {BufferGeometry} geometry */
function turnFaces(geometry) {
  const [position, normal] = [geometry.getAttribute("position"), geometry.getAttribute("normal")];
  const [a, b, c, n] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
  for (let index = 0; index < position.count; index += 3) {
    a.fromBufferAttribute(position, index);
    b.fromBufferAttribute(position, index + 1).sub(a);
    c.fromBufferAttribute(position, index + 2).sub(a);
    if (b.cross(c).dot(n.fromBufferAttribute(normal, index)) >= 0) continue;
    for (const { array, itemSize } of Object.values(geometry.attributes)) {
      for (let part = 0; part < itemSize; part++) {
        const [second, third] = [(index + 1) * itemSize + part, (index + 2) * itemSize + part];
        [array[second], array[third]] = [
          /** @type {number} */ (array[third]),
          /** @type {number} */ (array[second]),
        ];
      }
    }
  }
}
