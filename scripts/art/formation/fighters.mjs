// Two fighters: a stubby biplane with a hump, and one with three short wings above each other.

import { SphereGeometry } from "three";
import { rod } from "../kit/rod.mjs";
import {
  assemble,
  body,
  both,
  drum,
  egg,
  fin,
  marker,
  part,
  propeller,
  ribbed,
  ring,
  starEngine,
  wheel,
  wing,
  wire,
} from "./shapes.mjs";

/** @typedef {import("./shapes.mjs").Part} Part */
/** @typedef {import("./shapes.mjs").Spot} Spot */

export function makeCamel() {
  const upper = { half: 1.4, chord: 0.56, y: 0.72, z: 0.84, ribs: 8, thick: 0.055 };
  const lower = {
    half: 1.3,
    chord: 0.5,
    y: -0.2,
    z: 0.68,
    ribs: 8,
    rise: (/** @type {number} */ x) => 0.07 * x,
  };
  const tail = { half: 0.52, chord: 0.36, y: 0.06, z: -1.06, ribs: 3, round: 2.4, thick: 0.035 };
  const plane = assemble("Camel", [
    part(
      "Paint",
      body([
        [0.78, 0, 0.285, 0.285],
        [0.5, 0.02, 0.275, 0.3, 2.5],
        [0.1, 0.02, 0.26, 0.3, 3],
        [-0.35, 0, 0.235, 0.265, 3.2],
        [-0.9, 0.01, 0.13, 0.17, 3.2],
        [-1.42, 0.04, 0.035, 0.09, 3],
      ]),
      stitched([0.1, -0.35, -0.62, -0.9, -1.15]),
    ),
    // The hump over two guns.
    part(
      "Metal",
      body([
        [0.76, 0.24, 0.1, 0.06],
        [0.5, 0.29, 0.16, 0.09],
        [0.16, 0.3, 0.2, 0.1],
        [0.02, 0.28, 0.2, 0.08],
      ]),
    ),
    part("Dark", both(rod([0.075, 0.36, 0.1], [0.075, 0.35, 0.78], 0.024))),
    ...cockpit([0, 0.27, -0.3], 0.2),
    ...cowl(0.88, 0.305, 9),
    part("Paint", wing(upper), ribbed(upper)),
    part("Linen", wing(lower), ribbed(lower)),
    part("Linen", wing(tail), ribbed(tail)),
    part(
      "Linen",
      fin(
        [
          [-1.28, 0.08],
          [-1.36, 0.42],
          [-1.55, 0.46],
          [-1.64, 0.28],
          [-1.6, -0.06],
          [-1.42, -0.06],
        ],
        0.04,
      ),
    ),
    part(
      "Paint",
      fin(
        [
          [-1.05, 0.12],
          [-1.3, 0.36],
          [-1.38, 0.1],
        ],
        0.04,
      ),
    ),
    ...struts(0.92, [0.72, 0.42], -0.13, 0.73, 0.05),
    part("Wood", both(rod([0.2, 0.24, 0.62], [0.3, 0.73, 0.74], 0.018))),
    part("Wood", both(rod([0.2, 0.28, 0.3], [0.3, 0.73, 0.42], 0.018))),
    ...gear(0.5, 0.32, -0.52, 0.19),
    part("Wood", rod([0, -0.1, -1.36], [0, -0.26, -1.5], 0.018)),
    ...emblem(0.262, 0, -0.62, 0.115, 0.79),
  ]);
  plane.add(
    propeller("Camel_Prop0", [0, 0, 1.1], 0.62),
    marker("Camel_Seat", [0, 0.6, -0.33]),
    marker("Camel_Glint", [-0.2, 0.2, 0.8]),
    // Of the lower wing: what streams from the upper one would cross the pilot's face.
    marker("Camel_TipL", [1.28, -0.1, 0.4]),
    marker("Camel_TipR", [-1.28, -0.1, 0.4]),
  );
  return plane;
}

