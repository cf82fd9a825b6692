import { Color } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { GROUND_COLOURS, WILDFLOWER_COLOURS } from "./colours";
import { PATH } from "./ground";
import { isAtPond, NEAR_PONDS } from "./ponds";

/** What stands in the meadow, four numbers each. */
export type GrassField = Readonly<{
  /** A blade's x, z, height and width; then red, green, blue and phase. */
  roots: number[];
  bladeLooks: number[];
  /** A flower's x, z, height and size; then red, green, blue and how many petals. */
  heads: number[];
  headLooks: number[];
}>;

export const GRASS_FIELD = { front: 9, back: -13, across: 10 } as const;
const CLUMP_TRIES = 5200;
const REEDS_PER_POND = 70;
const FLOWER_TRIES = 2700;
const MAX_FLOWERS = 900;

const GREENS = [
  GROUND_COLOURS.deep,
  GROUND_COLOURS.mid,
  GROUND_COLOURS.mid,
  GROUND_COLOURS.light,
  "#4DA65A",
  "#3B8F4E",
].map((colour) => new Color(colour));
const REED = new Color("#4E7E3A");
const STALK = new Color("#5C9E44");
const FLOWERS = WILDFLOWER_COLOURS.map((colour) => new Color(colour));

/** The same meadow at every opening. */
export function scatterGrass(): GrassField {
  const random = seededRandom(101);
  const field: GrassField = { roots: [], bladeLooks: [], heads: [], headLooks: [] };
  const addBlade = (x: number, z: number, height: number, width: number, { r, g, b }: Color) => {
    field.roots.push(x, z, height, width);
    field.bladeLooks.push(r, g, b, 20 * random());
  };
  scatterClumps(random, addBlade);
  for (const { x, z, rx, rz } of NEAR_PONDS) {
    for (let reed = 0; reed < REEDS_PER_POND; reed++) {
      const angle = 2 * Math.PI * random();
      const reach = 1.02 + 0.12 * random();
      const colour = REED.clone().offsetHSL(0.04 * (random() - 0.5), 0, 0.1 * (random() - 0.5));
      const [atX, atZ] = [x + Math.cos(angle) * rx * reach, z + Math.sin(angle) * rz * reach];
      addBlade(atX, atZ, 0.35 + 0.45 * random(), 0.035, colour);
    }
  }
  scatterFlowers(random, field, addBlade);
  return field;
}

type AddBlade = (x: number, z: number, height: number, width: number, colour: Color) => void;

function scatterClumps(random: () => number, addBlade: AddBlade): void {
  for (let clump = 0; clump < CLUMP_TRIES; clump++) {
    const { x, z } = spotInField(random, 1.5);
    const isOnPath = Math.abs(z - PATH.middle) < PATH.half;
    if (isOnPath && random() > 0.04) continue;
    if (isAtPond(x, z)) continue;
    const green = GREENS[Math.floor(GREENS.length * random())] as Color;
    const blades = 4 + Math.floor(6 * random());
    const height = (0.1 + 0.14 * random()) * (0.7 + 0.6 * lushness(x, z, 4.1)) * (isOnPath ? 0.5 : 1);
    for (let blade = 0; blade < blades; blade++) {
      const colour = green.clone().offsetHSL(0.03 * (random() - 0.5), -0.05, 0.06 * (random() - 0.5));
      const [atX, atZ] = [x + 0.18 * (random() - 0.5), z + 0.1 * (random() - 0.5)];
      addBlade(atX, atZ, height * (0.6 + 0.5 * random()), 0.022 + 0.018 * random(), colour);
    }
  }
}

function scatterFlowers(random: () => number, { heads, headLooks }: GrassField, addBlade: AddBlade): void {
  for (let tries = 0; tries < FLOWER_TRIES && heads.length / 4 < MAX_FLOWERS; tries++) {
    const { x, z } = spotInField(random, 1.3);
    if (random() > 0.08 + 1.5 * Math.max(0, lushness(x, z, 1.3) - 0.45)) continue;
    if (Math.abs(z - PATH.middle) < 0.47 || isAtPond(x, z)) continue;
    // Those of a kind grow together.
    const kind = Math.floor(lushness(0.7 * x, 0.7 * z, 8.2) * 5 * 0.999 + 1.4 * random()) % FLOWERS.length;
    const height = 0.14 + 0.2 * random();
    addBlade(x, z, height, 0.012, STALK);
    heads.push(x, z, height, 0.035 + 0.03 * random());
    const { r, g, b } = FLOWERS[kind] as Color;
    headLooks.push(r, g, b, 5 + Math.floor(2 * random()));
  }
}

/** Dense toward whoever looks, and as wide as they see. */
function spotInField(random: () => number, density: number): { x: number; z: number } {
  const { front, back, across } = GRASS_FIELD;
  const z = front - (front - back) * random() ** density;
  const width = across + 0.9 * Math.max(0, -z);
  return { x: (2 * random() - 1) * width, z };
}

/** From 0 to 1, in broad patches. */
function lushness(x: number, z: number, patch: number): number {
  return 0.5 + 0.5 * Math.sin(0.62 * x + 0.31 * z + patch) * Math.sin(0.93 * z - 0.27 * x + 1.7 * patch);
}
