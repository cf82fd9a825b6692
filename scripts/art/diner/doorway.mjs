// What hangs on the diner's back wall. Each thing's origin lies on the wall, and the ground's height for what stands.
import { ExtrudeGeometry, LatheGeometry, Shape, SphereGeometry, TubeGeometry, Vector2 } from "three";
import { block, coat, curve, joint, mesh, rod, slab } from "./coats.mjs";

/**
 * Builds seven fittings from boxes, rods, swept curves and turned or extruded profiles, with y up
 * and z coming out of the wall. Each maker merges its fixed shapes into one mesh, which has a
 * single material and moves as a whole. Where a part needs its own material, place or name, the
 * maker returns a joint with children instead, as for the screen, lamp, vent and sign. Meshes with
 * the same material name share one material object. No maker relies on another, so their order is
 * free.
 */
const WOOD = "#4C8580";
const WOOD_DARK = "#356461";
const STEEL = "#98A0B8";
const STEEL_DARK = "#5D627C";
const IRON = "#3C3850";
const STONE = "#8B8598";

/** The frame, which also closes the gap to the kitchen behind the wall. */
export function makeDoor() {
  // The posts reach from 0.325 to 2.445, so their feet end inside the sill (0.31 to 0.36) and
  // their heads inside the lintel, which starts at 2.41. A new height has to move all three.
  const sides = [-1, 1].flatMap((side) => [
    block(WOOD, [0.07, 2.12, 0.36], [side * 0.515, 1.385, -0.13]),
    block(WOOD_DARK, [0.025, 2.05, 0.06], [side * 0.47, 1.385, -0.12]),
    ...[0.75, 2.05].map((y) => block(STEEL, [0.03, 0.1, 0.02], [side * 0.515, y, 0.06])),
  ]);
  return mesh("Door", [
    ...sides,
    block(WOOD, [1.1, 0.08, 0.36], [0, 2.45, -0.13]),
    slab(WOOD_DARK, [1.22, 0.05, 0.14], [0, 2.51, 0.03]),
    slab(STEEL, [1.06, 0.05, 0.4], [0, 0.335, -0.11], 0.012),
  ]);
}

export function makeSteps() {
  // The slabs all start at the wall and the ground, and each lower one reaches further: 0.33 high
  // and 0.4 deep, then 0.22 and 0.64, then 0.11 and 0.88. The yellow edge rises 0.003 above its
  // step, or the two tops would coincide.
  const stairs = [0, 1, 2].flatMap((index) => {
    const [height, reach] = [0.33 - 0.11 * index, 0.4 + 0.24 * index];
    return [
      slab(STONE, [1.24, height, reach], [0, height / 2, reach / 2], 0.018),
      block("#C9B25A", [1.2, 0.018, 0.035], [0, height - 0.006, reach - 0.012]),
    ];
  });
  // Both posts start 0.03 below the top of their step, 0.3 in 0.33 and 0.08 in 0.11, so that no
  // gap shows at the foot.
  const rail = [
    rod(IRON, [0.56, 0.3, 0.34], [0.56, 1.08, 0.34], 0.018),
    rod(IRON, [0.56, 0.08, 0.84], [0.56, 0.82, 0.84], 0.018),
    rod(IRON, [0.56, 1.1, 0.02], [0.56, 1.08, 0.36], 0.02),
    rod(IRON, [0.56, 1.08, 0.34], [0.56, 0.8, 0.88], 0.02),
    rod(IRON, [0.56, 0.7, 0.34], [0.56, 0.44, 0.84], 0.012),
  ];
  return mesh("Steps", [...stairs, ...rail]);
}

/** Hinged at its origin, it reaches along x. */
export function makeScreen() {
  const [wide, high] = [0.92, 2];
  // The frame runs from x 0 to 0.92 instead of being centred, so that turning the joint about y
  // swings it around its edge. The rails are 0.002 thicker than the stiles, which keeps their
  // faces apart where they cross.
  const frame = [
    ...[0.035, wide - 0.035].map((x) => slab(WOOD, [0.07, high, 0.04], [x, high / 2, 0], 0.008)),
    ...[0.07, 0.86, high - 0.04].map((y, index) =>
      slab(WOOD, [wide, index === 0 ? 0.14 : 0.08, 0.042], [wide / 2, y, 0], 0.008),
    ),
    // A brace against sagging, and the handle.
    rod(WOOD_DARK, [0.08, 0.16, 0.012], [wide - 0.08, 0.82, 0.012], 0.014, 4),
    slab(STEEL, [0.025, 0.16, 0.05], [wide - 0.035, 1.05, 0.035], 0.006),
    slab(STEEL, [0.025, 0.16, 0.05], [wide - 0.035, 1.05, -0.035], 0.006),
  ];
  // A separate mesh, because its material differs from the frame's. Its sides end 0.01 inside the
  // stiles.
  const wire = mesh(
    "Screen_Mesh",
    [block("#2A2C3A", [wide - 0.12, high - 0.1, 0.004], [wide / 2, high / 2, 0])],
    "Mesh",
  );
  return joint("Screen", [0, 0, 0], mesh("", frame), wire);
}

