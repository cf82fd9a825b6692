// What stands on the globe's land. Each thing's foot is at the origin, a little in the ground.
import { Group, LatheGeometry, Vector2 } from "three";
import { ball, join, limb, solid } from "../kit/solids.mjs";
import { named, painted } from "./model-parts.mjs";

/**
 * The crown's box has to hold every ball whole: the topmost one reaches 2.85 + 0.56 = 3.41, under
 * the box's 3.7.
 */
export function makeTree() {
  const crown = join(
    0.16,
    ball([0, 2.1, 0], 0.92),
    ball([0.78, 1.75, 0.3], 0.62),
    ball([-0.62, 1.72, 0.55], 0.64),
    ball([-0.3, 1.7, -0.78], 0.62),
    ball([0.6, 2.3, -0.5], 0.56),
    ball([-0.5, 2.5, -0.1], 0.58),
    ball([0.2, 2.85, 0.15], 0.56),
  );
  // The trunk ends at 1.4, already among the lowest balls of the crown, so no gap shows between
  // them.
  const trunk = join(
    0.2,
    limb([0, -0.5, 0], [0, 1.4, 0], 0.24, 0.16),
    limb([0, -0.4, 0], [0, 0, 0], 0.4, 0.12),
  );
  // With a shade of 0.75, leaves facing up stay untinted, those facing sideways go 0.15 of the way
  // to the dark tint, and those facing down 0.75.
  return named(
    "Tree",
    new Group(),
    painted(
      "Leaf",
      "#fff",
      [solid(crown, { min: [-1.6, 0.8, -1.6], max: [1.6, 3.7, 1.6] }, 0.46, 0.08)],
      0.75,
    ),
    painted("Bark", "#a87a5c", [solid(trunk, { min: [-0.6, -0.6, -0.6], max: [0.6, 1.7, 0.6] }, 0.3, 0.04)]),
  );
}

export function makePine() {
  const profile = [
    [0.05, 3.55],
    [0.3, 2.95],
    [0.66, 2.3],
    [0.36, 2.36],
    [0.6, 1.95],
    [0.95, 1.4],
    [0.5, 1.48],
    [0.8, 1.1],
    [1.2, 0.5],
    [0.2, 0.66],
  ];
  // The profile is written from the tip down, but a lathe's faces look outward only when its
  // points run upward, hence the reversal.
  const needles = new LatheGeometry(
    profile.reverse().map(([x, y]) => new Vector2(x, y)),
    11,
  );
  // Branches reach out unevenly.
  const { position } = needles.attributes;
  for (let index = 0; position && index < position.count; index++) {
    const [x, y, z] = [position.getX(index), position.getY(index), position.getZ(index)];
    // The factor 5 must stay whole, or the rings would tear where the angle jumps from pi to -pi.
    // Reach runs from 0.87 to 1.13, and the farthest points also sink by 0.078.
    const reach = 1 + 0.13 * Math.cos(5 * Math.atan2(z, x) + 2.2 * y);
    position.setXYZ(index, x * reach, y - 0.12 * (reach - 1) * 5, z * reach);
  }
  // The lathe's own normals no longer fit the moved points, and the tint is worked out from them.
  needles.computeVertexNormals();
  const trunk = limb([0, -0.5, 0], [0, 0.8, 0], 0.22, 0.17);
  return named(
    "Pine",
    new Group(),
    painted("Needle", "#fff", [needles], 0.8),
    painted("Bark", "#977058", [solid(trunk, { min: [-0.4, -0.8, -0.4], max: [0.4, 1.1, 0.4] }, 0.24, 0.04)]),
  );
}

export function makeCactus() {
  const body = join(
    0.12,
    limb([0, -0.4, 0], [0, 2.05, 0], 0.44, 0.4),
    limb([0, 0.75, 0], [0.88, 0.85, 0], 0.26),
    limb([0.88, 0.85, 0], [0.92, 1.6, 0], 0.27),
    limb([0, 1.1, 0], [-0.8, 1.2, 0], 0.24),
    limb([-0.8, 1.2, 0], [-0.84, 1.8, 0], 0.24),
  );
  // The flowers sit just over the ends of the trunk and the right arm, at 2.48 over 2.05 and 1.9
  // over 1.6, so they must move along with them.
  const flowers = join(0.05, ball([0.06, 2.48, 0.05], 0.24), ball([0.92, 1.9, 0], 0.17));
  return named(
    "Cactus",
    new Group(),
    painted(
      "Cactus",
      "#8fc98a",
      [solid(body, { min: [-1.3, -1, -0.6], max: [1.4, 2.7, 0.6] }, 0.19, 0.03)],
      0.6,
    ),
    painted("Blossom", "#ff9fb0", [
      solid(flowers, { min: [-0.4, 1.6, -0.4], max: [1.3, 2.9, 0.4] }, 0.13, 0.02),
    ]),
  );
}

/** A rocky summit under snow. */
export function makePeak() {
  /** @param {number} x @param {number} z @param {number} atX @param {number} atZ @param {number} high @param {number} wide */
  const summit = (x, z, atX, atZ, high, wide) => {
    const [dx, dz] = [x - atX, z - atZ];
    const angle = Math.atan2(dz, dx);
    const ridges = 1 + 0.2 * Math.cos(3 * angle + atX) + 0.1 * Math.cos(7 * angle + 2);
    // Away is 0 at the top and 1 at the foot. Beyond it the height turns negative, so a summit
    // never lifts ground outside its own foot.
    const away = Math.hypot(dx, dz) / (wide * ridges);
    return high * (1 - away) * (1 - 0.16 * Math.sin(Math.PI * Math.min(1, away)));
  };
  const top = (/** @type {number} */ x, /** @type {number} */ z) =>
    Math.max(
      summit(x, z, 0, 0, 3.9, 2.7),
      summit(x, z, 1.35, 0.75, 2.9, 2),
      summit(x, z, -1.3, -0.6, 2.4, 1.9),
    );
  /** @type {import("../kit/solids.mjs").Field} */
  const rock = (x, y, z) => Math.min((top(x, z) - y) * 0.5, y + 0.6);
  /** @type {import("../kit/solids.mjs").Field} */
  const snow = (x, y, z) => {
    // The snow's lower edge waves between about 1.2 and 2.1.
    const hem = 1.65 + 0.3 * Math.sin(5 * Math.atan2(z, x)) + 0.16 * Math.sin(11 * Math.atan2(z, x) + 1);
    return Math.min((top(x, z) + 0.16 - y) * 0.5, (y - hem) * 0.7);
  };
  const bounds = {
    min: /** @type {const} */ ([-3.6, -0.7, -3.6]),
    max: /** @type {const} */ ([3.6, 4.8, 3.6]),
  };
  return named(
    "Peak",
    new Group(),
    painted("Rock", "#cbb5a6", [solid(rock, bounds, 0.62, 0.13)], 0.8),
    painted("Snow", "#fbfdff", [solid(snow, bounds, 0.42, 0.07)], 0.35),
  );
}
