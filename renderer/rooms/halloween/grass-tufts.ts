/*
 * Builds the meadow's plants once: scattered tufts, each a star plant or a bunch of blades with or
 * without reeds, and wild grass on top. Places, sizes and kinds come from hashing an index, not
 * from a random source. Everything hangs under one group that goes to `settleProps` at the end, so
 * parts have to be added before that.
 */
import { Group, type Scene } from "three";
import { isClear } from "./clearings";
import { joint } from "./costumes/costume-kit";
import type { InkKit } from "./ink-kit";
import { settleProps, spotAt } from "./props";
import { unitHash } from "./unit-hash";
import { growWildGrass } from "./wild-grass";

const FIELD = { across: 8.5, back: -5.5, front: 4 };
const TUFTS = 46;

/** Grows between the places, too, but never on one. */
export function createGrassTufts(scene: Scene, ink: InkKit): { dispose(): void } {
  const group = new Group();
  const paints = mixPaints(ink);
  for (const { x, z, index } of tuftSpots()) {
    const spot = spotAt(group, x, z, unitHash(index + 40) * Math.PI, 0.01);
    const size = 0.7 + 0.6 * unitHash(index + 70);
    // Below 0.15 it is a star plant alone, up to 0.5 only blades, and above that blades with reeds
    // among them.
    const kind = unitHash(index + 90);
    if (kind < 0.15) {
      addStarPlant(ink, paints, spot, size);
      continue;
    }
    addBlades(ink, paints, spot, size, index);
    if (kind > 0.5) addReeds(ink, paints, spot, size, index);
  }
  const wild = joint(group, [0, 0, 0]);
  for (const [shade, blades] of growWildGrass().entries()) {
    ink.part(wild, blades, paints.blades[shade === 0 ? 0 : 1], {}, false);
  }
  return settleProps(scene, ink, group);
}

export function tuftSpots(): { x: number; z: number; index: number }[] {
  const { across, back, front } = FIELD;
  // The index is fixed before the filter, so a tuft keeps its look when a neighbour is dropped,
  // and fewer than 46 may remain. The root crowds them toward the front: a hash of 0.25 becomes
  // 0.5, which puts z at -0.75 instead of -3.125.
  return Array.from({ length: TUFTS }, (_, index) => ({
    x: (unitHash(3 * index + 1) - 0.5) * 2 * across,
    z: back + Math.sqrt(unitHash(3 * index + 2)) * (front - back),
    index,
  })).filter(({ x, z }) => isClear(x, z, 0.1));
}

function mixPaints({ paint }: InkKit) {
  return {
    blades: [paint("#2E5E57"), paint("#467E6E")] as const,
    seeds: paint("#B8A878", 0, "fur"),
    star: paint("#2C5246", 0.25, "skin"),
  };
}

type Paints = ReturnType<typeof mixPaints>;

function addStarPlant({ part, pieces }: InkKit, { star }: Paints, spot: Group, size: number): void {
  for (let leaf = 0; leaf < 5; leaf++) {
    const angle = (2 * Math.PI * leaf) / 5;
    part(spot, pieces.cone, star, {
      at: [0, 0.01, 0],
      size: [0.05 * size, 0.2 * size, 0.012 * size],
      turn: [1.1 * Math.cos(angle), angle, 1.1 * Math.sin(angle)],
    });
  }
}

function addBlades(
  { part, pieces }: InkKit,
  { blades }: Paints,
  spot: Group,
  size: number,
  index: number,
): void {
  for (let blade = 0; blade < 7; blade++) {
    // Fans out from -0.78 to 0.78 with the middle blade upright. A positive lean tips toward
    // negative x, and the foot is shifted to that same side, so the blades spread from the ground
    // up.
    const lean = 0.26 * (blade - 3);
    const isEven = blade % 2 === 0;
    part(
      spot,
      pieces.cone,
      blades[(blade + index) % 2 === 0 ? 0 : 1],
      {
        at: [-0.08 * size * lean, 0, isEven ? 0.01 : -0.01],
        size: [0.032 * size, (0.18 + 0.07 * ((blade + index) % 3)) * size, 0.03 * size],
        turn: [isEven ? 0.1 : -0.1, 0, lean],
      },
      false,
    );
  }
}

function addReeds(
  { part, pieces }: InkKit,
  { seeds }: Paints,
  spot: Group,
  size: number,
  index: number,
): void {
  for (let reed = 0; reed < 3; reed++) {
    const lean = 0.22 * (reed - 1) + 0.1 * (unitHash(5 * index + reed) - 0.5);
    const length = (0.34 + 0.12 * unitHash(7 * index + reed)) * size;
    part(spot, pieces.tube, seeds, { size: [0.004, length, 0.004], turn: [0, 0, lean] }, false);
    // The head sits on the tip of its stalk: a tube of this length, turned by `lean` about its
    // foot, ends exactly there. Length or lean can't be changed for one without the other.
    part(spot, pieces.pebble, seeds, {
      at: [-Math.sin(lean) * length, Math.cos(lean) * length, 0],
      size: [0.013 * size, 0.042 * size, 0.013 * size],
      turn: [0, 0, lean + 0.35],
    });
  }
}
