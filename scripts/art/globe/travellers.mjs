// What moves over the globe: clouds, a sailing boat and a little aeroplane. They go toward +z.
import { CatmullRomCurve3, CylinderGeometry, Group, TubeGeometry, Vector3 } from "three";
import { RoundedBoxGeometry } from "three/examples/jsm/geometries/RoundedBoxGeometry.js";
import { createRandom } from "../kit/random.mjs";
import { ball, carve, ellipsoid, join, limb, solid } from "../kit/solids.mjs";
import { named, painted, placed, sheet, twoSided } from "./model-parts.mjs";

/** @typedef {import("../kit/solids.mjs").Field} Field */

/** Each billow's place and radius. @type {readonly (readonly (readonly [x: number, y: number, z: number, radius: number])[])[]} */
const CLOUDS = [
  [
    [0, 0.9, 0, 2.1],
    [2.6, 0.5, 0.4, 1.6],
    [-2.5, 0.4, -0.3, 1.7],
    [4.5, 0, 0, 1],
    [-4.4, 0, 0.3, 1.05],
    [1, 0.2, 1.7, 1.4],
    [-1.2, 0.2, -1.6, 1.4],
  ],
  [
    [-1.4, 0.8, 0, 1.9],
    [1.3, 1.2, -0.3, 2.1],
    [3.6, 0.3, 0.3, 1.4],
    [-3.7, 0.1, 0.2, 1.3],
    [0.2, 0.1, 1.8, 1.3],
    [5.1, -0.1, 0, 0.8],
  ],
  [
    [0.4, 0.7, 0.2, 1.8],
    [-2, 0.4, 0.5, 1.5],
    [2.7, 0.3, -0.4, 1.35],
    [-3.8, -0.1, 0, 0.95],
    [0.5, 0.1, -1.7, 1.2],
    [4.3, -0.1, 0.1, 0.8],
  ],
];

/** @param {number} index */
export function makeCloud(index) {
  // A fixed seed for each index gives the same cloud every time. One more random call in between
  // would reshape all that follows it.
  const random = createRandom(50 + index);
  const billows = (CLOUDS[index] ?? []).flatMap(([x, y, z, radius]) => [
    ball([x, y, z], radius),
    ...Array.from({ length: 4 }, (_, count) => {
      // Each of the four bumps has its own sector of 1.6 radians, from 0 to 1.6 up to 4.8 to 6.4,
      // so together they ring the billow.
      const turn = (count + random()) * 1.6;
      const rise = 0.25 + 0.75 * random();
      // Keeps the bump's centre on a sphere of 0.82 radii: with radius 2 and rise 0.6 it goes 1.31
      // out and 0.98 up.
      const around = Math.sqrt(1 - rise * rise) * radius * 0.82;
      return ball(
        [x + Math.cos(turn) * around, y + rise * radius * 0.82, z + Math.sin(turn) * around],
        radius * (0.34 + 0.14 * random()),
      );
    }),
  ]);
  // Clouds are flat below.
  const shape = carve(0.7, join(0.22, ...billows), (_x, y) => -0.55 - y);
  // Bumps reach up to 1.3 radii from a billow's centre, so the highest may come to 1.2 + 1.3 * 2.1
  // = 3.93, still under the 4.4 here.
  const bounds = {
    min: /** @type {const} */ ([-6.8, -1.2, -4.2]),
    max: /** @type {const} */ ([7, 4.4, 4.2]),
  };
  return named(
    `Cloud_${index}`,
    new Group(),
    painted("Cloud", "#ffffff", [solid(shape, bounds, 0.42, 0.035)], 0.6),
  );
}

/**
 * Hull, deck and rail take their shape from the same three functions of `along`, 0 at the stern
 * and 1 at the bow, so they still fit together when one of these changes.
 */
