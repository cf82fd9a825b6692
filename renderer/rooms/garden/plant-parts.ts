import { MathUtils, Vector3 } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { Spring } from "@/renderer/rooms/engine/spring";
import type { Species } from "./species";

/** A shoot is laid out as this many pieces between points. */
export const SHOOT_PIECES = 10;

/** Spaces things around a stem so that none covers another. */
export const GOLDEN_ANGLE = Math.PI * (3 - Math.sqrt(5));

/** Which growth a plant has its parts at is settled when it is made. Angles in radians. */
export type Shoot = {
  /** Without one it rises from the ground. */
  parent?: Shoot;
  /** Where along the parent it springs. */
  at: number;
  foot: Vector3;
  heading: number;
  /** From upright at its base, and how much it bends until its tip. */
  lean: number;
  arc: number;
  /** Of the species' height. */
  share: number;
  radius: number;
  born: number;
  isWinding: boolean;
  length: Spring;
  points: readonly Vector3[];
  tangents: readonly Vector3[];
};

export type Bloom = {
  shoot: Shoot;
  at: number;
  azimuth: number;
  scale: number;
  born: number;
  opens: number;
  /** One that a reaction has brought is there at once. */
  isReaction: boolean;
  spin: number;
  size: Spring;
  openness: Spring;
};

export type Leaf = {
  /** Without one it rises from the ground. */
  shoot?: Shoot;
  at: number;
  azimuth: number;
  angle: number;
  scale: number;
  born: number;
  /** What carries several leaflets. */
  stalk?: Shoot;
  unfurl: Spring;
  phase: number;
};

export type PlantParts = {
  heading: number;
  main: Shoot;
  shoots: Shoot[];
  blooms: Bloom[];
  leaves: Leaf[];
  /** Keeps plants from swaying in step. */
  phase: number;
};

export type SpringOf = (name: keyof typeof PLANT_SPRINGS, value?: number) => Spring;

/** Durations in seconds. */
export const PLANT_SPRINGS = {
  grow: { duration: 1.6, bounce: 0.16 },
  pop: { duration: 0.9, bounce: 0.35 },
  flush: { duration: 1.4, bounce: 0.4 },
  light: { duration: 1.1, bounce: 0 },
  voice: { duration: 0.28, bounce: 0.25 },
  presence: { duration: 1.8, bounce: 0.1 },
  move: { duration: 2.2, bounce: 0 },
} as const;

/** What a plant is made of: the same for a key at every opening. */
export function createPlantParts(species: Species, key: string, springOf: SpringOf): PlantParts {
  const random = seededRandom(plantSeed(key));
  const heading = 2 * Math.PI * random();
  const isVine = species.habit === "vine";
  const main = createShoot(springOf, {
    heading,
    lean: isVine ? 0 : 0.03 + 0.04 * random(),
    share: 1,
    radius: species.stem,
    isWinding: isVine,
  });
  const parts: PlantParts = { heading, main, shoots: [main], blooms: [], leaves: [], phase: 0 };
  const needs: Needs = { species, parts, random, springOf };
  if (species.habit === "single") addSideHead(needs);
  else if (species.habit === "clump") addClump(needs);
  else addFlowersAlong(needs);
  addLeaves(needs);
  parts.phase = 20 * random();
  return parts;
}

export function createShoot(
  springOf: SpringOf,
  shoot: Pick<Shoot, "heading" | "lean" | "share" | "radius"> & Partial<Shoot>,
): Shoot {
  const points = () => Array.from({ length: SHOOT_PIECES + 1 }, () => new Vector3());
  return {
    at: 0,
    foot: new Vector3(),
    arc: 0,
    born: 0,
    isWinding: false,
    length: springOf("grow"),
    points: points(),
    tangents: points(),
    ...shoot,
  };
}

type Needs = Readonly<{ species: Species; parts: PlantParts; random: () => number; springOf: SpringOf }>;

/** Kept as a double: a long key goes far beyond whole numbers, and still has a seed of its own. */
function plantSeed(key: string): number {
  let seed = 7;
  for (const character of key) seed = seed * 31 + character.charCodeAt(0);
  return seed;
}

/** One great head, and a smaller one that comes late. */
function addSideHead(needs: Needs): void {
  const { species, parts, springOf } = needs;
  addBloom(needs, { shoot: parts.main, opens: 0.42 });
  const side = createShoot(springOf, {
    parent: parts.main,
    at: 0.58,
    heading: parts.heading + 0.8 * Math.PI,
    lean: 0.75,
    arc: -0.65,
    share: 0.3,
    radius: 0.6 * species.stem,
    born: 0.68,
  });
  parts.shoots.push(side);
  addBloom(needs, { shoot: side, scale: 0.62, born: 0.7, opens: 0.9 });
}

/** A flower on each of many shoots from the ground. */
function addClump(needs: Needs): void {
  const { species, parts, random, springOf } = needs;
  addBloom(needs, { shoot: parts.main, opens: 0.42 });
  for (let head = 1; head < species.heads; head++) {
    const born = 0.12 + (0.72 * (head - 1)) / Math.max(1, species.heads - 2);
    const heading = parts.heading + head * GOLDEN_ANGLE;
    const lean = 0.2 + 0.22 * random();
    const shoot = createShoot(springOf, {
      foot: new Vector3(0.05 * Math.sin(heading), 0, 0.05 * Math.cos(heading)),
      heading,
      lean,
      arc: -0.55 * lean,
      share: 0.7 + 0.25 * random(),
      radius: 0.9 * species.stem,
      born,
    });
    parts.shoots.push(shoot);
    const scale = 0.82 + 0.18 * random();
    addBloom(needs, { shoot, scale, born: born + 0.02, opens: Math.min(0.98, born + 0.26) });
  }
}

