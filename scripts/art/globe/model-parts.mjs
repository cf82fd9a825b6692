// Models are made a hundred times their size on the globe, so that their measures can be read.
import { BufferAttribute, BufferGeometry, Color, DoubleSide, Mesh, MeshStandardMaterial } from "three";
import { mergeGeometries, mergeVertices } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { tint } from "../kit/model-file.mjs";

const SCALE = 0.01;

/**
 * One mesh out of several shapes, a little darker where they look down, as if the sky lit them.
 * @param {string} name of the material @param {import("three").ColorRepresentation} color
 * @param {readonly BufferGeometry[]} shapes @param {number} [shade] how dark it gets below, from 0 to 1
 */
export function painted(name, color, shapes, shade = 0.3) {
  const shape = mergeGeometries(shapes.map(plain)).scale(SCALE, SCALE, SCALE);
  const dark = new Color("#6a6f9c");
  const white = new Color("#fff");
  tint(shape, (_, normal) => white.clone().lerp(dark, shade * Math.max(0, 0.2 - 0.8 * normal.y)));
  shape.computeBoundingSphere();
  const mesh = new Mesh(shape, new MeshStandardMaterial({ name, color }));
  mesh.name = name;
  return mesh;
}

/** @template {import("three").Object3D} Part @param {string} name @param {Part} part @param {import("three").Object3D[]} children */
export function named(name, part, ...children) {
  part.name = name;
  if (children.length > 0) part.add(...children);
  return part;
}

/** Puts a part where it belongs on the whole. @template {import("three").Object3D} Part @param {Part} part @param {number} x @param {number} y @param {number} z */
export function placed(part, x, y, z) {
  part.position.set(x * SCALE, y * SCALE, z * SCALE);
  return part;
}

/**
 * A curved sheet, from a point for each place on it; both run from 0 to 1. It is seen from the side where `across` runs to
 * the right and `along` up.
 * @param {number} columns @param {number} rows
 * @param {(across: number, along: number) => readonly [x: number, y: number, z: number]} pointAt
 */
export function sheet(columns, rows, pointAt) {
  const points = [];
  const corners = [];
  for (let row = 0; row <= rows; row++) {
    for (let column = 0; column <= columns; column++) {
      points.push(...pointAt(column / columns, row / rows));
      if (row === rows || column === columns) continue;
      const here = row * (columns + 1) + column;
      const above = here + columns + 1;
      corners.push(here, here + 1, above + 1, here, above + 1, above);
    }
  }
  const shape = new BufferGeometry();
  shape.setAttribute("position", new BufferAttribute(Float32Array.from(points), 3));
  shape.setIndex(corners);
  shape.computeVertexNormals();
  return shape;
}

/** Lets cloth be seen from behind too. @template {Mesh<any, MeshStandardMaterial>} Part @param {Part} part */
export function twoSided(part) {
  part.material.side = DoubleSide;
  return part;
}

/** Shapes can only be joined when they have the same attributes. @param {BufferGeometry} shape */
function plain(shape) {
  const copy = shape.clone();
  for (const name of Object.keys(copy.attributes)) {
    if (name !== "position" && name !== "normal") copy.deleteAttribute(name);
  }
  return copy.index ? copy : mergeVertices(copy);
}
