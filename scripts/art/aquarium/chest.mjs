// A treasure chest, hollow, with a lid that turns about its back edge and gold that shows when it does.
import {
  Color,
  CylinderGeometry,
  Group,
  LatheGeometry,
  Mesh,
  MeshStandardMaterial,
  SphereGeometry,
  TorusGeometry,
  Vector2,
} from "three";
import { RoundedBoxGeometry } from "three/examples/jsm/geometries/RoundedBoxGeometry.js";
import { mergeGeometries, mergeVertices } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { tint } from "../kit/model-file.mjs";
import { layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { clamp } from "../smoothstep.mjs";
import { named } from "./curves.mjs";

/** @typedef {import("three").BufferGeometry} BufferGeometry */

/** The room puts somebody inside, who has to fit. */
const [WIDTH, DEPTH, HEIGHT] = [1.7, 1.05, 0.72];
const WALL = 0.07;
/**
 * How far the lid's arch rises above the box's edge.
 */
const ARCH = 0.36;
/**
 * The heap's own height, and how high its foot lies. Its top is at 0.27 + 0.55 = 0.82, which is
 * 0.1 above the box's edge.
 */
const [HEAP, HEAP_FOOT] = [0.27, 0.55];

/**
 * The box stands on y = 0 with its middle at the origin. Wood, brass and gold are separate meshes
 * because each has its own material; lid and mouth are named groups within the chest.
 */
export function makeChest() {
  const chest = named("Chest", new Group());
  const lid = named("ChestLid", new Group());
  // The lid's origin is the back top edge, so turning the group about x opens it. Its parts are
  // therefore built with z from 0 at the hinge to DEPTH at the front.
  lid.position.set(0, HEIGHT, -DEPTH / 2);
  const mouth = named("ChestMouth", new Group());
  // Over the gold, so that its light falls on it.
  mouth.position.set(0, HEIGHT + 0.2, 0.12);
  lid.add(part("Wood", lidPlanks()), part("Brass", lidBands()));
  return chest.add(
    part("Wood", boxPlanks()),
    part("Brass", boxBands()),
    part("Gold", treasure()),
    lid,
    mouth,
  );
}

function boxPlanks() {
  const rows = 4;
  const high = HEIGHT / rows;
  const planks = [];
  for (let row = 0; row < rows; row++) {
    const y = high * (row + 0.5);
    for (const side of [-1, 1]) {
      planks.push(plank(WIDTH, high, WALL).translate(0, y, side * (DEPTH / 2 - WALL / 2)));
      // The end walls are shorter by two walls, so that they fit between front and back instead of
      // running through them.
      planks.push(plank(WALL, high, DEPTH - 2 * WALL).translate(side * (WIDTH / 2 - WALL / 2), y, 0));
    }
  }
  return mergeGeometries([...planks, plank(WIDTH - 0.04, 0.05, DEPTH - 0.04).translate(0, 0.04, 0)]);
}

/** Staves over a round back. In the lid's own place: it begins at the hinge. */
function lidPlanks() {
  const staves = 9;
  const planks = [];
  for (let index = 0; index < staves; index++) {
    // From 10° at the hinge, over 90° at the top, to 170° at the front: the middle of each stave's
    // share of the half turn.
    const angle = Math.PI * ((index + 0.5) / staves);
    // Half the way around a circle of the mean radius, (0.525 + 0.36) / 2, shared among the
    // staves: about 0.155 each. The extra 0.016 makes neighbours overlap, so that no gap shows on
    // the curve.
    const long = (Math.PI * 0.5 * (DEPTH / 2 + ARCH)) / staves + 0.016;
    // Each stave is tilted along the ellipse's slope before it is moved there. The middle one, at
    // 90°, stays flat, at y = ARCH and z = DEPTH / 2.
    planks.push(
      plank(WIDTH, WALL * 0.8, long)
        .rotateX(-Math.atan2(Math.cos(angle) * ARCH, Math.sin(angle) * (DEPTH / 2)))
        .translate(
          0,
          Math.sin(angle) * (ARCH - 0.03) + 0.03,
          DEPTH / 2 - Math.cos(angle) * (DEPTH / 2 - 0.03),
        ),
    );
  }
  for (const side of [-1, 1]) {
    // Half a closed cylinder laid along x with its round side up. The scaling makes it an ellipse
    // a little smaller than the arch, so it closes the lid's end beneath the staves, and leaves
    // its thickness at WALL.
    const end = new CylinderGeometry(1, 1, WALL, 28, 1, false, 0, Math.PI).rotateZ(Math.PI / 2);
    planks.push(
      end
        .scale(1, ARCH - 0.02, DEPTH / 2 - 0.02)
        .translate(side * (WIDTH / 2 - WALL / 2 - 0.01), 0.01, DEPTH / 2),
    );
  }
  return mergeGeometries(planks.map(bare));
}

function boxBands() {
  // The same x as the lid's hoops, so that the bands run on from box to lid. Change both together.
  const bands = [-0.56, 0, 0.56].flatMap((x) => [
    metal(0.13, HEIGHT + 0.01, 0.03).translate(x, HEIGHT / 2, DEPTH / 2 + 0.008),
    ...[0.12, 0.36, 0.6].map((y) => rivet().translate(x, y, DEPTH / 2 + 0.026)),
  ]);
  const corners = [-1, 1].flatMap((x) =>
    [-1, 1].flatMap((z) => [
      metal(0.1, HEIGHT + 0.02, 0.1).translate(x * (WIDTH / 2 - 0.035), HEIGHT / 2, z * (DEPTH / 2 - 0.035)),
    ]),
  );
  const rims = [-1, 1].flatMap((side) => [
    metal(WIDTH + 0.03, 0.06, 0.09).translate(0, HEIGHT - 0.03, side * (DEPTH / 2 - 0.035)),
    metal(0.09, 0.06, DEPTH).translate(side * (WIDTH / 2 - 0.035), HEIGHT - 0.03, 0),
    metal(WIDTH + 0.03, 0.07, 0.04).translate(0, 0.05, side * (DEPTH / 2)),
  ]);
  const rings = [-1, 1].map((side) =>
    new TorusGeometry(0.11, 0.02, 8, 20).rotateY(Math.PI / 2).translate(side * (WIDTH / 2 + 0.03), 0.42, 0),
  );
  const lock = [metal(0.24, 0.25, 0.05).translate(0, HEIGHT - 0.16, DEPTH / 2 + 0.035)];
  return mergeGeometries([...bands, ...corners, ...rims, ...rings, ...lock].map(bare));
}

function lidBands() {
  const bands = [-0.56, 0, 0.56].map((x) => {
    // Half a ring of radius 1, turned to stand across the lid. Scaling fits it to the arch and
    // flattens its tube: 2 × 0.045 × 1.4 makes it about 0.13 wide, like the bands on the box.
    const hoop = new TorusGeometry(1, 0.045, 6, 30, Math.PI).rotateY(Math.PI / 2);
    return hoop.scale(1.4, ARCH + 0.015, DEPTH / 2 + 0.005).translate(x, 0.02, DEPTH / 2);
  });
  // Hangs 0.13 below the lid's edge, where it covers the top of the lock on the box.
  const clasp = metal(0.13, 0.2, 0.035).translate(0, -0.03, DEPTH + 0.055);
  const edge = metal(WIDTH + 0.02, 0.055, 0.05).translate(0, 0.035, DEPTH - 0.005);
  const sides = [-1, 1].map((side) =>
    metal(0.05, 0.055, DEPTH).translate(side * (WIDTH / 2 - 0.005), 0.035, DEPTH / 2),
  );
  return mergeGeometries([...bands, clasp, edge, ...sides].map(bare));
}

/** A heap of coins with a cup in it, so high that one sees it over the chest's edge. */
function treasure() {
  // A fixed seed, so the coins lie the same on each run. Another draw put in before or among them
  // moves those that follow.
  const random = createRandom(7);
  const [wide, deep] = [WIDTH / 2 - 0.09, DEPTH / 2 - 0.09];
  const heap = new SphereGeometry(1, 18, 6, 0, 2 * Math.PI, 0, Math.PI / 2).scale(wide, HEAP, deep);
  // Fills the box from wall to wall at the heap's foot, since the round heap leaves the corners
  // open.
  const floor = metal(WIDTH - 2 * WALL, 0.04, DEPTH - 2 * WALL);
  const coins = Array.from({ length: 110 }, () => {
    const [x, z] = [(random() * 2 - 1) * (wide - 0.08), (random() * 2 - 1) * (deep - 0.08)];
    // The heap's height under this coin, from the ellipsoid's equation: 0.27 in the middle. In the
    // corners, outside the ellipse, the root would be of a negative number; the limit makes it 0,
    // and the coin lies just above the floor.
    const high = HEAP * Math.sqrt(Math.max(0, 1 - (x / wide) ** 2 - (z / deep) ** 2));
    return new CylinderGeometry(0.066, 0.066, 0.018, 9)
      .rotateX(0.9 * (random() - 0.5))
      .rotateZ(0.9 * (random() - 0.5))
      .translate(x, HEAP_FOOT + Math.max(0.03, high) + 0.012, z);
  });
  // The outline climbs the outside, crosses the rim and comes back down within, so that the cup is
  // hollow.
  const cup = new LatheGeometry(
    [
      [0.001, 0],
      [0.075, 0],
      [0.07, 0.015],
      [0.016, 0.03],
      [0.016, 0.09],
      [0.075, 0.13],
      [0.09, 0.21],
      [0.08, 0.21],
      [0.06, 0.14],
      [0.001, 0.12],
    ].map(([across = 0, up = 0]) => new Vector2(across, up)),
    18,
  )
    .rotateZ(-0.5)
    .translate(0.46, 0.72, 0.02);
  const gold = mergeGeometries(
    [heap.translate(0, HEAP_FOOT, 0), floor.translate(0, HEAP_FOOT, 0), ...coins, cup].map(bare),
  );
  const [bright, dark, color] = [new Color("#FFF0B0"), new Color("#C07A1C"), new Color()];
  return tint(gold, ({ x, y, z }) =>
    color.lerpColors(dark, bright, clamp(0.55 + 0.9 * layeredNoise(9 * x, 9 * y, 9 * z, 2))),
  );
}

/** @param {number} wide @param {number} high @param {number} deep */
function plank(wide, high, deep) {
  // At most a third of the thinnest side, so that the rounding of two opposite edges can't meet.
  // The 0.006 taken off the height leaves a dark joint between rows: 0.18 apart, 0.174 high.
  const bevel = Math.min(0.018, wide / 3, high / 3, deep / 3);
  return bare(new RoundedBoxGeometry(wide, high - 0.006, deep, 1, bevel));
}

/** @param {number} wide @param {number} high @param {number} deep */
function metal(wide, high, deep) {
  // Still has its texture coordinates, unlike a plank: callers pass it through `bare` before
  // joining.
  return new RoundedBoxGeometry(wide, high, deep, 1, Math.min(0.012, deep / 3));
}

function rivet() {
  return new SphereGeometry(0.026, 8, 6);
}

/** Old wood, green where the water has been at it longest. @param {BufferGeometry} wood */
function weather(wood) {
  const [dark, light, green, color] = [
    new Color("#7A3C16"),
    new Color("#E8924A"),
    new Color("#5C7A3A"),
    new Color(),
  ];
  return tint(wood, ({ x, y, z }, normal) => {
    // The noise changes about nine times faster across y and z than along x, which draws the grain
    // out along the planks.
    const grain = 0.5 + 0.5 * layeredNoise(1.6 * x, 15 * y, 15 * z, 3) + 0.18 * Math.sin(70 * y + 3 * x);
    // Faces that look up gain 0.25 and those that look down lose it, so moss gathers on top. Even
    // at its fullest it covers only 0.4 of the wood's colour.
    const moss = clamp(2.4 * layeredNoise(3 * x + 5, 3 * y, 3 * z, 2) - 0.35 + 0.25 * normal.y);
    return color.lerpColors(dark, light, clamp(grain)).lerp(green, 0.4 * moss);
  });
}

/** @param {BufferGeometry} brass */
function tarnish(brass) {
  const [clean, green, color] = [new Color("#FFF4DC"), new Color("#5E9A84"), new Color()];
  return tint(brass, ({ x, y, z }) =>
    color.lerpColors(clean, green, 0.75 * clamp(2.2 * layeredNoise(5 * x, 5 * y, 5 * z, 2) - 0.1)),
  );
}

/** Shapes of different makers join only with the same attributes. @param {BufferGeometry} shape */
function bare(shape) {
  // Changes the shape it is given. The index goes as well, because mergeGeometries takes shapes
  // that all have one or all have none.
  shape.deleteAttribute("uv");
  return shape.index ? shape.toNonIndexed() : shape;
}

/** @param {string} material @param {BufferGeometry} shape */
function part(material, shape) {
  // Joins equal corners again after `bare` has split them, before wood and brass are painted. The
  // gold comes already tinted, so its corners join only where their colours agree too.
  const joined = mergeVertices(shape);
  const painted = material === "Wood" ? weather(joined) : material === "Brass" ? tarnish(joined) : joined;
  return named("", new Mesh(painted, new MeshStandardMaterial({ name: material })));
}
