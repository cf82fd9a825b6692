/*
 * Checks the land search, the walking crane and the whole shore feature by their results rather
 * than by drawing anything. The search runs on a made-up map of two rectangles and the crane in an
 * empty scene. The last test decodes the real city file, builds the feature from it, reads back
 * the shadows that the kit gathered and then disposes of the lot.
 */
import { readFileSync } from "node:fs";
import { Scene } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { findIsland } from "./island-outline";
import { WALKING_CRANE } from "./port-places";
import { createWalkingCrane } from "./port-walking-crane";
import { shoresAndIslands } from "./shores-and-islands";

test("an island is the land that hangs together, and ends where the search does", () => {
  // Four units of land, and more beyond a corner that only touches.
  const isLand = (x: number, z: number): boolean =>
    (x > 2 && x < 6 && z > 2 && z < 4) || (x > 6 && x < 9 && z > 4 && z < 9);
  const island = findIsland({ isLand }, { x: 3, z: 3 });
  expect(island).toMatchObject({ x0: 2, z0: 2, x1: 6, z1: 4 });
  // Cells are a quarter of a unit wide, so 4 by 2 units give 16 by 8.
  expect(island.cells).toHaveLength(16 * 8);
  // Inland counts cells from the shore, the first being 1. At x 4 the nearest shores lie one unit
  // north and south, hence 4. Off the island it is 0.
  expect([2.1, 2.3, 4, 1.9, 7].map((x) => island.inland(x, 3))).toEqual([1, 2, 4, 0, 0]);
  // A reach of 1 from x 3 cuts the island off at 4.25, while the real shore at 2 still bounds it.
  expect(findIsland({ isLand }, { x: 3, z: 3 }, 1)).toMatchObject({ x0: 2, z0: 2, x1: 4.25, z1: 4 });
  expect(findIsland({ isLand }, { x: 1, z: 1 }).cells).toEqual([]);
});

test("the walking crane goes to its wharf's other end and back, on the grid, unless nothing may move", () => {
  /** Where it stands every tenth of a second, over ten minutes. */
  const walk = (reducedMotion: boolean) => {
    const scene = new Scene();
    const crane = createWalkingCrane(scene, createCityLight(), reducedMotion);
    return Array.from({ length: 6000 }, () => {
      crane.frame(0.1);
      const { x, y, z } = scene.children[0]?.position ?? {};
      // Measured from its home, so 0 is the end where it starts.
      return { x, isLifted: y !== 0, z: (z ?? 0) - WALKING_CRANE.z };
    });
  };
  const places = walk(false);
  expect(places.every(({ z }) => Number.isInteger(z * 8))).toBe(true);
  const ends = places.map(({ z }) => z).filter((z) => z === 0 || z === WALKING_CRANE.walk);
  // Drops repeats while it waits at one end, which leaves just the changes of end.
  const visited = ends.filter((z, index) => z !== ends[index - 1]);
  expect(visited.slice(0, 3)).toEqual([0, WALKING_CRANE.walk, 0]);
  expect(places.some(({ isLifted }) => isLifted)).toBe(true);
  expect(walk(true).every(({ isLifted, z }) => !isLifted && z === 0)).toBe(true);
});

test("the islands' houses stand on land, and nothing stays behind", () => {
  const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
  const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
  const [scene, kit] = [new Scene(), new CityKit()];
  const context = { scene, plan, kit, light: createCityLight(), reducedMotion: false };
  const handle = shoresAndIslands.build(context as unknown as CityFeatureContext);

  const houses = kit.shadows.filter(([x0, , , , top]) => x0 > 98 && x0 < 105 && top > 2);
  expect(houses.length).toBeGreaterThan(12);
  // One corner over water is enough to count a house as wrong.
  const inWater = houses.filter(
    ([x0, z0, x1, z1]) => ![x0, x1].every((x) => [z0, z1].every((z) => plan.isLand(x, z))),
  );
  expect(inWater).toEqual([]);

  handle?.dispose?.();
  expect(scene.children).toEqual([]);
});
