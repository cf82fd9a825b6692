/*
 * Steps the sky's frame function by hand and counts the sprites it leaves in the instanced
 * geometry. The start times are chosen to fit the schedules in sky.ts, so a change there can upset
 * the counts here. The batch has to be the first child of the scene, since its mesh is looked up
 * by that position.
 */
import { type InstancedBufferGeometry, type Mesh, Scene } from "three";
import { expect, test } from "vitest";
import type { CityFeatureContext, CityFeatureFrame } from "@/renderer/rooms/city/city-feature";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { sky } from "./sky";

/**
 * Has to match the number of jets in sky.ts, which doesn't export its list.
 */
const FORMATION = 5;

function skyAt(start: number, { reducedMotion = false } = {}) {
  const scene = new Scene();
  const context = { scene, plan: { heightAt: () => 0 }, light: createCityLight(), reducedMotion };
  const handle = sky.build(context as unknown as CityFeatureContext);
  const { geometry } = scene.children[0] as Mesh<InstancedBufferGeometry>;
  let time = start;
  return {
    scene,
    /** Returns how many sprites show at the end. */
    pass(seconds: number, { reactions = 0, night = 0 } = {}): number {
      for (const end = time + seconds; time < end; time += 0.05) {
        handle?.frame?.({ time, dt: 0.05, night, mood: { reactions } } as CityFeatureFrame);
      }
      return geometry.instanceCount;
    },
  };
}

// At 410 the airliner is away, 390 % 170 = 50 being past its 46 seconds, and so is the helicopter,
// with 335 % 260 = 75 past its 64.
test("A burst of reactions calls the jets, but not twice in a minute and never at night", () => {
  const calm = skyAt(410).pass(0.05);
  expect(skyAt(410).pass(0.05, { reactions: 5 })).toBe(calm);
  expect(skyAt(410).pass(0.05, { reactions: 9, night: 0.5 })).toBe(calm);

  const lively = skyAt(410);
  expect(lively.pass(0.05, { reactions: 9 })).toBeGreaterThanOrEqual(calm + FORMATION);
  // The pass is over, and the smoke gone.
  expect(lively.pass(50, { reactions: 9 })).toBe(calm);
  // Ends at about 471, more than 60 seconds after the call at 410, so the next call is heard.
  expect(lively.pass(11, { reactions: 9 })).toBeGreaterThanOrEqual(calm + FORMATION);
});

test("Everything in the air fits into its batch, with all its smoke", () => {
  const air = skyAt(0);
  let most = 0;
  for (let second = 0; second < 700; second++) most = Math.max(most, air.pass(1));
  // The upper bound repeats MOST_SPRITES of sky.ts and has to change along with it.
  expect(most).toBeGreaterThan(200);
  expect(most).toBeLessThan(436);
});

test("With less motion only the blimp hangs there, without clouds", () => {
  const still = skyAt(100, { reducedMotion: true });
  expect(still.scene.children).toHaveLength(1);
  // And its shadow.
  expect(still.pass(30, { reactions: 9 })).toBe(2);
  expect(skyAt(100).scene.children).toHaveLength(2);
});
