/*
 * Lists the costumes and picks one for a person by hashing their key to a starting place and
 * walking round the list from there. The choice depends on the list's order and length and on what
 * is already worn, so a change to these can give people something else.
 */
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { makeCat } from "./cat";
import type { CostumeMaker } from "./costume-kit";
import { makeGhost } from "./ghost";
import { makeImp } from "./imp";
import { makeMonster } from "./monster";
import { makeMummy } from "./mummy";
import { makePumpkin } from "./pumpkin";
import { makeScarecrow } from "./scarecrow";
import { makeScientist } from "./scientist";
import { makeSkeleton } from "./skeleton";
import { makeVampire } from "./vampire";
import { makeWerewolf } from "./werewolf";
import { makeWitch } from "./witch";
import { makeZombie } from "./zombie";

export type CostumeEntry = Readonly<{ name: string; make: CostumeMaker }>;

/** The next free one is the next in this order. */
export const COSTUMES: readonly CostumeEntry[] = [
  { name: "ghost", make: makeGhost },
  { name: "vampire", make: makeVampire },
  { name: "witch", make: makeWitch },
  { name: "mummy", make: makeMummy },
  { name: "scarecrow", make: makeScarecrow },
  { name: "werewolf", make: makeWerewolf },
  { name: "skeleton", make: makeSkeleton },
  { name: "pumpkin", make: makePumpkin },
  { name: "monster", make: makeMonster },
  { name: "zombie", make: makeZombie },
  { name: "cat", make: makeCat },
  { name: "imp", make: makeImp },
  { name: "scientist", make: makeScientist },
];

const SEED = 23713;

/** Each person has a costume of their own, and takes the next that nobody wears. */
export function pickCostume(key: string, taken: ReadonlySet<string>): CostumeEntry {
  const start = hashText(key, SEED) % COSTUMES.length;
  // Starting at 11 the order is imp, scientist, ghost, vampire and on to cat, so the search passes
  // the end of the list without an index running over.
  const inOrder = [...COSTUMES.slice(start), ...COSTUMES.slice(0, start)];
  // Once all names are taken the first choice is worn twice, rather than somebody going without.
  return inOrder.find(({ name }) => !taken.has(name)) ?? (COSTUMES[start] as CostumeEntry);
}
