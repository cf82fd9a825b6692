// What the aquarium's shapes are made with: curves through numbers, sheets of corners, and weights in the colours' alpha.
import { BufferAttribute, BufferGeometry } from "three";

/** A smooth curve through rows of numbers, of which the first says where on the way each stands. @param {readonly (readonly number[])[]} keys */
export function through(keys) {
  return (/** @type {number} */ at) => {
    const last = keys.length - 2;
    const next = keys.findIndex(([place = 0]) => place > at);
    const index = Math.min(last, Math.max(0, next < 0 ? last : next - 1));
    const [before, from, to, after] = [index - 1, index, index + 1, index + 2].map(
      (key) => /** @type {readonly number[]} */ (keys[Math.min(keys.length - 1, Math.max(0, key))]),
    );
    const [start, end] = [from?.[0] ?? 0, to?.[0] ?? 1];
    const share = Math.min(1, Math.max(0, (at - start) / (end - start)));
    return (from ?? []).slice(1).map((value, part) => {
      const [a = 0, b = 0, c = 0] = [before?.[part + 1], to?.[part + 1], after?.[part + 1]];
      const steepness = (/** @type {number} */ rise, /** @type {number} */ run) =>
        run > 0 ? (rise / run) * (end - start) : 0;
      const leaving = steepness(b - a, end - (before?.[0] ?? 0));
      const arriving = steepness(c - value, (after?.[0] ?? 1) - start);
      const [square, cube] = [share ** 2, share ** 3];
      return (
        value * (2 * cube - 3 * square + 1) +
        leaving * (cube - 2 * square + share) +
        b * (3 * square - 2 * cube) +
        arriving * (cube - square)
      );
    });
  };
}

/**
 * A sheet of corners, across and along, with whatever else each corner carries.
 * @param {number} across @param {number} along
 * @param {(a: number, b: number) => { at: readonly number[], uv?: readonly number[], uv1?: readonly number[] }} cornerAt
 */
export function sheet(across, along, cornerAt) {
  /** @type {number[][]} */
  const [positions, uvs, masks, corners] = [[], [], [], []];
  for (let row = 0; row <= along; row++) {
    for (let column = 0; column <= across; column++) {
      const { at, uv = [0, 0], uv1 = [0, 0] } = cornerAt(column / across, row / along);
      positions?.push(...at);
      uvs?.push(...uv);
      masks?.push(...uv1);
      if (row === along || column === across) continue;
      const first = row * (across + 1) + column;
      const above = first + across + 1;
      corners?.push(first, first + 1, above, first + 1, above + 1, above);
    }
  }
  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(Float32Array.from(positions ?? []), 3));
  geometry.setAttribute("uv", new BufferAttribute(Float32Array.from(uvs ?? []), 2));
  geometry.setAttribute("uv1", new BufferAttribute(Float32Array.from(masks ?? []), 2));
  geometry.setIndex(corners ?? []);
  geometry.computeVertexNormals();
  return geometry;
}

/**
 * Writes how much a coloured shape glows or sways at each corner.
 * @template {BufferGeometry} Geometry
 * @param {Geometry} geometry @param {(x: number, y: number, z: number, index: number) => number} weightAt
 */
export function weigh(geometry, weightAt) {
  const [positions, colors] = [geometry.getAttribute("position"), geometry.getAttribute("color")];
  for (let index = 0; index < positions.count; index++) {
    const weight = weightAt(positions.getX(index), positions.getY(index), positions.getZ(index), index);
    colors.setW(index, Math.min(1, Math.max(0, weight)));
  }
  return geometry;
}

/** @param {number} from @param {number} to @param {number} share */
export function mix(from, to, share) {
  return from + (to - from) * share;
}

/** @template {import("three").Object3D} Part @param {string} name @param {Part} part */
export function named(name, part) {
  part.name = name;
  return part;
}
