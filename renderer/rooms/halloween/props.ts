/*
 * Builds small props for the ground out of ink parts, from stones and leaf heaps to graves. One
 * kit holds the shared paints and shapes; each prop hangs its parts on a spot that stands at the
 * height of the ground, and most take their variety from hashes of a seed. When a group is full,
 * it is settled into few meshes and added to the scene, so parts have to be added before that.
 */
import {
  type BufferGeometry,
  type Group,
  type Mesh,
  type Object3D,
  type Scene,
  Shape,
  ShapeGeometry,
} from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { joint } from "./costumes/costume-kit";
import { pumpkinGeometry } from "./costumes/pumpkin-shapes";
import type { InkKit } from "./ink-kit";
import type { InkPaint } from "./ink-paint";
import { groundHeight } from "./places";
import { pickFrom, unitHash } from "./unit-hash";

/**
 * The type of `paints` comes from `mixPaints`, so a new paint is added only there.
 */
export type PropKit = Readonly<{
  ink: InkKit;
  paints: ReturnType<typeof mixPaints>;
  leaf: BufferGeometry;
  gourd: BufferGeometry;
}>;

/**
 * To be called once for many props: the leaf and the gourd are built here and then shared by all
 * that use them.
 */
export function createPropKit(ink: InkKit): PropKit {
  return { ink, paints: mixPaints(ink), leaf: leafGeometry(), gourd: pumpkinGeometry(8, 0.74, [16, 10]) };
}

/** One of each, so that all parts of one paint become one mesh. */
function mixPaints({ paint }: InkKit) {
  return {
    stones: ["#9298AE", "#80869C", "#A6A6B2"].map((colour) => paint(colour, 0, "stone")),
    leaves: ["#B4552C", "#C98A34", "#8E3A2E", "#7A5A3A", "#A8642C"].map((colour) =>
      paint(colour, 0, "paper"),
    ),
    gourds: ["#E07A24", "#E8D6A4", "#C9A23A", "#6E8A3E"].map((colour) => paint(colour, 0, "rind")),
    caps: {
      red: paint("#B8302A", 0, "skin"),
      brown: paint("#8A5A3A", 0, "skin"),
      pale: paint("#D8D0BC", 0, "skin"),
      glow: paint("#9FE8D8", 0.5, "skin"),
    },
    wood: paint("#4A3A34", 0, "wood"),
    plank: paint("#7E6656", 0, "wood"),
    stalk: paint("#4E6A30", 0, "wood"),
    metal: paint("#3A3842"),
    stem: paint("#D8CCB4", 0, "skin"),
    spot: paint("#F2EADA"),
    grave: paint("#34426C", 0, "stone"),
    paper: paint("#F2A25A", 0.4, "paper"),
  };
}

/** On the ground there, turned by `yaw`. */
export function spotAt(group: Object3D, x: number, z: number, yaw = 0, sunk = 0): Group {
  // The height is read at the middle only, so a wide prop on the slope of the bank does not bend
  // with it. `sunk` lowers it from there.
  return joint(group, [x, groundHeight(x, z) - sunk, z], [0, yaw, 0]);
}

/** Makes few meshes of everything in the group, wherever it stands, and adds it to the scene. */
export function settleProps(scene: Scene, ink: InkKit, group: Group): { dispose(): void } {
  // Copied, because attaching the parts below changes the group's children.
  const spots = [...group.children];
  // `attach` keeps a part where it stands in the world while it moves from its spot to the group
  // itself.
  for (const part of partsUnder(group)) group.attach(part);
  // The spots are empty by now. A mesh placed straight in the group would be taken out here too,
  // so parts must hang under a spot.
  group.remove(...spots);
  ink.settle(group);
  scene.add(group);
  return {
    dispose() {
      scene.remove(group);
      ink.release(group);
    },
  };
}

/** Their ink lines hang on them, and go with them. */
function partsUnder(group: Object3D): Mesh[] {
  return group.children.flatMap((child) => (isMesh(child) ? [child] : partsUnder(child)));
}

/** Flat on the ground, with its tip toward -z. */
function leafGeometry(): BufferGeometry {
  // 1 long from the stalk at the origin, with a notch in the tip that goes back to 0.86. The size
  // given to a leaf is therefore its length.
  const leaf = new Shape()
    .moveTo(0, 0)
    .quadraticCurveTo(0.55, 0.3, 0.12, 1)
    .lineTo(0, 0.86)
    .lineTo(-0.12, 1)
    .quadraticCurveTo(-0.55, 0.3, 0, 0) as Shape;
  return new ShapeGeometry(leaf, 4).rotateX(-Math.PI / 2);
}

