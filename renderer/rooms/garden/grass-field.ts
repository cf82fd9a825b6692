/*
 * Scatters the blades, reeds and wildflowers of the meadow into flat arrays, four numbers to an
 * entry, ready to be used per instance. Clumps come first, then reeds, then flowers, and each
 * flower adds a stalk to the blades as well as a head. All three draw on one seeded random source,
 * so one more or one fewer draw anywhere shifts everything that comes after it. The sizes of the
 * arrays follow from the limits on tries, reeds and flowers.
 */
import { Color } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { GROUND_COLOURS, WILDFLOWER_COLOURS } from "./colours";
import { PATH } from "./ground";
import { isAtPond, NEAR_PONDS } from "./ponds";

/** What stands in the meadow, four numbers each. */
export type GrassField = Readonly<{
  /** A blade's x, z, height and width; then red, green, blue and phase. */
  roots: Float32Array;
  /**
   * Runs in step with roots: the same index belongs to the same blade.
   */
  bladeLooks: Float32Array;
  /** A flower's x, z, height and size; then red, green, blue and how many petals. */
  heads: Float32Array;
  headLooks: Float32Array;
}>;

/**
 * The front and back are z values, and across is half the width at z 0 and nearer.
 */
export const GRASS_FIELD = { front: 9, back: -13, across: 10 } as const;
const CLUMP_TRIES = 5200;
const REEDS_PER_POND = 70;
const FLOWER_TRIES = 2700;
const MAX_FLOWERS = 900;
/**
 * The 9 is the most blades a clump can get, 4 + 5. Raise it along with that number, as writes past
 * the end of a Float32Array are silently lost.
 */
const MAX_BLADES = CLUMP_TRIES * 9 + NEAR_PONDS.length * REEDS_PER_POND + MAX_FLOWERS;

/**
 * The middle green is listed twice, and so is picked for a third of the clumps.
 */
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
  const [roots, bladeLooks] = [listOfFours(MAX_BLADES), listOfFours(MAX_BLADES)];
  const [heads, headLooks] = [listOfFours(MAX_FLOWERS), listOfFours(MAX_FLOWERS)];
  const addBlade: AddBlade = (x, z, height, width, { r, g, b }) => {
    roots.add(x, z, height, width);
    bladeLooks.add(r, g, b, 20 * random());
  };
  scatterClumps(random, addBlade);
  scatterReeds(random, addBlade);
  scatterFlowers(random, addBlade, (x, z, height, { r, g, b }) => {
    heads.add(x, z, height, 0.035 + 0.03 * random());
    headLooks.add(r, g, b, 5 + Math.floor(2 * random()));
  });
  return {
    roots: roots.values(),
    bladeLooks: bladeLooks.values(),
    heads: heads.values(),
    headLooks: headLooks.values(),
  };
}

/** There are so many that they would hold up the opening as plain numbers. */
function listOfFours(capacity: number) {
  const values = new Float32Array(capacity * 4);
  let length = 0;
  return {
    add(x: number, y: number, z: number, w: number) {
      values[length++] = x;
      values[length++] = y;
      values[length++] = z;
      values[length++] = w;
    },
    // Cuts off the unused end without copying, so that the length divided by four is the true
    // count.
    values: () => values.subarray(0, length),
  };
}

type AddBlade = (x: number, z: number, height: number, width: number, colour: Color) => void;