export function makeLamp() {
  const neck = curve([
    [0, 0, 0.02],
    [0, 0.09, 0.08],
    [0, 0.13, 0.2],
    [0, 0.09, 0.32],
    [0, 0.01, 0.34],
  ]);
  const shade = new LatheGeometry(
    [
      [0.03, 0.05],
      [0.05, 0.04],
      [0.065, 0],
      [0.15, -0.07],
      [0.165, -0.1],
      [0.15, -0.1],
      [0.05, -0.01],
      [0.001, 0.01],
    ].map(([across = 0, up = 0]) => new Vector2(across, up)),
    18,
  ).translate(0, 0, 0.34);
  const bulb = coat("#FFE9B0", new SphereGeometry(0.052, 12, 8).translate(0, -0.085, 0.34));
  // Takes back the shift above, so that the sphere surrounds its own origin and the mesh's
  // position alone holds its place. Otherwise the offset would count twice and put the bulb at z
  // 0.68.
  bulb.translate(0, 0.085, -0.34);
  const light = mesh("Lamp_Bulb", [bulb]);
  light.position.set(0, -0.085, 0.34);
  return joint(
    "Lamp",
    [0, 0, 0],
    mesh("", [
      slab(STEEL_DARK, [0.13, 0.16, 0.04], [0, 0, 0.02], 0.01),
      coat(STEEL_DARK, new TubeGeometry(neck, 18, 0.018, 7)),
      coat("#4F8F86", shade),
    ]),
    light,
  );
}

/** Flat on top, where a cat has room. */
export function makeVent() {
  // The hood's outline from the side, with depth as negative x: the quarter turn about y makes x
  // -0.27 into z 0.27, and the extrusion into width, which the shift then centres.
  const side = new Shape(
    [
      [0, -0.34],
      [-0.1, -0.34],
      [-0.27, -0.2],
      [-0.27, 0.47],
      [0, 0.47],
    ].map(([x = 0, y = 0]) => new Vector2(x, y)),
  );
  const hood = new ExtrudeGeometry(side, { depth: 0.66, bevelEnabled: false })
    .rotateY(Math.PI / 2)
    .translate(-0.33, 0, 0);
  // A slat is tilted while it still lies at the origin, since rotateX turns about that and not
  // about the slat. The tilt lowers its front edge.
  const slats = [0, 1, 2, 3, 4].flatMap((index) => {
    const y = -0.1 + 0.095 * index;
    return [
      block("#2A2638", [0.5, 0.045, 0.012], [-0.02, y, 0.274]),
      coat(
        STEEL,
        slab(STEEL, [0.52, 0.02, 0.05], [0, 0, 0], 0.005)
          .rotateX(0.5)
          .translate(-0.02, y + 0.036, 0.283),
      ),
    ];
  });
  // The mouth is an empty joint, a named point 0.07 in front of the hood.
  return joint(
    "Vent",
    [0, 0, 0],
    mesh("", [
      coat(STEEL_DARK, hood),
      slab(STEEL, [0.78, 0.05, 0.29], [0, 0.495, 0.145], 0.01),
      ...slats,
      // The flue over the roof, beside the cat.
      rod(STEEL_DARK, [-0.22, 0.5, 0.12], [-0.22, 1.5, 0.12], 0.085, 12),
      ...[0.62, 1.02].map((y) => rod(STEEL, [-0.22, y, 0.12], [-0.22, y + 0.045, 0.12], 0.1, 12)),
      // Grease.
      block("#4A4250", [0.045, 0.2, 0.006], [-0.16, -0.26, 0.2]),
    ]),
    joint("Vent_Mouth", [-0.02, 0.1, 0.34]),
  );
}

export function makePipe() {
  // The bend starts at 0.3, above the lower end of the straight pipe at 0.28, so the overlap hides
  // the open end of the tube.
  const foot = curve([
    [0, 0.3, 0.07],
    [0, 0.14, 0.07],
    [0, 0.07, 0.11],
    [0, 0.05, 0.22],
  ]);
  return mesh("Pipe", [
    rod("#6F7FA0", [0, 0.28, 0.07], [0, 2.8, 0.07], 0.045, 10),
    coat("#6F7FA0", new TubeGeometry(foot, 10, 0.045, 10)),
    slab("#6F7FA0", [0.2, 0.16, 0.15], [0, 2.84, 0.08], 0.02),
    ...[0.45, 1.25, 2.15].flatMap((y) => [
      rod(STEEL_DARK, [0, y, 0.07], [0, y + 0.05, 0.07], 0.056, 10),
      block(STEEL_DARK, [0.17, 0.035, 0.03], [0, y + 0.025, 0.015]),
    ]),
  ]);
}

/** The board behind the neon, which stands a little before it. */
export function makeSign() {
  // The clips start at z 0.02, where the face ends, and reach 0.07; a thicker face would swallow
  // part of them.
  const clips = [-0.7, -0.35, 0.12, 0.48, 0.76].flatMap((x) =>
    [-0.31, 0.31].map((y) => rod("#B8B2CC", [x, y, 0.02], [x, y, 0.07], 0.012, 6)),
  );
  const board = mesh("", [
    slab("#5B4A7A", [1.75, 0.82, 0.1], [0, 0, -0.05], 0.03),
    slab(STEEL_DARK, [0.26, 0.16, 0.1], [0.6, -0.48, -0.08], 0.015),
    ...[-0.6, 0.6].map((x) => block(IRON, [0.06, 0.5, 0.06], [x, 0, -0.11])),
    ...clips,
  ]);
  // Enamel, which doesn't weather.
  const face = mesh("", [slab("#241A3C", [1.67, 0.74, 0.03], [0, 0, 0.005], 0.012)], "Glass");
  return joint("Sign", [0, 0, 0], board, face);
}