export function addStones({ ink, paints }: PropKit, spot: Group, seed: number): void {
  // Each `place` is a draw of its own, and using one twice ties two properties together. Seeds
  // that lie close share draws: seed 5 at place 2 is seed 6 at place 1.
  const h = (place: number) => unitHash(seed + place);
  const { pebble } = ink.pieces;
  // Squaring favours small stones: a draw of 0.5 gives 0.06 + 0.12 * 0.25 = 0.09, not the 0.12
  // halfway between the ends.
  const size = 0.06 + 0.12 * h(1) ** 2;
  ink.part(spot, pebble, pickFrom(paints.stones, h(2)), {
    at: [0, 0.2 * size, 0],
    size: [size, 0.55 * size, 0.8 * size],
    turn: [0, 0, 0.2 * (h(3) - 0.5)],
  });
  // Three crumbs around the stone. Their draws start at 4, 8 and 12, so that the three do not run
  // into each other's.
  for (let index = 0; index < 3; index++) {
    const angle = 2 * Math.PI * h(4 + index);
    const small = 0.015 + 0.02 * h(8 + index);
    ink.part(spot, pebble, pickFrom(paints.stones, h(12 + index)), {
      at: [1.6 * size * Math.cos(angle), 0.25 * small, 1.4 * size * Math.sin(angle)],
      size: [small, 0.6 * small, 0.85 * small],
    });
  }
}

const HEAP_RADIUS = 0.28;

/** Highest in its middle. */
export function addLeaves(
  { ink, paints, leaf }: PropKit,
  spot: Group,
  seed: number,
  count = 12,
  [x, z]: readonly [number, number] = [0, 0],
): void {
  const h = (place: number) => unitHash(seed + place);
  for (let index = 0; index < count; index++) {
    const angle = 2 * Math.PI * h(3 * index);
    // The square root spreads the leaves evenly over the disc; without it they would crowd in the
    // middle.
    const radius = HEAP_RADIUS * Math.sqrt(h(3 * index + 1));
    // Early leaves and those near the middle lie higher. Of twelve, the first would be at 0.01 +
    // 0.012 * 12 = 0.154 in the very middle, and at 0.01 on the rim.
    const height = 0.01 + 0.012 * (count - index) * (1 - radius / HEAP_RADIUS);
    ink.part(
      spot,
      leaf,
      pickFrom(paints.leaves, h(5 * index)),
      {
        at: [x + radius * Math.cos(angle), height, z + radius * Math.sin(angle)],
        size: 0.06 + 0.04 * h(3 * index + 2),
        turn: [0.45 + 0.6 * h(7 * index), 0.6 * (h(13 * index) - 0.5), 0.3 * (h(11 * index) - 0.5)],
      },
      false,
    );
  }
}

export function addToadstools({ ink, paints }: PropKit, spot: Group, seed: number): void {
  const h = (place: number) => unitHash(seed + place);
  const { ball, pebble, tube } = ink.pieces;
  const { caps } = paints;
  const kind = h(1);
  // One draw decides the kind for the whole clump: 0.3 is red, 0.5 brown, 0.7 pale and 0.9
  // glowing.
  const cap = kind < 0.4 ? caps.red : kind < 0.65 ? caps.brown : kind < 0.85 ? caps.pale : caps.glow;
  // Compares the paint objects themselves, which works because the kit holds one of each.
  const isRed = cap === caps.red;
  // A draw of 0.5 gives 2 + 1 = 3 toadstools.
  const count = 2 + Math.floor(3 * h(2));
  for (let index = 0; index < count; index++) {
    const angle = 2 * Math.PI * h(4 * index + 3);
    const away = index === 0 ? 0 : 0.05 + 0.06 * h(4 * index + 4);
    // The first stands in the middle and is the tallest, at 0.11 against 0.05 to 0.1 for the
    // others. Red ones are a fifth taller, so their first reaches 0.132.
    const height = (index === 0 ? 0.11 : 0.05 + 0.05 * h(4 * index + 5)) * (isRed ? 1.2 : 1);
    const radius = height * (isRed ? 0.55 : 0.45);
    const lean = 0.25 * (h(4 * index + 6) - 0.5);
    const [x, z] = [away * Math.cos(angle), away * Math.sin(angle)];
    const turn = [lean, 0, -lean] as const;
    ink.part(spot, tube, paints.stem, {
      at: [x, 0, z],
      size: [0.22 * radius, height, 0.22 * radius],
      turn,
    });
    // Where the leaning stem ends: turning it by `lean` about x and by -`lean` about z moves its
    // top by about `lean` * `height` along both. The angle is at most 0.125, so the sine can be
    // left out.
    const top = [x + lean * height, height, z + lean * height] as const;
    ink.part(spot, pebble, cap, { at: top, size: [radius, 0.5 * radius, radius], turn });
    // Only red caps get dots, four of them a quarter turn apart.
    for (let dot = 0; isRed && dot < 4; dot++) {
      const around = angle + (dot * Math.PI) / 2;
      const [across, deep] = [0.55 * radius * Math.cos(around), 0.55 * radius * Math.sin(around)];
      const at = [top[0] + across, top[1] + 0.36 * radius, top[2] + deep] as const;
      ink.part(spot, ball, paints.spot, { at, size: 0.14 * radius }, false);
    }
  }
}

