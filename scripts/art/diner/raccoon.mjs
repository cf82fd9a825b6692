// A raccoon who sits and looks toward z, its left side on x. Arms, ears, head and tail turn about their own joints. What the
// room draws as the face lies on the skull, so that one is left plain in front.
import { Color, Mesh, MeshStandardMaterial, Vector3 } from "three";
import { stem } from "../aquarium/tubes.mjs";
import { tint } from "../kit/model-file.mjs";
import { ball, box, carve, ellipsoid, join, limb, solid } from "../kit/solids.mjs";
import { curve, joint } from "./coats.mjs";

/** @typedef {import("three").BufferGeometry} BufferGeometry */
/** @typedef {import("../kit/solids.mjs").Point} Point */

const FUR = new Color("#8C8290");
const BACK = new Color("#6E6577");
const BELLY = new Color("#D8CCC2");
const CHEEK = new Color("#CFC5C2");
const SOCK = new Color("#3A3040");
const RIM = new Color("#EDE6E0");

const NECK = 0.33;
/** @type {{ min: Point, max: Point }} */
const NEAR = { min: [-0.34, -0.12, -0.34], max: [0.34, 0.48, 0.34] };
const fur = new MeshStandardMaterial({ name: "Fur" });

export function makeRaccoon() {
  const ears = [1, -1].map(makeEar);
  const head = joint(
    "Raccoon_Head",
    [0, NECK, 0.01],
    makeSkull(),
    joint("Raccoon_Face", [0, 0.145, 0.13]),
    ...ears,
  );
  return joint("Raccoon", [0, 0, 0], makeBody(), head, ...[1, -1].map(makeArm), makeTail());
}

function makeSkull() {
  const sides = [1, -1].flatMap((side) => [
    ellipsoid([side * 0.105, 0.105, 0.02], [0.105, 0.085, 0.105]),
    // The ruff on the cheeks, in two tips.
    limb([side * 0.13, 0.115, 0.01], [side * 0.235, 0.085, -0.005], 0.055, 0.012),
    limb([side * 0.11, 0.07, 0.01], [side * 0.195, 0.025, 0], 0.045, 0.012),
  ]);
  const skull = join(
    0.045,
    ellipsoid([0, 0.172, -0.01], [0.178, 0.142, 0.15]),
    ellipsoid([0, 0.09, 0.115], [0.062, 0.05, 0.075]),
    ...sides,
  );
  return furred("Raccoon_Skull", solid(skull, NEAR, 0.02, 0.0012), ({ x, y, z }) => {
    if (Math.abs(x) > 0.12 && y < 0.15 && z > -0.06) return CHEEK;
    return z < -0.05 ? BACK : FUR;
  });
}

/** @param {number} side */
function makeEar(side) {
  const shell = join(
    0.03,
    ellipsoid([0, 0.028, 0], [0.056, 0.05, 0.03]),
    ellipsoid([side * 0.006, 0.066, 0], [0.034, 0.036, 0.022]),
  );
  const cup = ellipsoid([0, 0.04, 0.038], [0.032, 0.042, 0.022]);
  const shape = solid(carve(0.006, shell, cup), NEAR, 0.012, 0.0008);
  const ear = joint(
    side === 1 ? "Raccoon_EarL" : "Raccoon_EarR",
    [side * 0.118, 0.268, -0.02],
    furred("", shape, ({ x, y, z }) => {
      if (Math.hypot(x / 0.034, (y - 0.04) / 0.046) < 1 && z > 0) return SOCK;
      return z > -0.008 ? RIM : BACK;
    }),
  );
  ear.rotation.set(0, side * 0.2, -side * 0.34);
  return ear;
}

function makeBody() {
  const trunk = join(
    0.05,
    ellipsoid([0, 0.125, -0.005], [0.138, 0.135, 0.115]),
    ellipsoid([0, 0.25, 0], [0.102, 0.1, 0.085]),
    ellipsoid([0.092, 0.065, 0.055], [0.072, 0.066, 0.095]),
    ellipsoid([-0.092, 0.065, 0.055], [0.072, 0.066, 0.095]),
  );
  const feet = [1, -1].map((side) =>
    join(
      0.02,
      limb([side * 0.1, 0.036, 0.1], [side * 0.112, 0.042, 0.185], 0.036, 0.04),
      ball([side * 0.135, 0.05, 0.205], 0.02),
      ball([side * 0.092, 0.05, 0.21], 0.02),
    ),
  );
  const sitting = carve(0.01, join(0.02, trunk, ...feet), box([0, -0.1, 0], [0.5, 0.1, 0.5], 0));
  return furred("Raccoon_Body", solid(sitting, NEAR, 0.022, 0.0012), ({ x, y, z }, normal) => {
    if (z > 0.135 && y < 0.11) return SOCK;
    if (normal.z > 0.25 && Math.hypot(x / 0.082, (y - 0.17) / 0.15) < 1) return BELLY;
    return z < -0.03 ? BACK : FUR;
  });
}

/** Hangs straight down. @param {number} side */
function makeArm(side) {
  const arm = join(
    0.02,
    limb([0, 0, 0], [0, -0.145, 0], 0.045, 0.032),
    ball([0, -0.155, 0.002], 0.037),
    limb([0, -0.155, 0.01], [-side * 0.026, -0.17, 0.028], 0.015, 0.012),
  );
  const shape = solid(arm, { min: [-0.1, -0.24, -0.1], max: [0.1, 0.1, 0.1] }, 0.016, 0.001);
  const name = side === 1 ? "Raccoon_ArmL" : "Raccoon_ArmR";
  const made = furred(name, shape, ({ y }) => (y < -0.098 ? SOCK : FUR));
  made.position.set(side * 0.108, 0.262, 0.02);
  return made;
}

const RINGS = 9;
const TAIL = curve([
  [0, 0, 0],
  [0.09, -0.012, -0.035],
  [0.18, 0.02, -0.03],
  [0.236, 0.11, -0.005],
  [0.246, 0.21, 0.01],
  [0.222, 0.29, 0.015],
]);

/** Comes round the left side, where it is seen from the front. */
function makeTail() {
  const thick = (/** @type {number} */ way) =>
    0.62 + 0.55 * Math.sin(Math.PI * Math.min(1, 0.12 + 0.86 * way)) ** 0.8 - 0.34 * way;
  const blunt = (/** @type {number} */ way) =>
    thick(way) * Math.sqrt(Math.max(0.0001, 1 - Math.max(0, (way - 0.9) / 0.1) ** 2));
  const shape = stem(TAIL.points, 0.055, blunt, { along: 54, around: 10 });
  const spots = TAIL.getSpacedPoints(200);
  const tail = furred("Raccoon_Tail", shape, (position) => {
    let nearest = 0;
    spots.forEach((spot, index) => {
      if (
        spot.distanceToSquared(position) < /** @type {Vector3} */ (spots[nearest]).distanceToSquared(position)
      )
        nearest = index;
    });
    const ring = Math.floor((nearest / 200) * RINGS);
    return ring % 2 === 0 && ring > 0 ? SOCK : CHEEK;
  });
  tail.position.set(0, 0.062, -0.085);
  return tail;
}

/**
 * @param {string} name @param {BufferGeometry} shape
 * @param {(position: Vector3, normal: Vector3) => Color} colorAt
 */
function furred(name, shape, colorAt) {
  shape.deleteAttribute("uv");
  const mesh = new Mesh(tint(shape, colorAt), fur);
  mesh.name = name;
  return mesh;
}
