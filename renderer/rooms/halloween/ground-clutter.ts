/*
 * Lays out the props that stay where they are: single ones on the first free of their listed
 * spots, scattered ones by hash, and a row of graves far back. `canStrew` decides about the first
 * two kinds, while graves are placed without asking it. All hang in one group, which `settleProps`
 * takes last and from which the disposer comes.
 */
import { Group, type Scene } from "three";
import { canStrew, STREW_FIELD } from "./clearings";
import type { InkKit } from "./ink-kit";
import {
  addBranch,
  addFairyRing,
  addFallenLantern,
  addGourds,
  addGrave,
  addLeaves,
  addRake,
  addSlats,
  addStones,
  addToadstools,
  createPropKit,
  type PropKit,
  settleProps,
  spotAt,
} from "./props";
import { unitHash } from "./unit-hash";

type Spot = readonly [x: number, z: number];
type AddProp = (kit: PropKit, spot: Group, seed: number) => void;

type SingleProp = Readonly<{
  add: AddProp;
  /** The first that is free. */
  spots: readonly Spot[];
  /**
   * Passed to `canStrew` with every spot, so it also decides which of them gets chosen.
   */
  margin: number;
  /**
   * Feeds the prop itself and, where no yaw is given, its turn as well.
   */
  seed?: number;
  yaw?: number;
}>;

const SINGLE_PROPS: readonly SingleProp[] = [
  {
    add: addFairyRing,
    spots: [
      [-1.6, -4.4],
      [-2.6, -5.2],
      [3.8, -5.6],
    ],
    margin: 0.7,
    yaw: 0,
  },
  {
    add: addRake,
    spots: [
      [-2.4, 2.3],
      [-3.4, 2.7],
      [2, 2.9],
    ],
    margin: 0.3,
    yaw: 0.35,
  },
  {
    add: addFallenLantern,
    spots: [
      [2.3, 2.5],
      [1.6, 3.2],
      [-6.2, 2.4],
    ],
    margin: 0.2,
    yaw: -0.6,
  },
  {
    add: addSlats,
    spots: [
      [-4.4, -3.4],
      [-6.2, -2.8],
    ],
    margin: 0.3,
    seed: 60,
  },
  {
    add: addSlats,
    spots: [
      [6.2, -3.2],
      [5.6, 2.6],
    ],
    margin: 0.3,
    seed: 69,
  },
  {
    add: addBranch,
    spots: [
      [-3.6, 3],
      [-5.6, 1.7],
    ],
    margin: 0.4,
    seed: 80,
  },
  {
    add: addBranch,
    spots: [
      [3.4, -4.4],
      [4.6, -3],
    ],
    margin: 0.4,
    seed: 93,
  },
  {
    add: addBranch,
    spots: [
      [-6.8, -1],
      [-7.4, 0.4],
    ],
    margin: 0.4,
    seed: 106,
  },
];

const STREWN: readonly Readonly<{
  add: AddProp;
  count: number;
  seed: number;
  margin: number;
  /** Lies as its own numbers say. */
  isStraight?: boolean;
}>[] = [
  { add: addStones, count: 34, seed: 100, margin: 0.1 },
  {
    add: (kit, spot, seed) => addLeaves(kit, spot, seed),
    count: 12,
    seed: 400,
    margin: 0.2,
    isStraight: true,
  },
  { add: addToadstools, count: 10, seed: 700, margin: 0.1 },
  { add: addGourds, count: 6, seed: 1000, margin: 0.25 },
];

/**
 * The graves' z runs from -24 back to -38, and `across` is half the row's width.
 */
const GRAVES = { count: 8, across: 16, from: 24, deep: 14 };

/** What lies about on the meadow and never moves. */
export function createGroundClutter(scene: Scene, ink: InkKit): { dispose(): void } {
  const group = new Group();
  const kit = createPropKit(ink);
  for (const { add, spots, margin, seed = 0, yaw } of SINGLE_PROPS) {
    const spot = freeSpot(spots, margin);
    // Without a free spot the prop is left out. `??` lets a yaw of 0 count as given, so the fairy
    // ring isn't turned by a hash.
    if (spot) add(kit, spotAt(group, ...spot, yaw ?? unitHash(seed) * Math.PI), seed);
  }
  for (const { add, count, seed, margin, isStraight } of STREWN) {
    for (const [index, [x, z]] of strewnSpots(count, seed).entries()) {
      if (!canStrew(x, z, margin)) continue;
      // Counts skipped places too, so blocking one spot doesn't change the props after it. The
      // third stone gets 100 + 17 * 2 = 134 either way.
      const own = seed + 17 * index;
      add(kit, spotAt(group, x, z, isStraight ? 0 : unitHash(own) * Math.PI), own);
    }
  }
  for (let index = 0; index < GRAVES.count; index++) {
    const { count, across, from, deep } = GRAVES;
    // Runs evenly from -16 to 16, about 4.6 apart, and then shifts each by up to 0.75, too little
    // for neighbours to swap places. The count has to stay above 1, or this divides by zero.
    const x = (index / (count - 1) - 0.5) * 2 * across + 1.5 * (unitHash(index + 500) - 0.5);
    addGrave(kit, spotAt(group, x, -from - deep * unitHash(index + 520)), 540 + 7 * index);
  }
  return settleProps(scene, ink, group);
}

/**
 * The order of the spots is the order of preference.
 */
export function freeSpot(spots: readonly Spot[], margin: number): Spot | undefined {
  return spots.find(([x, z]) => canStrew(x, z, margin));
}

/** More of them toward the front. */
export function strewnSpots(count: number, seed: number): Spot[] {
  const { across, back, front } = STREW_FIELD;
  // The square root does the crowding: only hashes below a quarter land in the back half. Both
  // exports take the unfiltered field, so callers have to ask `canStrew` themselves.
  return Array.from({ length: count }, (_, index) => [
    (unitHash(seed + 3 * index) - 0.5) * 2 * across,
    back + Math.sqrt(unitHash(seed + 3 * index + 1)) * (front - back),
  ]);
}
