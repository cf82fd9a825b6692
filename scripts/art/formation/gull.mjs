// A flying boat with bent wings. Its engine stands on a mast behind the seat and pushes.

import { rod } from "../kit/rod.mjs";
import { cockpit, stitched } from "./fighters.mjs";
import {
  assemble,
  body,
  both,
  drum,
  fin,
  marker,
  part,
  propeller,
  ribbed,
  ring,
  starEngine,
  wing,
  wire,
} from "./shapes.mjs";

/**
 * The fixed parts go through assemble(), which merges them into one mesh for each paint. The
 * propeller joins afterwards as a group of its own, so it can turn while the rest stays still.
 */
export function makeGull() {
  // wing() passes the distance from the middle, so x runs from 0 to 1.55 on either side. A quarter
  // of a sine climbs to 0.34 at x = 0.62, and the straight line starts from that same 0.34, so the
  // cloth has no step there. At the tip the rise is 0.34 - 0.13 * 0.93, about 0.22.
  const bend = (/** @type {number} */ x) =>
    x < 0.62 ? 0.34 * Math.sin((Math.PI / 2) * (x / 0.62)) : 0.34 - 0.13 * (x - 0.62);
  const main = {
    half: 1.55,
    chord: 0.6,
    y: 0.14,
    z: 0.1,
    ribs: 9,
    thick: 0.075,
    round: 3,
    sweep: 0.12,
    rise: bend,
  };
  const tail = { half: 0.56, chord: 0.32, y: 0.5, z: -1.2, ribs: 3, round: 2.4, thick: 0.04 };
  // Drawn on the middle line and then moved out. both() mirrors about x = 0, so without the move
  // the two floats would lie inside each other.
  const float = body([
    [0.02, -0.2, 0.02, 0.03],
    [-0.1, -0.22, 0.07, 0.065],
    [-0.32, -0.22, 0.07, 0.065],
    [-0.52, -0.18, 0.015, 0.025],
  ]).translate(1.18, 0, 0);
  const plane = assemble("Gull", [
    part(
      "Paint",
      body([
        [1.2, 0.06, 0.02, 0.03],
        [1.08, 0.02, 0.12, 0.13, 2.4],
        [0.75, -0.03, 0.22, 0.24, 2.6],
        [0.3, -0.06, 0.26, 0.29, 2.8],
        [-0.15, -0.05, 0.24, 0.28, 2.8],
        [-0.7, 0.06, 0.13, 0.17, 2.5],
        [-1.45, 0.22, 0.04, 0.07],
      ]),
      stitched([0.75, 0, -0.4, -0.8]),
    ),
    // Its keel, with the step where it lifts off the water.
    part(
      "Linen",
      body([
        [1.14, -0.03, 0.02, 0.03],
        [0.8, -0.2, 0.15, 0.13, 1.6],
        [0.3, -0.28, 0.23, 0.16, 1.6],
        [-0.1, -0.29, 0.22, 0.15, 1.6],
        [-0.16, -0.26, 0.12, 0.08, 1.6],
        [-0.7, -0.08, 0.05, 0.06, 1.6],
      ]),
    ),
    ...cockpit([0, 0.22, 0.44], 0.2),
    part("Paint", wing(main), (at, normal) => ribbed(main)(at, normal) * (Math.abs(at.x) > 1.3 ? 0.8 : 1)),
    part("Linen", wing(tail), ribbed(tail)),
    part(
      "Paint",
      fin(
        [
          [-1.05, 0.16],
          [-1.26, 0.66],
          [-1.48, 0.78],
          [-1.66, 0.66],
          [-1.62, 0.24],
          [-1.4, 0.14],
        ],
        0.05,
      ),
    ),
    part(
      "Linen",
      fin(
        [
          [-1.44, 0.72],
          [-1.64, 0.64],
          [-1.6, 0.42],
          [-1.46, 0.42],
        ],
        0.056,
      ),
    ),
    part("Linen", both(float)),
    part("Wood", both(rod([1.18, -0.18, -0.12], [1.14, 0.4, -0.14], 0.02))),
    part("Wood", both(rod([1.18, -0.18, -0.32], [1.14, 0.4, -0.36], 0.02))),
    ...engine(),
  ]);
  // These places are plain numbers and don't follow the wing. The tips' height is main.y plus the
  // bend at 1.52, 0.14 + 0.22 = 0.36.
  plane.add(
    propeller("Gull_Prop0", [0, 0.88, -0.78], 0.5, { blades: 3, paint: "BladeMetal" }),
    marker("Gull_Seat", [0, 0.54, 0.4]),
    marker("Gull_Glint", [-0.2, 0.12, 0.8]),
    marker("Gull_TipL", [1.52, 0.36, -0.3]),
    marker("Gull_TipR", [-1.52, 0.36, -0.3]),
  );
  return plane;
}

function engine() {
  // Height of the shaft. The propeller in makeGull() repeats this number, and its z of -0.78 is
  // where the shaft's drum ends, so move them together.
  const y = 0.88;
  return [
    part(
      "Metal",
      body([
        [0.0, y, 0.12, 0.12],
        [-0.06, y, 0.165, 0.165],
        [-0.35, y, 0.16, 0.165],
        [-0.7, y, 0.06, 0.06],
      ]),
    ),
    part("Paint", ring([0, y, -0.1], 0.165, 0.022)),
    ...starEngine([0, y, 0.03], 0.17, 7),
    part("Dark", drum([0, y, -0.73], 0.035, 0.035, 0.1, 10)),
    part("Wood", both(rod([0.2, 0.16, 0.0], [0.08, y - 0.12, -0.14], 0.026, { flat: 0.7 }))),
    part("Wood", both(rod([0.2, 0.14, -0.42], [0.08, y - 0.12, -0.34], 0.026, { flat: 0.7 }))),
    part("Wire", both(wire([0.2, 0.16, 0.0], [0.08, y - 0.12, -0.34]))),
    part("Wire", both(wire([0.2, 0.14, -0.42], [0.08, y - 0.12, -0.14]))),
  ];
}
