// What stands about in the yard, and the iron stairs next door. Origins lie on the ground, in the middle.
import {
  CylinderGeometry,
  ExtrudeGeometry,
  LatheGeometry,
  Shape,
  SphereGeometry,
  TorusGeometry,
  Vector2,
} from "three";
import { block, coat, mesh, rod, slab } from "./coats.mjs";

/**
 * Builds three things for outdoors, each merged into one mesh, so none has a part that can move by
 * itself. Sloping or round forms come from a profile that is extruded or turned, and boxes and
 * rods are set against it by number. Those numbers follow the profile by hand: whoever changes a
 * slope, radius or height must also move what lies on it. The front looks toward z.
 */
const STEEL = "#A3ABC2";
const STEEL_DARK = "#6A7089";
const IRON = "#4A4462";

const GREEN = "#3F8072";
const GREEN_DARK = "#2C5D56";

/** Its lids lie at 1.06. */
export function makeDumpster() {
  // The outline from the side, with depth as negative x, which the quarter turn about y makes into
  // z. The front thus leans outward, from z 0.3 at the bottom to 0.42 at the top.
  const side = new Shape(
    [
      [0.4, 0.15],
      [-0.3, 0.15],
      [-0.42, 0.98],
      [0.4, 0.98],
    ].map(([x = 0, y = 0]) => new Vector2(x, y)),
  );
  const body = new ExtrudeGeometry(side, { depth: 1.56, bevelEnabled: false })
    .rotateY(Math.PI / 2)
    .translate(-0.78, 0, 0);
  // The angle of that front, 0.12 outward over 0.83 upward, about 8 degrees. Whatever lies on it
  // is tilted at the origin first and then moved, or the turn would swing it away. At height 0.56
  // the front is at z 0.359, so a rib centred at 0.375 is partly sunk in it.
  const lean = Math.atan2(0.12, 0.83);
  const ribs = [-0.74, -0.37, 0, 0.37, 0.74].map((x) =>
    slab(GREEN_DARK, [0.07, 0.78, 0.05], [0, 0, 0], 0.01).rotateX(lean).translate(x, 0.56, 0.375),
  );
  // The two lids leave a gap of 0.01 in the middle. The 0.05 taken from x centres the ribs on each
  // lid, at -0.25, 0 and 0.25.
  const lids = [-1, 1].flatMap((half) => [
    slab("#4D4866", [0.8, 0.05, 0.9], [half * 0.405, 1.03, 0.01], 0.012),
    ...[-0.2, 0.05, 0.3].map((x) =>
      block("#5D587A", [0.05, 0.012, 0.8], [half * 0.405 + x - 0.05, 1.056, 0.01]),
    ),
    slab("#37334C", [0.2, 0.03, 0.03], [half * 0.405, 1.02, 0.47], 0.008),
  ]);
  // The axle's height equals the radius, 0.07, so that the wheels touch the ground.
  const wheels = [-0.62, 0.62].flatMap((x) =>
    [-0.3, 0.22].flatMap((z) => [
      rod("#25212E", [x - 0.035, 0.07, z], [x + 0.035, 0.07, z], 0.07, 12),
      block(STEEL_DARK, [0.1, 0.09, 0.06], [x, 0.13, z]),
    ]),
  );
  // The stripes are as wide as their spacing, 0.052, and so form an unbroken band between two
  // ribs.
  const warning = [0, 1, 2, 3, 4, 5].map((index) =>
    block(index % 2 ? "#2B2735" : "#E0B04A", [0.052, 0.07, 0.012], [0.055 + 0.052 * index, 0, 0])
      .rotateX(lean)
      .translate(0, 0.29, 0.345),
  );
  // The print is offset before the tilt, so that it slides along the slope with the paper, and it
  // stands 0.003 proud of it.
  const sticker = [
    block("#E6DFD2", [0.26, 0.2, 0.012], [0, 0, 0]).rotateX(lean).translate(0.185, 0.66, 0.395),
    block("#C2463E", [0.2, 0.04, 0.014], [0, 0.04, 0.002]).rotateX(lean).translate(0.185, 0.66, 0.395),
    block("#6C6478", [0.15, 0.02, 0.014], [0, -0.03, 0.002]).rotateX(lean).translate(0.185, 0.66, 0.395),
  ];
  const pockets = [-1, 1].map((end) => slab(GREEN_DARK, [0.09, 0.14, 0.6], [end * 0.8, 0.6, 0.02], 0.012));
  const rust = [
    [-0.56, 0.2, 0.1],
    [0.52, 0.22, 0.14],
    [0.3, 0.19, 0.06],
  ].map(([x = 0, y = 0, high = 0]) =>
    block("#8E5238", [0.12, high, 0.008], [0, 0, 0])
      .rotateX(lean)
      .translate(x, y + 0.01, 0.318),
  );
  return mesh("Dumpster", [
    coat(GREEN, body),
    slab(GREEN_DARK, [1.64, 0.07, 0.07], [0, 0.95, 0.43], 0.015),
    slab(GREEN_DARK, [1.6, 0.06, 0.07], [0, 0.18, 0.31], 0.015),
    ...[...ribs, ...lids, ...wheels, ...warning, ...sticker, ...pockets, ...rust],
  ]);
}

