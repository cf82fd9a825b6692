/*
 * Holds the strewn things against the real layouts: no spot where a group of 1 to 12 has its
 * people, lanterns, post or fence may count as clear, yet enough spots must be left over. The
 * counts depend on layouts and seeds, so a change to either can shift them.
 */
import { type Group, type Mesh, Scene } from "three";
import { expect, onTestFinished, test } from "vitest";
import { canStrew, isClear } from "./clearings";
import { createGrassTufts, tuftSpots } from "./grass-tufts";
import { createGroundClutter, freeSpot, strewnSpots } from "./ground-clutter";
import { createInkKit } from "./ink-kit";
import { layoutLanterns } from "./lantern-layout";
import { placesFor } from "./places";

test("nothing lies where people, lanterns, post or fence may stand", () => {
  for (let count = 1; count <= 12; count++) {
    const places = placesFor(count);
    const { lanterns, post, fence } = layoutLanterns(places);
    for (const { x, z } of places) expect(isClear(x, z)).toBe(false);
    for (const [x, z] of [...lanterns, post, fence]) expect(isClear(x, z)).toBe(false);
  }
});

test.each([
  ["stones", 34, 100, 0.1, 24],
  ["heaps of leaves", 12, 400, 0.2, 6],
  ["toadstools", 10, 700, 0.1, 5],
  ["gourds", 6, 1000, 0.25, 4],
])("there is room left for %s", (_, count, seed, margin, left) => {
  // An exact count, not a minimum: of the 34 spots for stones from seed 100, 24 pass with a margin
  // of 0.1. The same seed must therefore give the same spots.
  expect(strewnSpots(count, seed).filter(([x, z]) => canStrew(x, z, margin))).toHaveLength(left);
});

test("single things lie on the first spot that is free", () => {
  expect(tuftSpots()).toHaveLength(28);
  const branch = [
    [3.4, -4.4],
    [4.6, -3],
  ] as const;
  expect(freeSpot(branch, 0.4)).toEqual([4.6, -3]);
  // The fence of some group covers both.
  const slats = [
    [-4.4, -3.4],
    [-6.2, -2.8],
  ] as const;
  expect(freeSpot(slats, 0.3)).toBeUndefined();
});

test.each([
  ["grass", createGrassTufts],
  ["clutter", createGroundClutter],
])("all %s of one paint is drawn at once", (_, create) => {
  const ink = createInkKit();
  // Runs even if an expectation below fails.
  onTestFinished(ink.dispose);
  const scene = new Scene();
  const { dispose } = create(scene, ink);
  const [group] = scene.children as [Group];
  const paints = (group.children as Mesh[]).map(({ material }) => material);
  expect(paints.length).toBeGreaterThan(3);
  // As many materials as meshes means that no two meshes share a paint.
  expect(new Set(paints).size).toBe(paints.length);
  dispose();
  expect(scene.children).toEqual([]);
});
