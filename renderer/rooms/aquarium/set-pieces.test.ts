/*
 * Runs the chest and the hermit crab through simulated time in steps of 0.05 s and checks where
 * they end up. The helpers keep their state between calls, so the waits within a test add up and
 * the order of its lines matters. The checks are loose where timing or chance has a say, and exact
 * where something must stand still.
 */
import { Group, type Object3D, Scene, Texture } from "three";
import { expect, test, vi } from "vitest";
import { createBubblePool } from "./bubble-pool";
import { createHermitCrab } from "./hermit-crab";
import { setUpTank } from "./tank";
import { createWater } from "./water";

function named(name: string, ...children: Object3D[]): Group {
  const group = new Group().add(...children);
  group.name = name;
  return group;
}

function createChest(reducedMotion = false) {
  const chest = named("Chest", named("ChestLid"), named("ChestMouth"));
  const textures = { sand: new Texture(), rock: new Texture() };
  const tank = setUpTank([chest], createWater(), textures, reducedMotion);
  const bubbles = createBubblePool(new Scene(), createWater());
  const emit = vi.spyOn(bubbles, "emit");
  // Shared by all calls of `step`: the first test has reached 4 + 1.4 + 3 + 5 = 13.4 s when it
  // celebrates.
  let time = 0;
  return {
    tank,
    emit,
    step(seconds: number) {
      // Rounded, because a quotient such as 1.4 / 0.05 need not come out whole in floating point,
      // and a step could be gained or lost.
      for (let left = Math.round(seconds / 0.05); left > 0; left--) {
        time += 0.05;
        tank.tick(time, 0.05, bubbles);
      }
      return tank.lid;
    },
  };
}

test("the chest opens by itself, holds still for whoever looks out, and opens wide to celebrate", () => {
  const { tank, emit, step } = createChest();
  expect(step(4)).toBe(0);
  // One digit allows a deviation of 0.05, so a lid that still swings a little passes.
  expect(step(1.4)).toBeCloseTo(-0.62, 1);
  expect(emit).toHaveBeenCalled();
  tank.peek(9);
  expect(step(3)).toBeCloseTo(-0.3, 1);
  // Asked again 5 s later to show that the lid is held there and was not just passing through.
  expect(step(5)).toBeCloseTo(-0.3, 1);
  tank.celebrate(7);
  expect(step(3)).toBeCloseTo(-0.95, 1);
});

test("without motion the chest stays ajar and lets nothing out", () => {
  const { tank, emit, step } = createChest(true);
  tank.celebrate(7);
  expect(step(20)).toBeCloseTo(-0.12);
  expect(emit).not.toHaveBeenCalled();
});

test("the hermit crab comes, stops, and leaves, however often it is called", () => {
  const scene = new Scene();
  const crab = createHermitCrab(scene, createWater(), () => 0, false);
  const root = scene.children[0] as Object3D;
  const walk = (seconds: number) => {
    for (let left = Math.round(seconds / 0.05); left > 0; left--) crab.walk(0.05);
    return root.position.x;
  };
  crab.wander();
  expect(walk(4)).toBeCloseTo(-7.3);
  // A second call on the way must neither restart the walk nor change its end.
  crab.wander();
  // By now it has stopped, and not yet gone on, wherever it chose to stop and for how long.
  const stop = walk(8);
  expect(stop).toBeGreaterThanOrEqual(-4.6);
  // Exact equality on purpose: half a second later it must not have moved at all.
  expect(walk(0.5)).toBe(stop);
  walk(20);
  expect(root.visible).toBe(false);
  crab.dispose();
  expect(scene.children).toEqual([]);
});
