/*
 * Plants trees on a made-up plan of even height, first counting what is scattered on each ground,
 * then listing trees by hand, some of which a site, the height map or the map's edge must turn
 * away.
 */
import { expect, test } from "vitest";
import type { CitySite } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { plantTrees } from "./plant-trees";

/** Flat ground, two units each way: a wood, a park, a garden and a road. */
const GROUNDS = [GroundKind.Forest, GroundKind.Grass, GroundKind.Lot, GroundKind.Road] as const;

function planOf(...listed: readonly (readonly [x: number, z: number, species: number])[]): CityPlan {
  return {
    data: { unit: 100, trees: Uint16Array.from(listed.flat()) },
    heightAt: () => 3,
    groundAt: (x: number, z: number) =>
      x < 2 && z < 2 ? GROUNDS[Math.floor(x) + 2 * Math.floor(z)] : GroundKind.Water,
  } as unknown as CityPlan;
}

const flat = (): Uint8Array => new Uint8Array(HEIGHT_MAP_SIDE * HEIGHT_MAP_SIDE).fill(4);

test("trees grow where woods, parks and gardens are, the same at every opening", () => {
  const trees = plantTrees(planOf(), flat(), []);
  const countIn = (x: number, z: number): number =>
    trees.filter((tree) => Math.floor(tree.x) === x && Math.floor(tree.z) === z).length;
  // Each square has a single ground, so no try strays onto another and the counts equal the
  // densities.
  expect([countIn(0, 0), countIn(1, 0), countIn(0, 1), countIn(1, 1)]).toEqual([70, 10, 1, 0]);
  expect(plantTrees(planOf(), flat(), [])).toEqual(trees);
});

test("no tree grows on a site, on a roof or beyond the map", () => {
  const listed = [
    [1000, 1000, 1],
    [1100, 1000, 2],
    [1200, 1000, 1],
    [1300, 1000, 9],
    [16100, 1000, 1],
  ] as const;
  // The tree at 10, 10 lies on this site's edge and counts as on it.
  const site: CitySite = { x0: 10, z0: 9, x1: 10.5, z1: 10, ground: GroundKind.Plaza };
  const heights = flat();
  // Eight cells to a unit put the tree at 12, 10 here, and 5 is over the plan's 3 plus 1.
  heights[80 * HEIGHT_MAP_SIDE + 96] = 5;
  const trees = plantTrees(planOf(...listed), heights, [site]).filter(({ x }) => x > 2);
  // The last tree, at 161, is off the map. Species 9 isn't in the list and falls back to a plain
  // or small tree.
  expect(trees.map(({ x, kind }) => [x, kind])).toEqual([
    [11, "palm"],
    [13, expect.stringMatching(/^(tree|small)$/)],
  ]);
});
