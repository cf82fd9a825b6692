/*
 * Chooses kind and place for each tree, from the map's list first and then by random tries over
 * the squares. Both ways end in the same plant callback, which drops a tree on a site or where the
 * height map stands above the ground. They draw from one seeded random stream, so the order of the
 * draws is part of the result.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CitySite } from "@/renderer/rooms/city/city-feature";
import { CITY_SIDE } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { createSiteLookup } from "@/renderer/rooms/city/site-lookup";
import { HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import type { TreeKind } from "./tree-sprites";

export type PlantedTree = Readonly<{ kind: TreeKind; x: number; z: number; isMirrored: boolean }>;

/** The map's own trees, and those of woods, parks and gardens. None grows on a site, on a roof or under one. */
export function plantTrees(plan: CityPlan, heights: Uint8Array, sites: readonly CitySite[]): PlantedTree[] {
  const random = seededRandom(hashText("san francisco foliage"));
  const trees: PlantedTree[] = [];
  const isInSite = createSiteLookup(sites);
  const plant = (kind: TreeKind, x: number, z: number): void => {
    // The mirror draw is taken for a planted tree alone, so a new site or house also shifts the
    // draws of all later trees.
    if (!isInSite(x, z) && isOpen(plan, heights, x, z))
      trees.push({ kind, x, z, isMirrored: random() < 0.5 });
  };
  plantListed(plan, random, plant);
  scatter(plan, random, plant);
  return trees;
}

type Plant = (kind: TreeKind, x: number, z: number) => void;

/** By the map file's species. */
const TREE_SPECIES: readonly TreeKind[] = ["tree", "conifer", "palm", "blossom"];

function plantListed({ data }: CityPlan, random: () => number, plant: Plant): void {
  const { trees, unit } = data;
  // Three numbers a tree: x and z in steps of the unit, then the species.
  for (let index = 0; index < trees.length; index += 3) {
    let kind = TREE_SPECIES[trees[index + 2] ?? 0] ?? "tree";
    // The map calls most street trees cherries.
    if (kind === "blossom" && random() < 0.85) kind = "tree";
    // A blossom just turned into a tree is drawn for again here, so of 100 listed blossoms about
    // 15 stay, 51 become trees and 34 small ones.
    if (kind === "tree" && random() < 0.4) kind = "small";
    plant(kind, (trees[index] ?? 0) / unit, (trees[index + 1] ?? 0) / unit);
  }
}

/** How often a tree is tried on a square map unit of each ground. */
const TREE_DENSITY: Partial<Record<GroundKind, number>> = {
  [GroundKind.Forest]: 70,
  [GroundKind.Grass]: 10,
  [GroundKind.Lot]: 1,
};

function scatter(plan: CityPlan, random: () => number, plant: Plant): void {
  for (let cell = 0; cell < CITY_SIDE * CITY_SIDE; cell += 1) {
    const [column, row] = [cell % CITY_SIDE, Math.floor(cell / CITY_SIDE)];
    // The square's middle sets the number of tries, but each try is judged and given its kind by
    // the ground where it falls, so a wood's square with a grassy corner gets park trees there.
    const tries = TREE_DENSITY[plan.groundAt(column + 0.5, row + 0.5)] ?? 0;
    for (let attempt = 0; attempt < tries; attempt += 1) {
      const x = column + random();
      const z = row + random();
      const ground = plan.groundAt(x, z);
      if (ground in TREE_DENSITY) plant(scatteredSpecies(ground, random()), x, z);
    }
  }
}

function scatteredSpecies(ground: GroundKind, draw: number): TreeKind {
  if (ground === GroundKind.Grass) return draw < 0.6 ? "big" : "cypress";
  if (ground !== GroundKind.Forest) return "tree";
  if (draw < 0.4) return "gum";
  if (draw < 0.7) return "cypress";
  return draw < 0.85 ? "conifer" : "big";
}

function isOpen(plan: CityPlan, heights: Uint8Array, x: number, z: number): boolean {
  const step = HEIGHT_MAP_SIDE / CITY_SIDE;
  const [column, row] = [Math.floor(x * step), Math.floor(z * step)];
  if (column < 0 || row < 0 || column >= HEIGHT_MAP_SIDE || row >= HEIGHT_MAP_SIDE) return false;
  // The plan's height is rounded and gets one step of slack: at 3.4 a value of 4 is still open and
  // 5 is not.
  return (heights[row * HEIGHT_MAP_SIDE + column] ?? 0) <= Math.round(plan.heightAt(x, z)) + 1;
}
