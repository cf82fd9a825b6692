import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityBox } from "@/renderer/rooms/city/city-places";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import type { CityKit, KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { hashText } from "@/renderer/rooms/engine/hash-text";

/** The island is built of blocks of this size, in map units. */
export const BLOCK = 1 / 8;
const ROCK: CityBox = { x0: 80.25, z0: 53.5, x1: 84.25, z1: 56.25 };
export const YARD: CityBox = { x0: 82.625, z0: 55, x1: 83.125, z1: 55.375 };

/** How high the ground lies on each block, in art pixels and sixteen digits, seen from above. Dots are water. */
const RELIEF = [
  ".........222222222..............",
  "......224444444442222...........",
  "....2244666666644444222.........",
  "..2244466688866666644422........",
  ".224446688888888866664422.......",
  ".244666888888888888666442.......",
  ".24466888888aaaaaaaaaaa8642.....",
  ".24466888aaaaaaaaaaaaaaa8642....",
  ".24466888aaaaaaaaaaaaaaaa8642...",
  ".24477778aaaaaaaaaaaaaaaa8642...",
  "..247777888aaaaaaaaaaaaaa86442..",
  "..2477778888aaaaaaaaaaaaa86442..",
  "..2477776888888aaaa8888aa886442.",
  "...2466666888888aaa8888888866442",
  "....244466666888888888886666442.",
  "......2444466644........66664421",
  "........22444444........4664421.",
  "..........2222............44221.",
  "............22............4221..",
  "..........................221...",
  "................................",
  "................................",
];

const ROCKS = ["#8E8273", "#857A6C", "#968A7A", "#7B7064"];
const MEADOWS = ["#6F9C4C", "#7BA655", "#658F46", "#86AC5E"];
const SEA_FLOOR = -1;
/** Up to here the waves and the wind leave bare rock. */
const BARE_UP_TO = 3;

const FLOWERS: readonly (readonly [x: number, z: number, colour: string])[] = [
  [81.375, 54.875, "#D85A6A"],
  [81.625, 55, "#F0C060"],
  [82, 55.125, "#E890A8"],
  [83.375, 55.25, "#D85A6A"],
];

/** 0 on the water. */
export function islandHeight(x: number, z: number): number {
  const digit = RELIEF[Math.floor((z - ROCK.z0) / BLOCK)]?.charAt(Math.floor((x - ROCK.x0) / BLOCK));
  return Number.parseInt(digit || "0", 16) || 0;
}

export function addRock(kit: CityKit): void {
  const random = seededRandom(hashText("alcatraz rock"));
  const pick = (colours: readonly string[]): KitStyle => ({
    colour: colours[Math.floor(random() * colours.length)] ?? "",
  });
  forEachBlock((x, z, height) => {
    const rock = pick(ROCKS);
    const top = height > BARE_UP_TO ? pick(MEADOWS) : rock;
    kit.box(x, z, SEA_FLOOR, x + BLOCK, z + BLOCK, height - 1, rock);
    kit.box(x, z, height - 1, x + BLOCK, z + BLOCK, height, top);
  });
  for (const [x, z, colour] of FLOWERS) {
    const ground = islandHeight(x, z);
    kit.box(x, z, ground, x + BLOCK, z + BLOCK, ground + 1, { colour }, false);
  }
}

/** The map has only water there. Ground under the rock lets foam lap at it. */
export function paintRock({ texels, area, put }: GroundPainter): void {
  if (area.x1 <= ROCK.x0 || area.x0 >= ROCK.x1 || area.z1 <= ROCK.z0 || area.z0 >= ROCK.z1) return;
  const side = BLOCK * texels;
  forEachBlock((x, z) => {
    for (let row = 0; row < side; row++) {
      for (let column = 0; column < side; column++) put(x * texels + column, z * texels + row, 0x8e8273);
    }
  });
}

/** Calls for the rock's blocks, row by row. */
function forEachBlock(use: (x: number, z: number, height: number) => void): void {
  for (let z = ROCK.z0; z < ROCK.z1; z += BLOCK) {
    for (let x = ROCK.x0; x < ROCK.x1; x += BLOCK) {
      const height = islandHeight(x, z);
      // The yard's floor takes the place of the uppermost layer.
      const isYard = x >= YARD.x0 && x < YARD.x1 && z >= YARD.z0 && z < YARD.z1;
      if (height > 0) use(x, z, isYard ? height - 1 : height);
    }
  }
}