export function addGourds(kit: PropKit, spot: Group, seed: number): void {
  const { ink, paints, gourd } = kit;
  const h = (place: number) => unitHash(seed + place);
  const count = 2 + Math.floor(3 * h(1));
  for (let index = 0; index < count; index++) {
    // Even steps around the circle, all turned by the same draw, so that the outer gourds keep
    // apart. The first one stands in the middle.
    const angle = (2 * Math.PI * index) / count + h(2);
    const away = index === 0 ? 0 : 0.17;
    const radius = 0.08 + 0.08 * h(3 * index + 3);
    const [x, z] = [away * Math.cos(angle), away * Math.sin(angle)];
    ink.part(spot, gourd, pickFrom(paints.gourds, h(7 * index)), {
      at: [x, 0.7 * radius, z],
      size: [radius, radius, 0.95 * radius],
      turn: [0.15 * (h(index) - 0.5), angle, 0.2 * (h(index + 5) - 0.5)],
    });
    ink.part(spot, ink.pieces.tube, paints.stalk, {
      at: [x, 1.35 * radius, z],
      size: [0.012, 0.05 + 0.03 * h(index), 0.012],
      turn: [0, 0, 0.5 * (h(2 * index) - 0.5)],
    });
  }
  // The gourds use places up to 21 at most, so a seed 40 further on gives the leaves draws of
  // their own. Six leaves make a lower heap, beside the gourds.
  addLeaves(kit, spot, seed + 40, 6, [0.2, 0.12]);
}

/**
 * Takes no seed, so the ring is the same wherever it stands.
 */
export function addFairyRing({ ink, paints }: PropKit, spot: Group): void {
  const { pebble, tube } = ink.pieces;
  for (let index = 0; index < 13; index++) {
    const angle = (2 * Math.PI * index) / 13;
    // The sine makes the ring uneven, between 0.57 and 0.67 from its middle.
    const radius = 0.62 + 0.05 * Math.sin(2.7 * index);
    const height = 0.05 + 0.03 * unitHash(index + 300);
    const [x, z] = [radius * Math.cos(angle), radius * Math.sin(angle)];
    ink.part(spot, tube, paints.stem, { at: [x, 0, z], size: [0.008, height, 0.008] });
    // Numbers 1, 5 and 9 glow, three of the thirteen.
    const cap = index % 4 === 1 ? paints.caps.glow : paints.caps.pale;
    ink.part(spot, pebble, cap, { at: [x, height, z], size: [0.03, 0.016, 0.03] });
  }
}

export function addRake({ ink, paints }: PropKit, spot: Group): void {
  const { cone, tube } = ink.pieces;
  // The handle lies along +x from the spot to 1.3, where the head and its tines are placed.
  // Changing its length means moving those too.
  ink.part(spot, tube, paints.plank, {
    at: [0, 0.025, 0],
    size: [0.018, 1.3, 0.018],
    turn: [0, 0, -Math.PI / 2],
  });
  // Turned to lie along z, from -0.17 to 0.17, square to the handle.
  ink.part(spot, tube, paints.metal, {
    at: [1.3, 0.03, -0.17],
    size: [0.016, 0.34, 0.016],
    turn: [Math.PI / 2, 0, 0],
  });
  for (let tine = 0; tine < 7; tine++) {
    // Seven tines from -0.15 to 0.15, just within the ends of the head.
    const at = [1.3, 0.03, -0.15 + 0.05 * tine] as const;
    ink.part(spot, cone, paints.metal, { at, size: [0.007, 0.07, 0.007], turn: [0, 0, -0.5] }, false);
  }
}

export function addFallenLantern(kit: PropKit, spot: Group): void {
  const { ink, paints } = kit;
  const turn = [0, 0, Math.PI / 2 - 0.15] as const;
  ink.part(spot, ink.pieces.ball, paints.paper, { at: [0, 0.13, 0], size: [0.15, 0.17, 0.15], turn });
  for (const side of [-1, 1]) {
    // The two end caps follow the tilt of the lantern: 0.024 down over 0.16 across is a slope of
    // 0.15, the same as in `turn`. If one changes, so must the other.
    const at = [0.16 * side, 0.13 - 0.024 * side, 0] as const;
    ink.part(spot, ink.pieces.tube, paints.metal, { at, size: [0.075, 0.025, 0.075], turn });
  }
  addLeaves(kit, spot, 900, 5, [-0.15, 0.1]);
}

