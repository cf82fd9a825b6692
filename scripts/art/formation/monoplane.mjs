// An early monoplane. Behind the seat, its body is bare wood and wire.

import { rod } from "../kit/rod.mjs";
import { cockpit, stitched } from "./fighters.mjs";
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
  starEngine,
  wheel,
  wing,
  wire,
} from "./shapes.mjs";

/** @typedef {import("./shapes.mjs").Part} Part */
/** @typedef {import("./shapes.mjs").Spot} Spot */

const [FRONT, BACK] = [-0.42, -1.42];

/**
 * The painted skin ends 0.06 behind FRONT, where the beams of lattice() begin, so the two overlap
 * and leave no gap.
 */
export function makeMonoplane() {
  const main = {
    half: 1.5,
    chord: 0.66,
    y: 0.2,
    z: 0.72,
    ribs: 9,
    thick: 0.06,
    round: 4,
    // The distance from the middle is never negative, so both halves slope upwards, by 0.135 at
    // the tips. kingPost() repeats this slope for its wires.
    rise: (/** @type {number} */ x) => 0.09 * x,
  };
  const tail = { half: 0.58, chord: 0.36, y: -0.14, z: -1.0, ribs: 4, round: 3, thick: 0.035 };
  const plane = assemble("Monoplane", [
    part(
      "Paint",
      body([
        [0.82, 0.05, 0.17, 0.2, 4],
        [0.5, 0.04, 0.21, 0.25, 5],
        [0, 0.03, 0.22, 0.26, 6],
        [FRONT - 0.06, 0.03, 0.2, 0.23, 6],
      ]),
      stitched([0.5, 0.1]),
    ),
    ...lattice(),
    ...cockpit([0, 0.28, -0.2], 0.19),
    ...starEngine([0, 0.08, 0.92], 0.36, 5),
    part("Linen", wing(main), ribbed(main)),
    part("Paint", wing(tail), ribbed(tail)),
    part(
      "Paint",
      fin(
        [
          [-1.3, -0.12],
          [-1.32, 0.36],
          [-1.5, 0.42],
          [-1.68, 0.34],
          [-1.68, -0.1],
          [-1.5, -0.2],
        ],
        0.04,
      ),
    ),
    ...kingPost(),
    ...undercarriage(),
    part("Metal", egg([0, 0.34, 0.26], [0.1, 0.075, 0.2])),
  ]);
  // The propeller shares the height 0.08 with the star engine, which keeps it on the shaft.
  plane.add(
    propeller("Monoplane_Prop0", [0, 0.08, 1.1], 0.66, { cone: 0.06 }),
    marker("Monoplane_Seat", [0, 0.6, -0.24]),
    marker("Monoplane_Glint", [-0.2, 0.24, 0.5]),
    marker("Monoplane_TipL", [1.46, 0.34, 0.3]),
    marker("Monoplane_TipR", [-1.46, 0.34, 0.3]),
  );
  return plane;
}

/** Four long beams, posts between them, and a crossed wire in each bay. @returns {Part[]} */
function lattice() {
  const bays = 5;
  // A joint of the frame: bay counts from 0 at FRONT to 5 at BACK, while side and up are 1 or -1.
  // Width and height shrink evenly on the way. For example, corner(2, 1, 1) has way 0.4 and gives
  // [0.13, 0.198, -0.82].
  const corner = (/** @type {number} */ bay, /** @type {number} */ side, /** @type {number} */ up) => {
    const way = bay / bays;
    const z = FRONT + (BACK - FRONT) * way;
    return /** @type {Spot} */ ([side * (0.19 - 0.15 * way), 0.03 + up * (0.22 - 0.13 * way), z]);
  };
  // Neighbouring bays share their joints, so the beams run on without a break. Posts and crossbars
  // stand only at the rear end of each bay, or the shared ones would be built twice. The frame at
  // FRONT gets none and lies within the painted skin.
  return Array.from({ length: bays }, (_, bay) =>
    [1, -1].flatMap((side) => [
      part("Wood", rod(corner(bay, side, 1), corner(bay + 1, side, 1), 0.021)),
      part("Wood", rod(corner(bay, side, -1), corner(bay + 1, side, -1), 0.021)),
      part("Wood", rod(corner(bay + 1, side, 1), corner(bay + 1, side, -1), 0.016)),
      part("Wire", wire(corner(bay, side, 1), corner(bay + 1, side, -1))),
      part("Wire", wire(corner(bay, side, -1), corner(bay + 1, side, 1))),
    ]),
  )
    .flat()
    .concat(
      Array.from({ length: bays }, (_, bay) =>
        part("Wood", rod(corner(bay + 1, 1, 1), corner(bay + 1, -1, 1), 0.014)),
      ),
    );
}

/** From a mast over the body, wires hold the wings up, and others pull them down. @returns {Part[]} */
function kingPost() {
  /** @type {Spot} */
  const top = [0, 0.82, 0.46];
  // Points on the upper side of the wing: 0.26 is its y of 0.2 plus its thickness of 0.06, and
  // 0.09 is its rise. If the wing in makeMonoplane() changes, change these too, or the wires end
  // in the air or inside the cloth.
  const anchors = [0.55, 1.0, 1.36].flatMap((x) =>
    [0.62, 0.24].map((z) => /** @type {Spot} */ ([x, 0.26 + 0.09 * x, z])),
  );
  // The top lies at x = 0, so the mirrored legs and wires meet there in one point.
  return [
    part("Wood", both(rod([0.16, 0.26, 0.62], top, 0.02))),
    part("Wood", both(rod([0.16, 0.26, 0.32], top, 0.02))),
    ...anchors.flatMap((anchor) => [
      part("Wire", both(wire(top, anchor))),
      part("Wire", both(wire([0.08, -0.42, 0.5], anchor))),
    ]),
  ];
}

/** Tall legs on two wheels like a bicycle's. @returns {Part[]} */
function undercarriage() {
  // wheel() returns painted parts rather than a bare shape, so both() can't mirror it and each
  // side is placed by itself. The last two rods meet under the tail as a skid.
  return [
    ...wheel([0.34, -0.52, 0.62], 0.2, "Metal"),
    ...wheel([-0.34, -0.52, 0.62], 0.2, "Metal"),
    part("Metal", rod([-0.34, -0.52, 0.62], [0.34, -0.52, 0.62], 0.018)),
    part("Wood", both(rod([0.28, 0.02, 0.72], [0.28, -0.5, 0.64], 0.024))),
    part("Wood", both(rod([0.2, -0.16, 0.3], [0.28, -0.5, 0.62], 0.02))),
    part("Wood", rod([-0.3, 0.0, 0.73], [0.3, 0.0, 0.73], 0.022)),
    part("Dark", drum([0, 0.05, 0.83], 0.15, 0.16, 0.03)),
    part("Wood", rod([0, -0.1, -1.0], [0, -0.36, -1.12], 0.018)),
    part("Wood", rod([0, -0.05, -1.25], [0, -0.36, -1.12], 0.014)),
  ];
}