export function makeTriplane() {
  /** @type {readonly [number, number, number][]} */
  const sizes = [
    [1.14, 0.98, 0.86],
    [1.02, 0.36, 0.74],
    [0.92, -0.22, 0.62],
  ];
  const wings = sizes.map(([half, y, z]) => ({ half, chord: 0.42, y, z, ribs: 6, thick: 0.06, round: 9 }));
  const tail = { half: 0.5, chord: 0.4, y: 0.12, z: -1.0, ribs: 3, round: 1.7, thick: 0.035 };
  const plane = assemble("Triplane", [
    part(
      "Paint",
      body([
        [0.76, 0.02, 0.25, 0.27, 2.3],
        [0.4, 0.03, 0.235, 0.28, 3.4],
        [-0.1, 0.03, 0.22, 0.27, 4],
        [-0.6, 0.03, 0.15, 0.2, 4],
        [-1.32, 0.06, 0.03, 0.07, 4],
      ]),
      stitched([0.4, -0.1, -0.5, -0.8, -1.05]),
    ),
    ...cockpit([0, 0.27, -0.26], 0.19),
    ...cowl(0.84, 0.275, 9),
    ...wings.map((plan, index) => part(index === 1 ? "Linen" : "Paint", wing(plan), ribbed(plan))),
    part("Paint", wing(tail), ribbed(tail)),
    // A rudder like a comma, and no fin before it.
    part(
      "Linen",
      fin(
        [
          [-1.22, 0.1],
          [-1.2, 0.42],
          [-1.4, 0.56],
          [-1.62, 0.42],
          [-1.66, 0.1],
          [-1.5, -0.12],
          [-1.3, -0.04],
        ],
        0.045,
      ),
    ),
    // One broad strut on each side, through all three wings.
    part("Wood", both(rod([0.74, -0.2, 0.44], [0.82, 1, 0.68], 0.05, { flat: 0.35 }))),
    part("Wood", both(rod([0.15, 0.28, 0.6], [0.26, 0.98, 0.76], 0.018))),
    part("Wood", both(rod([0.15, 0.28, 0.34], [0.26, 0.98, 0.58], 0.018))),
    part("Wire", both(wire([0.18, -0.18, 0.5], [0.78, 0.96, 0.66]))),
    part("Dark", both(rod([0.08, 0.34, 0.05], [0.08, 0.34, 0.74], 0.026))),
    ...gear(0.5, 0.3, -0.54, 0.18),
    // A little wing lies over the axle.
    part("Paint", wing({ half: 0.27, chord: 0.26, y: -0.55, z: 0.62, ribs: 2, thick: 0.05, round: 12 })),
    part("Wood", rod([0, -0.02, -1.2], [0, -0.24, -1.38], 0.018)),
    ...cross(0.215, 0.03, -0.56, 0.79),
  ]);
  plane.add(
    propeller("Triplane_Prop0", [0, 0.02, 1.04], 0.6),
    marker("Triplane_Seat", [0, 0.59, -0.34]),
    marker("Triplane_Glint", [-0.2, 0.2, 0.78]),
    marker("Triplane_TipL", [0.9, -0.2, 0.4]),
    marker("Triplane_TipR", [-0.9, -0.2, 0.4]),
  );
  return plane;
}

/** Darker along the seams of its cloth. @param {readonly number[]} seams @returns {import("./shapes.mjs").Shade} */
export function stitched(seams) {
  return ({ z }) => (seams.some((seam) => Math.abs(z - seam) < 0.02) ? 0.82 : 1);
}

/** The padded rim of an open seat, with a windscreen before it. @param {Spot} at @param {number} wide @returns {Part[]} */
export function cockpit([x, y, z], wide) {
  const rim = ring([0, 0, 0], wide, 0.032)
    .rotateX(Math.PI / 2)
    .scale(1, 1, 1.15)
    .translate(x, y, z);
  const hole = egg([x, y - 0.02, z], [wide, 0.035, wide * 1.15]);
  const screen = new SphereGeometry(
    wide * 0.95,
    14,
    6,
    0.25 * Math.PI,
    0.5 * Math.PI,
    0.2 * Math.PI,
    0.3 * Math.PI,
  )
    .scale(1, 1, 0.7)
    .translate(x, y + 0.01, z + wide * 0.75);
  return [part("Leather", rim), part("Dark", hole), part("Glass", screen)];
}