export function addSlats({ ink, paints }: PropKit, spot: Group, seed: number): void {
  const { cone, tube } = ink.pieces;
  for (let index = 0; index < 3; index++) {
    const length = 0.55 + 0.2 * unitHash(seed + index);
    // Each slat is turned about 0.7 further than the last, so they lie across each other.
    const heading = 0.7 * index + 0.3 * unitHash(seed + index + 3);
    const aside = 0.12 * (index - 1);
    // Each lies 0.017 higher than the one before, a little more than the 0.016 given as thickness,
    // so crossing slats do not cut into each other.
    const slat = joint(spot, [aside, 0.012 + 0.017 * index, 0.5 * aside], [0, heading, 0]);
    addLying(ink, slat, tube, paints.plank, [0.016, length, 0.05], 0);
    // The pointed end begins where the slat stops, at `length`.
    addLying(ink, slat, cone, paints.plank, [0.016, 0.09, 0.05], length);
  }
}

/** Along x, from that far on. */
function addLying(
  { part }: InkKit,
  parent: Group,
  piece: BufferGeometry,
  paint: InkPaint,
  size: readonly [number, number, number],
  from: number,
): void {
  // The turn lays the piece's y axis along x, so the second number of `size` is the length and the
  // first the thickness upward.
  part(parent, piece, paint, { at: [from, 0, 0], size, turn: [0, 0, -Math.PI / 2] });
}

/**
 * How much each segment turns from the one before. They add up, so the headings are 0, 0.35, 0.1
 * and 0.4.
 */
const BENDS = [0, 0.35, -0.25, 0.3];

export function addBranch({ ink, paints }: PropKit, spot: Group): void {
  const { cone, tube } = ink.pieces;
  // The end of the branch so far. Each segment starts here and then moves it on, so the steps in
  // the loop have to keep their order.
  let [x, z, heading, height] = [0, 0, 0, 0.03];
  for (const [index, bend] of BENDS.entries()) {
    heading += bend;
    const length = 0.38 - 0.05 * index;
    const thick = 0.035 - 0.006 * index;
    const segment = joint(spot, [x, height, z], [0, heading, 0]);
    // Lies along x but rises by 0.06, which is the slope used to raise `height` below.
    const turn = [0, 0, -Math.PI / 2 + 0.06] as const;
    ink.part(segment, tube, paints.wood, { size: [thick, length, thick], turn });
    x += length * Math.cos(heading);
    // Minus, because a positive turn about y swings +x toward -z.
    z -= length * Math.sin(heading);
    height += 0.06 * length;
    // A twig at the end of each segment, leaning to one side and then the other. It hangs on the
    // spot rather than on the segment, so it needs the heading itself.
    ink.part(spot, cone, paints.wood, {
      at: [x, height, z],
      size: [0.5 * thick, 0.18 - 0.02 * index, 0.5 * thick],
      turn: [index % 2 === 0 ? 0.5 : -0.5, heading, -0.9],
    });
  }
}

/** Far behind, where only its outline shows. */
export function addGrave({ ink, paints }: PropKit, spot: Group, seed: number): void {
  const h = (place: number) => unitHash(seed + place);
  const { ball, tube } = ink.pieces;
  const { grave } = paints;
  // All parts hang on this one joint, so the whole grave leans as one piece.
  const leaning = joint(spot, [0, 0, 0], [0.15 * (h(2) - 0.5), 0.3 * (h(0) - 0.5), 0.2 * (h(1) - 0.5)]);
  const height = 0.45 + 0.35 * h(3);
  // A draw below 0.7 makes a slab with a rounded top, anything else a cross.
  if (h(4) < 0.7) {
    // Starts 0.05 below the ground, so that no gap opens under a leaning stone.
    ink.part(leaning, tube, grave, { at: [0, -0.05, 0], size: [0.22, height, 0.06] });
    // Its middle sits on the slab's upper edge with the same width and depth, so only the upper
    // half shows as a round top.
    ink.part(leaning, ball, grave, { at: [0, height - 0.05, 0], size: [0.22, 0.16, 0.06] });
    return;
  }
  ink.part(leaning, tube, grave, { at: [0, -0.05, 0], size: [0.05, height + 0.2, 0.05] });
  // Starts at -0.18 and is 0.36 long, which centres the bar on the post.
  ink.part(leaning, tube, grave, {
    at: [-0.18, 0.75 * height, 0],
    size: [0.045, 0.36, 0.045],
    turn: [0, 0, -Math.PI / 2],
  });
}