/** Flowers up the main shoot. The lowest come and open first. */
function addFlowersAlong(needs: Needs): void {
  const { species, parts, random } = needs;
  const from = species.flowering ?? 0.5;
  for (let head = 0; head < species.heads; head++) {
    const way = head / Math.max(1, species.heads - 1);
    const azimuth =
      species.name === "lupin"
        ? head * 1.5 * GOLDEN_ANGLE
        : (head % 2 === 0 ? -1 : 1) * (0.35 + 0.9 * random());
    addBloom(needs, {
      shoot: parts.main,
      at: from + (0.97 - from) * way,
      azimuth,
      scale: species.habit === "vine" ? 1 : 1 - 0.35 * way,
      born: 0.02 + 0.55 * way,
      opens: Math.min(0.99, 0.3 + 0.62 * way),
    });
  }
}

function addBloom(
  { parts, random, springOf }: Needs,
  bloom: Pick<Bloom, "shoot" | "opens"> & Partial<Bloom>,
): void {
  parts.blooms.push({
    at: 1,
    azimuth: 0,
    scale: 1,
    born: 0,
    isReaction: false,
    spin: 2 * Math.PI * random(),
    size: springOf("grow"),
    openness: springOf("grow"),
    ...bloom,
  });
}

function addLeaves(needs: Needs): void {
  const { species, parts, random } = needs;
  const { count, basal } = species.leaf;
  const carriers = parts.shoots.filter(({ parent, radius }) => !parent && radius >= 0.85 * species.stem);
  for (let index = 0; index < count; index++) {
    // The first three are there from the start.
    const born = (0.7 * Math.max(0, index - 2)) / Math.max(1, count - 2);
    const azimuth = parts.heading + index * GOLDEN_ANGLE;
    const scale = 0.75 + 0.3 * random();
    const leaf = basal
      ? basalLeaf(needs, { azimuth, scale: index < 3 ? 0.85 * scale : scale, born })
      : shootLeaf(needs, carriers, index, { azimuth, scale, born });
    parts.leaves.push(leaf);
  }
}

type LeafStart = Pick<Leaf, "azimuth" | "scale" | "born">;

function basalLeaf({ species, parts, random, springOf }: Needs, start: LeafStart): Leaf {
  let stalk: Shoot | undefined;
  if (species.leaf.leaflets > 1) {
    const share = 0.17 + 0.05 * random();
    const { azimuth: heading, born } = start;
    stalk = createShoot(springOf, { heading, lean: 0.62, arc: -0.25, share, radius: 0.012, born });
    parts.shoots.push(stalk);
  }
  const angle = 0.38 + 0.25 * random();
  return { ...start, at: 0, angle, stalk, unfurl: springOf("grow"), phase: 10 * random() };
}

function shootLeaf(
  { species, random, springOf }: Needs,
  carriers: readonly Shoot[],
  index: number,
  { azimuth, scale, born }: LeafStart,
): Leaf {
  const isVine = species.habit === "vine";
  const { count } = species.leaf;
  const shoot = carriers[index % carriers.length] as Shoot;
  const perCarrier = Math.ceil(count / carriers.length);
  const at = isVine
    ? 0.08 + (0.85 * index) / count
    : 0.1 + (0.6 * Math.floor(index / carriers.length)) / Math.max(1, perCarrier);
  return {
    shoot,
    at,
    azimuth: isVine ? 0 : azimuth,
    angle: 0.95 + 0.35 * random(),
    scale: scale * (1 - 0.3 * at),
    born: Math.max(born, shoot.born),
    unfurl: springOf("grow"),
    phase: 10 * random(),
  };
}

/** How far a plant's parts are at this growth and while its person holds the floor, both from 0 to 1. */
export function shootLengthAt(shoot: Shoot, isMain: boolean, growth: number, floor: number): number {
  const stretch = 1 + 0.035 * floor;
  if (isMain) return (0.27 + 0.73 * easeOut(growth)) * stretch;
  return growth < shoot.born ? 0 : (0.3 + 0.7 * easeOut((growth - shoot.born) / 0.3)) * stretch;
}

export function leafUnfurlAt(leaf: Leaf, growth: number): number {
  return growth < leaf.born ? 0 : 0.75 + 0.25 * easeOut((growth - leaf.born) / 0.22);
}

export function bloomSizeAt({ born, opens, isReaction }: Bloom, growth: number): number {
  if (isReaction) return 1;
  return growth < born ? 0 : 0.42 + 0.58 * easeOut((growth - born) / Math.max(0.05, opens - born));
}

/** A flower opens over the last stretch of growth before it is open. */
export function bloomOpennessAt({ opens, isReaction }: Bloom, growth: number): number {
  return isReaction ? 1 : MathUtils.clamp((growth - (opens - 0.16)) / 0.16, 0, 1);
}

function easeOut(way: number): number {
  return 1 - (1 - MathUtils.clamp(way, 0, 1)) ** 1.8;
}
