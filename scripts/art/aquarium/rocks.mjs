// The reef: boulders grown together, with caves under them.
import { Color } from "three";
import { tint } from "../kit/model-file.mjs";
import { crestedNoise, layeredNoise } from "../kit/noise.mjs";
import { carve, ellipsoid, join, solid } from "../kit/solids.mjs";
import { clamp } from "../smoothstep.mjs";
import { mix } from "./curves.mjs";
import { groundAt } from "./ground.mjs";

/** @typedef {readonly [number, number, number]} Point */
/** @typedef {{ at: Point, size: Point }} Boulder heights are over the sand */

/** @type {readonly { boulders: readonly Boulder[], caves?: readonly Boulder[], edge: number }[]} */
const REEFS = [
  {
    edge: 0.17,
    boulders: [
      { at: [-9.6, 0.7, -5.2], size: [1.9, 1.7, 1.5] },
      { at: [-7.2, 0.4, -5.6], size: [1.2, 1.3, 1.2] },
      { at: [-9.3, 2.5, -5.6], size: [1.35, 1.2, 1.15] },
      { at: [-7.9, 3.1, -5.7], size: [1.6, 0.62, 1.1] },
      { at: [-6.3, 2.35, -5.8], size: [0.66, 1.1, 0.7] },
      { at: [-5.7, 0.3, -5.2], size: [0.95, 0.8, 0.9] },
      { at: [-11.4, 0.5, -4.4], size: [1.3, 1, 1.1] },
    ],
    caves: [{ at: [-7.75, 1.85, -5.2], size: [0.78, 0.85, 2.4] }],
  },
  {
    edge: 0.17,
    boulders: [
      { at: [8.7, 0.6, -5], size: [1.7, 1.5, 1.5] },
      { at: [10.6, 0.9, -5.4], size: [1.7, 2, 1.5] },
      { at: [9.6, 2.7, -5.6], size: [1.5, 0.9, 1.2] },
      { at: [7.1, 0.25, -4.7], size: [1, 0.75, 0.95] },
      { at: [10.9, 3.4, -5.9], size: [0.9, 1, 0.85] },
      { at: [12.8, 0.5, -4.3], size: [1.3, 0.9, 1.1] },
    ],
    caves: [{ at: [8.5, 1.1, -3.7], size: [0.62, 0.5, 1.1] }],
  },
  {
    edge: 0.16,
    boulders: [
      { at: [-0.9, 0.15, -7.4], size: [1.3, 0.7, 0.8] },
      { at: [0.7, 0.3, -7.6], size: [1.1, 1.05, 0.8] },
      { at: [2.2, 0.1, -7.3], size: [1, 0.5, 0.7] },
    ],
  },
  {
    edge: 0.11,
    boulders: [
      { at: [5.9, -0.02, -2.1], size: [0.75, 0.42, 0.6] },
      { at: [6.7, 0.02, -1.8], size: [0.5, 0.5, 0.5] },
      { at: [5.15, -0.1, -1.75], size: [0.5, 0.26, 0.42] },
    ],
  },
  {
    edge: 0.1,
    boulders: [
      { at: [-7.2, 0, -1.6], size: [0.62, 0.5, 0.5] },
      { at: [-6.5, -0.05, -1.35], size: [0.42, 0.3, 0.36] },
    ],
  },
];

export function makeRocks() {
  return REEFS.map(({ boulders, caves = [], edge }) => {
    const rest = (/** @type {Boulder} */ { at: [x, y, z], size }) =>
      ellipsoid([x, y + groundAt(x, z), z], /** @type {Point} */ (size));
    const grown = carve(0.25, join(0.35, ...boulders.map(rest)), ...caves.map(rest));
    /** @type {import("../kit/solids.mjs").Field} */
    const rough = (x, y, z) =>
      grown(x, y, z) +
      0.3 * layeredNoise(0.8 * x, 0.95 * y, 0.8 * z, 2) +
      0.2 * (crestedNoise(0.55 * x + 4, 0.9 * y, 0.55 * z, 3) - 0.55) +
      0.035 * layeredNoise(4 * x, 5 * y, 4 * z, 2);
    const bounds = boundsOf(boulders);
    const rock = solid(rough, bounds, edge, edge / 6);
    const color = new Color();
    return tint(rock, (at, normal) => {
      // How open the water is before it stands for the light that reaches a hollow.
      const open = clamp(-rough(at.x + 0.4 * normal.x, at.y + 0.4 * normal.y, at.z + 0.4 * normal.z) / 0.36);
      const low = clamp((at.y - groundAt(at.x, at.z)) / 0.6);
      const light = mix(0.3, 1, open) * mix(0.55, 1, low);
      return color.setRGB(light, light * 0.97, light * mix(1.04, 0.94, open));
    });
  });
}

/** @param {readonly Boulder[]} boulders @returns {{ min: Point, max: Point }} */
function boundsOf(boulders) {
  const reach = (/** @type {number} */ axis, /** @type {1 | -1} */ side) =>
    side * Math.max(...boulders.map(({ at, size }) => side * (at[axis] ?? 0) + (size[axis] ?? 0))) +
    side * 0.9;
  return {
    min: [reach(0, -1), -0.8, reach(2, -1)],
    max: [reach(0, 1), reach(1, 1) + 0.9, reach(2, 1)],
  };
}