/** Its lid lies at 0.76. */
export function makeCan() {
  const ribs = [0.14, 0.3, 0.46];
  // The profile runs from the middle of the floor outward and then up, which makes the turned
  // faces look outward.
  const wall = [
    [0.001, 0.012],
    [0.185, 0.012],
    [0.19, 0.03],
  ];
  // Each rib adds four points, a bulge of 0.014: at 0.3 the radius goes from 0.202 to 0.216 and
  // back. The heights must rise and stay below 0.64, or the profile would fold over itself.
  for (const y of ribs) {
    const radius = 0.19 + 0.04 * y;
    wall.push([radius, y - 0.02], [radius + 0.014, y - 0.01], [radius + 0.014, y + 0.01], [radius, y + 0.02]);
  }
  wall.push([0.215, 0.64], [0.215, 0.66]);
  // The lid's edge hangs to 0.625, outside and below the wall's open end at 0.66, and so covers
  // it.
  const lid = [
    [0.238, 0.625],
    [0.243, 0.665],
    [0.232, 0.685],
    [0.2, 0.69],
    [0.185, 0.715],
    [0.12, 0.735],
    [0.001, 0.742],
  ];
  const turned = (/** @type {number[][]} */ profile) =>
    new LatheGeometry(
      profile.map(([across = 0, up = 0]) => new Vector2(across, up)),
      20,
    );
  const handles = [-1, 1].map((side) =>
    coat(
      STEEL_DARK,
      new TorusGeometry(0.055, 0.012, 5, 12).rotateY(Math.PI / 2).translate(side * 0.235, 0.52, 0),
    ),
  );
  return mesh("Can", [
    coat(STEEL, turned(wall)),
    coat("#BCC3D6", turned(lid)),
    ...handles,
    slab(STEEL_DARK, [0.13, 0.02, 0.03], [0, 0.75, 0], 0.006),
    coat("#7C5A50", new CylinderGeometry(0.196, 0.192, 0.05, 20, 1, true).translate(0, 0.05, 0)),
  ]);
}

/** Stairs against fire, under a window whose sill is at 3.45. */
export function makeEscape() {
  const [floor, wide, deep] = [3.22, 1.7, 0.85];
  // Nine slats have eight gaps, hence the division by 8: their middles run from z 0.06 to 0.83.
  const slats = Array.from({ length: 9 }, (_, index) =>
    block(IRON, [wide, 0.025, 0.05], [0, floor, 0.06 + (index * (deep - 0.08)) / 8]),
  );
  // At each height one rail runs along the front and one along either end; the side at the wall
  // stays open.
  const rails = [0.35, 0.72].flatMap((up) => [
    rod(IRON, [-wide / 2, floor + up, deep], [wide / 2, floor + up, deep], 0.018),
    ...[-1, 1].map((end) =>
      rod(IRON, [(end * wide) / 2, floor + up, 0], [(end * wide) / 2, floor + up, deep], 0.018),
    ),
  ]);
  // Bars 0, 5 and 10 are the thick ones, so posts stand at both corners and in the middle.
  const bars = Array.from({ length: 11 }, (_, index) => {
    const x = -wide / 2 + (index * wide) / 10;
    return rod(IRON, [x, floor, deep], [x, floor + 0.72, deep], index % 5 ? 0.01 : 0.022, 5);
  });
  const brackets = [-0.7, 0.7].map((x) =>
    rod(IRON, [x, floor - 0.6, 0.02], [x, floor - 0.02, deep - 0.08], 0.022),
  );
  const [ladder, foot] = [-0.52, 1.5];
  // The rungs climb from 1.62 to 3.22, so the last is level with the floor. Their count is fixed:
  // another floor or foot needs another number of rungs.
  const rungs = Array.from({ length: 9 }, (_, index) => {
    const y = foot + 0.12 + index * 0.2;
    return rod(IRON, [ladder - 0.16, y, deep + 0.05], [ladder + 0.16, y, deep + 0.05], 0.012, 5);
  });
  const stiles = [-0.16, 0.16].map((x) =>
    rod(IRON, [ladder + x, foot, deep + 0.05], [ladder + x, floor + 0.75, deep + 0.05], 0.018),
  );
  // The leaves are flattened before they are moved, since scaling afterwards would lower them as
  // well.
  const plant = [
    coat("#B0613F", new CylinderGeometry(0.1, 0.075, 0.17, 12).translate(0.5, floor + 0.1, 0.66)),
    ...[
      [0, 0.27, 0],
      [0.09, 0.24, 0.03],
      [-0.09, 0.25, 0.02],
      [0.03, 0.36, -0.02],
    ].map(([x = 0, y = 0, z = 0]) =>
      coat(
        "#5E8F55",
        new SphereGeometry(0.085, 7, 5).scale(1, 0.8, 1).translate(0.5 + x, floor + y, 0.66 + z),
      ),
    ),
  ];
  return mesh("Escape", [...slats, ...rails, ...bars, ...brackets, ...rungs, ...stiles, ...plant]);
}
