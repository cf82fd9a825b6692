// A heavy biplane with two bodies, an engine at the front of each, and a third that pushes behind the seat.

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
  wheel,
  wing,
  wire,
} from "./shapes.mjs";

/** @typedef {import("./shapes.mjs").Part} Part */

/** How far aside the two bodies lie. */
const SIDE = 0.62;

/**
 * X runs aside, y up and z towards the nose. What stands still goes through assemble, while
 * propellers and markers are added afterwards under names of their own.
 */
export function makeCaproni() {
  const upper = { half: 1.6, chord: 0.56, y: 0.94, z: 0.26, ribs: 10, round: 8, thick: 0.055 };
  const lower = { half: 1.6, chord: 0.56, y: -0.12, z: 0.2, ribs: 10, round: 8, thick: 0.055 };
  const tail = { half: 0.95, chord: 0.38, y: 0.16, z: -1.2, ribs: 6, round: 5, thick: 0.04 };
  // Sections run from nose to tail, each starting with its z and its height. The body is shaped in
  // the middle and then moved aside, and both() gives it its twin.
  const boom = body([
    [0.52, 0.05, 0.11, 0.13, 3],
    [0.3, 0.05, 0.13, 0.16, 3.4],
    [-0.3, 0.05, 0.11, 0.14, 3.4],
    [-1.5, 0.1, 0.035, 0.055, 3],
  ]).translate(SIDE, 0, 0);
  // The outline is in pairs of z and height, in the middle plane. It serves all three fins, so
  // each use clones it before moving or stretching it.
  const rudder = fin(
    [
      [-1.24, 0.16],
      [-1.26, 0.5],
      [-1.42, 0.6],
      [-1.62, 0.5],
      [-1.62, 0.16],
      [-1.45, 0.06],
    ],
    0.04,
  );
  // The coloured sleeves reach from 1.36 - 0.17 = 1.19 to 1.53, just short of the wing's end at
  // 1.6. They are thicker and deeper than the wing they copy, 0.075 against 0.055 and 0.575
  // against 0.56, so that they enclose it. Each pair of wheels, at 0.5 and 0.72, sits on an axle
  // from 0.46 to 0.76, roughly under its body at 0.62.
  const plane = assemble("Caproni", [
    part("Paint", both(boom), stitched([0.3, 0, -0.3, -0.6, -0.9, -1.2])),
    part("Metal", both(drum([SIDE, 0.05, 0.56], 0.12, 0.13, 0.1))),
    part("Dark", both(drum([SIDE, 0.05, 0.615], 0.095, 0.095, 0.015))),
    part("Dark", both(rod([SIDE + 0.06, 0.2, 0.42], [SIDE + 0.06, 0.36, 0.36], 0.022))),
    // The middle one is a bathtub with the seat in its nose.
    part(
      "Linen",
      body([
        [1.02, 0.1, 0.06, 0.08],
        [0.94, 0.08, 0.18, 0.18, 2.4],
        [0.6, 0.05, 0.25, 0.26, 2.8],
        [0, 0.03, 0.24, 0.25, 2.8],
        [-0.42, 0.05, 0.16, 0.18, 2.6],
      ]),
      stitched([0.6, 0.2]),
    ),
    part("Paint", ring([0, 0, 0], 1, 0.06).scale(0.245, 0.255, 0.9).translate(0, 0.05, 0.72)),
    ...cockpit([0, 0.29, 0.6], 0.2),
    part("Metal", drum([0, 0.05, -0.46], 0.12, 0.09, 0.14)),
    ...[upper, lower].map((plan) => part("Linen", wing(plan), (at, normal) => ribbed(plan)(at, normal))),
    // Its wings end in the person's colour.
    ...[upper, lower].map((plan) =>
      part(
        "Paint",
        both(
          wing({
            ...plan,
            half: 0.17,
            ribs: 1,
            thick: 0.075,
            chord: 0.575,
            z: plan.z + 0.008,
            y: plan.y - 0.006,
          }).translate(1.36, 0, 0),
        ),
      ),
    ),
    part("Paint", wing(tail), ribbed(tail)),
    part("Paint", both(rudder.clone().translate(SIDE, 0, 0))),
    part("Linen", rudder.clone().scale(1, 1.15, 1)),
    ...cellule(),
    ...[0.5, 0.72].flatMap((x) => [...wheel([x, -0.52, 0.28], 0.16), ...wheel([-x, -0.52, 0.28], 0.16)]),
    part("Metal", both(rod([0.46, -0.52, 0.28], [0.76, -0.52, 0.28], 0.018))),
    part("Wood", both(rod([SIDE, -0.1, 0.42], [SIDE, -0.52, 0.28], 0.024))),
    part("Wood", both(rod([SIDE, -0.1, 0.06], [SIDE, -0.52, 0.28], 0.024))),
  ]);
  // Each propeller lies just beyond its engine's drum: two at 0.68 before those at 0.56, the third
  // at -0.58 behind the one at -0.46. Move them together.
  plane.add(
    propeller("Caproni_Prop0", [SIDE, 0.05, 0.68], 0.42),
    propeller("Caproni_Prop1", [-SIDE, 0.05, 0.68], 0.42),
    propeller("Caproni_Prop2", [0, 0.05, -0.58], 0.42),
    marker("Caproni_Seat", [0, 0.6, 0.56]),
    marker("Caproni_Glint", [-SIDE, 0.16, 0.5]),
    marker("Caproni_TipL", [1.58, 0.96, -0.05]),
    marker("Caproni_TipR", [-1.58, 0.96, -0.05]),
  );
  return plane;
}

/** Struts over each body and near the tips. @returns {Part[]} */
function cellule() {
  // The first bay stands at the bodies, so it follows SIDE.
  const bays = [SIDE, 1.38];
  // Close to the heights of the wings, -0.12 and 0.94, and to be changed along with them.
  const [low, high] = [-0.1, 0.95];
  // Struts lean forward by 0.05 on their way up, much as the upper wing lies 0.06 ahead of the
  // lower. After slice(1), index points at the bay before x: for 1.38 it is 0, which gives SIDE,
  // so two wires cross between neighbours.
  return [
    ...bays.flatMap((x) =>
      [0.14, -0.2].map((z) =>
        part("Wood", both(rod([x, low, z], [x, high, z + 0.05], 0.022, { flat: 0.6 }))),
      ),
    ),
    ...bays
      .slice(1)
      .flatMap((x, index) => [
        part("Wire", both(wire([bays[index] ?? 0, low, 0.14], [x, high, 0.17]))),
        part("Wire", both(wire([x, low, 0.14], [bays[index] ?? 0, high, 0.17]))),
      ]),
  ];
}
