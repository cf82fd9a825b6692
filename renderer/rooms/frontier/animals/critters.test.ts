/*
 * Checks when animals come and how dust is limited, by stepping the critters through time without
 * drawing them. The number of instances in the sprite mesh tells what is there, so the tests need
 * no access to the animals themselves.
 */
import { type InstancedBufferGeometry, type Mesh, Scene } from "three";
import { afterEach, expect, test, vi } from "vitest";
import { layTerrain, PACE } from "@/renderer/rooms/frontier/layout";
import { createCritters } from "./critters";

const TERRAIN = layTerrain(800, 600, { top: 0, bottom: 0 }, PACE);

afterEach(() => void vi.restoreAllMocks());

function openCritters() {
  const scene = new Scene();
  const critters = createCritters(scene, false);
  // The scene is new, so its first child is the mesh of the sprites.
  const { geometry } = scene.children[0] as Mesh<InstancedBufferGeometry>;
  let time = 0;
  return {
    ...critters,
    drawn: () => geometry.instanceCount,
    /** Returns how long it took. */
    stepUntil(isReached: () => boolean): number {
      const from = time;
      // Steps at least once, and gives up at 300 seconds so that a failing test still ends.
      do {
        time += 0.05;
        critters.frame(time, 0.05, TERRAIN);
      } while (!isReached() && time < 300);
      return time - from;
    },
  };
}

test("one animal after the other crosses, and one that is called comes next", () => {
  // The first of each choice: a roadrunner, then the first of the others.
  vi.spyOn(Math, "random").mockReturnValue(0);
  const { drawn, stepUntil, summon } = openCritters();
  // The first gap is 0.6 * 8 seconds.
  expect(stepUntil(() => drawn() > 0)).toBeCloseTo(4.8, 1);
  summon("tumbleweed");
  expect(stepUntil(() => drawn() === 0)).toBeLessThan(40);
  expect(stepUntil(() => drawn() > 0)).toBeCloseTo(1, 1);
  expect(stepUntil(() => drawn() === 0)).toBeLessThan(40);
  // With chance at 0 the gap is the shortest, 8 seconds; after a call it was 1.
  expect(stepUntil(() => drawn() > 0)).toBeCloseTo(8, 1);
});

test("an animal that is called while none is there comes at once", () => {
  const { drawn, stepUntil, summon } = openCritters();
  summon("lizard");
  expect(stepUntil(() => drawn() > 0)).toBeCloseTo(0.05);
});

test("dust settles, and there is never too much of it", () => {
  const { drawn, dust, stepUntil } = openCritters();
  for (let puff = 0; puff < 100; puff++) dust(puff, 40, -4, 1);
  stepUntil(() => true);
  expect(drawn()).toBe(64);
  // A puff lasts 4 * 0.11 = 0.44 seconds, long before the first animal could add to the count.
  expect(stepUntil(() => drawn() === 0)).toBeLessThan(0.5);
});