/** A round hood over a star of cylinders. @param {number} z of its middle @param {number} radius @param {number} cylinders @returns {Part[]} */
function cowl(z, radius, cylinders) {
  return [
    part(
      "Metal",
      body(
        [
          [z + 0.13, 0, radius * 0.8, radius * 0.8],
          [z + 0.1, 0, radius * 0.95, radius * 0.95],
          [z, 0, radius * 1.02, radius * 1.02],
          [z - 0.14, 0, radius, radius],
        ],
        { sides: 28 },
      ),
    ),
    part("Dark", drum([0, 0, z + 0.128], radius * 0.74, radius * 0.74, 0.02)),
    part("Wire", ring([0, 0, z - 0.12], radius * 1.005, 0.008)),
    ...starEngine([0, 0, z + 0.12], radius * 0.74, cylinders),
    part("Metal", drum([0, 0, z + 0.2], 0.04, 0.05, 0.16, 10)),
  ];
}

/** Pairs between two wings, braced with crossed wires. @param {number} x @param {readonly [number, number]} zs @param {number} low @param {number} high @param {number} stagger @returns {Part[]} */
function struts(x, [front, back], low, high, stagger) {
  const top = (/** @type {number} */ z) => /** @type {Spot} */ ([x, high, z + stagger]);
  const foot = (/** @type {number} */ z) => /** @type {Spot} */ ([x, low, z - stagger]);
  return [
    part("Wood", both(rod(foot(front), top(front), 0.026, { flat: 0.6 }))),
    part("Wood", both(rod(foot(back), top(back), 0.026, { flat: 0.6 }))),
    part("Wire", both(wire(foot(front), top(back)))),
    part("Wire", both(wire(foot(back), top(front)))),
    part("Wire", both(wire([0.24, low, front], top(front)))),
    part("Wire", both(wire([0.28, high, front], foot(front)))),
  ];
}

/** Two wheels on legs. @param {number} z @param {number} x @param {number} y @param {number} radius @returns {Part[]} */
function gear(z, x, y, radius) {
  return [
    ...wheel([x, y, z], radius),
    ...wheel([-x, y, z], radius),
    part("Metal", rod([-x, y, z], [x, y, z], 0.018)),
    part("Wood", both(rod([0.17, -0.18, z + 0.2], [x - 0.07, y, z], 0.022))),
    part("Wood", both(rod([0.17, -0.18, z - 0.2], [x - 0.07, y, z], 0.022))),
  ];
}

/** Rings on both sides of the body. @param {number} x @param {number} y @param {number} z @param {number} radius @param {number} narrower how much of its width the body has there @returns {Part[]} */
function emblem(x, y, z, radius, narrower) {
  const disc = (/** @type {number} */ size, /** @type {number} */ out) =>
    both(
      drum([0, 0, 0], size, size, 0.012, 24)
        .rotateY(Math.PI / 2 - 0.16)
        .translate(x * narrower + out, y, z),
    );
  return [
    part("Linen", disc(radius, 0)),
    part("Dark", disc(radius * 0.68, 0.005)),
    part("Linen", disc(radius * 0.4, 0.01)),
  ];
}

/** A broad band with a diamond. @param {number} x @param {number} y @param {number} z @param {number} narrower @returns {Part[]} */
function cross(x, y, z, narrower) {
  const lozenge = (/** @type {number} */ size, /** @type {number} */ out) =>
    both(
      drum([0, 0, 0], size, size, 0.012, 4)
        .rotateY(Math.PI / 2 - 0.13)
        .translate(x * narrower + out, y, z),
    );
  return [part("Linen", lozenge(0.15, 0)), part("Dark", lozenge(0.08, 0.006))];
}