export function makeBoat() {
  /** Half as wide as the boat is there, from stern to bow. @param {number} along */
  const beam = (along) => 0.5 * Math.sin(Math.PI * (0.16 + 0.84 * along)) ** 0.62;
  const lengthAt = (/** @type {number} */ along) => -1.3 + 2.9 * along;
  const railAt = (/** @type {number} */ along) => 0.34 + 0.34 * (along - 0.35) ** 2;
  const hull = sheet(18, 20, (across, row) => {
    // The first row closes the stern.
    const along = Math.max(0, (row - 0.05) / 0.95);
    // A quarter turn at either rail, where the cosine brings the height to the rail's, and 0 in
    // the middle, where it drops to the keel.
    const turn = (0.5 - across) * Math.PI;
    // Rows 0 and 0.05 both lie at the stern, but the first has no width, so the sheet between them
    // is the stern's flat wall.
    const width = row === 0 ? 0 : beam(along);
    const keel = 0.42 * (1 - along ** 5);
    // A negative number to a fractional power is NaN, so the power is taken of the absolute value
    // and the sign put back.
    return [
      width * Math.sign(Math.sin(turn)) * Math.abs(Math.sin(turn)) ** 0.75,
      railAt(along) - (railAt(along) + keel) * Math.cos(turn) ** 0.75,
      lengthAt(along),
    ];
  });
  const deck = sheet(4, 16, (across, along) => [
    (0.5 - across) * 1.9 * beam(along),
    railAt(along) - 0.1,
    lengthAt(along),
  ]);
  // Index 0 is the stern on one side, 16 the bow and 32 the stern on the other side; the closed
  // curve then crosses back to the start.
  const rim = Array.from({ length: 33 }, (_, index) => {
    const along = 1 - Math.abs(index - 16) / 16;
    return new Vector3(Math.sign(16 - index) * beam(along), railAt(along), lengthAt(along));
  });
  const rail = new TubeGeometry(new CatmullRomCurve3(rim, true), 72, 0.055, 6, true);
  /** A triangle of cloth that the wind fills. @param {number} front @param {number} back @param {number} top where its top hangs @param {number} high */
  const sail = (front, back, top, high) =>
    sheet(8, 10, (across, along) => [
      0.34 * Math.sin(Math.PI * across) * Math.sin(Math.PI * (0.2 + 0.6 * along)) * (1 - along),
      0.62 + (high - 0.62) * along,
      (front + (back - front) * across) * (1 - along) + top * along,
    ]);
  const mast = new CylinderGeometry(0.04, 0.055, 3.1, 8).translate(0, 1.7, 0.2);
  const boom = new CylinderGeometry(0.035, 0.035, 1.5, 6).rotateX(Math.PI / 2).translate(0, 0.6, -0.5);
  const cabin = new RoundedBoxGeometry(0.46, 0.36, 0.72, 2, 0.1).translate(0, 0.42, -0.42);
  return named(
    "Boat",
    new Group(),
    painted("Hull", "#ec6a50", [hull]),
    painted("Deck", "#f0c894", [deck]),
    painted("Rail", "#fff6e4", [rail, cabin]),
    painted("Mast", "#a87a5c", [mast, boom]),
    twoSided(painted("Sail", "#fffaf0", [sail(0.14, -1.2, 0.14, 3.1)], 0)),
    twoSided(painted("Jib", "#ffc063", [sail(1.5, 0.3, 0.26, 2.6)], 0)),
  );
}

/**
 * The parts are fields, positive inside, that are joined or cut first and turned into meshes last.
 * The nose ends at 1.2 + 0.5 = 1.7.
 */
export function makePlane() {
  const fuselage = join(
    0.3,
    limb([0, 0.12, -2], [0, 0.02, 0.4], 0.16, 0.56),
    limb([0, 0.02, 0.4], [0, 0, 1.2], 0.56, 0.5),
  );
  const wing = ellipsoid([0, -0.14, 0.5], [2.5, 0.12, 0.56]);
  const tail = join(
    0.06,
    ellipsoid([0, 0.16, -1.95], [0.98, 0.08, 0.32]),
    ellipsoid([0, 0.6, -2], [0.08, 0.58, 0.36]),
  );
  const bounds = {
    min: /** @type {const} */ ([-2.8, -0.9, -2.6]),
    max: /** @type {const} */ ([2.8, 1.4, 2]),
  };
  /** @param {Field} field @param {Field} where @returns {Field} */
  const within = (field, where) => (x, y, z) => Math.min(field(x, y, z) + 0.03, where(x, y, z));
  // Each trim is its part swollen by 0.03, so that it covers the paint below, and kept only where
  // the second field is positive. On the wing, x = 2 gives 0.25 and stays, while x = 1 gives -0.75
  // and falls away.
  const trim = [
    solid(
      within(wing, (x) => Math.abs(x) - 1.75),
      bounds,
      0.12,
      0.012,
    ),
    solid(
      within(tail, (_x, y) => y - 0.72),
      bounds,
      0.09,
      0.01,
    ),
    solid(
      within(fuselage, (_x, _y, z) => z - 1.12),
      bounds,
      0.12,
      0.012,
    ),
  ];
  const cockpit = ellipsoid([0, 0.5, 0.35], [0.34, 0.3, 0.62]);
  const blades = join(
    0.05,
    ellipsoid([0, 0.52, 0], [0.13, 0.56, 0.05]),
    ellipsoid([0, -0.52, 0], [0.13, 0.56, 0.05]),
  );
  const near = {
    min: /** @type {const} */ ([-0.4, -1.2, -0.4]),
    max: /** @type {const} */ ([0.4, 1.2, 0.4]),
  };
  // Built around its own origin, so that it can spin about z there, and only then set just ahead
  // of the nose.
  const propeller = named(
    "Propeller",
    new Group(),
    painted("Blade", "#8a6450", [solid(blades, near, 0.09, 0.01)]),
    painted("Hub", "#ffc96e", [solid(ellipsoid([0, 0, 0.05], [0.17, 0.17, 0.26]), near, 0.1, 0.01)]),
  );
  return named(
    "Plane",
    new Group(),
    painted("Body", "#fff1d6", [
      solid(fuselage, bounds, 0.17, 0.014),
      solid(wing, bounds, 0.15, 0.014),
      solid(tail, bounds, 0.11, 0.01),
    ]),
    painted("Trim", "#f0654c", trim),
    painted("Window", "#5b9cc9", [solid(cockpit, bounds, 0.13, 0.012)]),
    placed(propeller, 0, 0, 1.76),
  );
}