function scatterClumps(random: () => number, addBlade: AddBlade): void {
  for (let clump = 0; clump < CLUMP_TRIES; clump++) {
    const { x, z } = spotInField(random, 1.5);
    const isOnPath = Math.abs(z - PATH.middle) < PATH.half;
    // Leaves about one clump in 25 on the path, and those get half the height.
    if (isOnPath && random() > 0.04) continue;
    if (isAtPond(x, z)) continue;
    const green = GREENS[Math.floor(GREENS.length * random())] as Color;
    const blades = 4 + Math.floor(6 * random());
    // With the random number and the lushness both at 0.5, this is 0.17 × 1 = 0.17, or 0.085 on
    // the path.
    const height = (0.1 + 0.14 * random()) * (0.7 + 0.6 * lushness(x, z, 4.1)) * (isOnPath ? 0.5 : 1);
    for (let blade = 0; blade < blades; blade++) {
      // The scratch colour can be reused for each blade because addBlade writes its numbers into
      // the array at once.
      shade.copy(green).offsetHSL(0.03 * (random() - 0.5), -0.05, 0.06 * (random() - 0.5));
      const [atX, atZ] = [x + 0.18 * (random() - 0.5), z + 0.1 * (random() - 0.5)];
      addBlade(atX, atZ, height * (0.6 + 0.5 * random()), 0.022 + 0.018 * random(), shade);
    }
  }
}

function scatterReeds(random: () => number, addBlade: AddBlade): void {
  for (const { x, z, rx, rz } of NEAR_PONDS) {
    for (let reed = 0; reed < REEDS_PER_POND; reed++) {
      const angle = 2 * Math.PI * random();
      // From 1.02 to 1.14 times the pond's radii, so the reeds ring the water just outside its
      // rim.
      const reach = 1.02 + 0.12 * random();
      shade.copy(REED).offsetHSL(0.04 * (random() - 0.5), 0, 0.1 * (random() - 0.5));
      const [atX, atZ] = [x + Math.cos(angle) * rx * reach, z + Math.sin(angle) * rz * reach];
      addBlade(atX, atZ, 0.35 + 0.45 * random(), 0.035, shade);
    }
  }
}

function scatterFlowers(
  random: () => number,
  addBlade: AddBlade,
  addHead: (x: number, z: number, height: number, colour: Color) => void,
): void {
  let flowers = 0;
  for (let tries = 0; tries < FLOWER_TRIES && flowers < MAX_FLOWERS; tries++) {
    const { x, z } = spotInField(random, 1.3);
    // Where lushness is 0.45 or less, 8 percent of the tries pass this test, rising to about 90
    // percent at 1.
    if (random() > 0.08 + 1.5 * Math.max(0, lushness(x, z, 1.3) - 0.45)) continue;
    if (Math.abs(z - PATH.middle) < 0.47 || isAtPond(x, z)) continue;
    // Those of a kind grow together.
    const kind = Math.floor(lushness(0.7 * x, 0.7 * z, 8.2) * 5 * 0.999 + 1.4 * random()) % FLOWERS.length;
    const height = 0.14 + 0.2 * random();
    // Stalk and head get the same spot and height, so that the flower sits on top of its stalk.
    addBlade(x, z, height, 0.012, STALK);
    addHead(x, z, height, FLOWERS[kind] as Color);
    flowers += 1;
  }
}

/** Dense toward whoever looks, and as wide as they see. */
function spotInField(random: () => number, density: number): { x: number; z: number } {
  const { front, back, across } = GRASS_FIELD;
  // A power above 1 pulls the spots to the front: with 1.5, a random 0.5 gives z = 9 - 22 × 0.354
  // = 1.2, well before the middle of the field at -2.
  const z = front - (front - back) * random() ** density;
  // Widens the field behind z 0, up to 21.7 to each side at z -13.
  const width = across + 0.9 * Math.max(0, -z);
  return { x: (2 * random() - 1) * width, z };
}

/** From 0 to 1, in broad patches. */
function lushness(x: number, z: number, patch: number): number {
  // The product of two sines lies between -1 and 1, which keeps the result in range. A different
  // patch shifts the waves, so grass height and flowers don't follow the same pattern.
  return 0.5 + 0.5 * Math.sin(0.62 * x + 0.31 * z + patch) * Math.sin(0.93 * z - 0.27 * x + 1.7 * patch);
}

/**
 * Scratch for clumps and reeds, valid only until the next blade.
 */
const shade = new Color();
