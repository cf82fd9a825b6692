/*
 * Tests the fog without drawing it: the feature is built into a bare scene over flat ground,
 * stepped by hand, and judged by the ball positions it writes into its geometry. Each `rollIn`
 * makes a fog of its own, and its `after` carries on from where the last call stopped, so the
 * order of calls within a test matters.
 */
import { type InstancedBufferGeometry, type Mesh, Scene } from "three";
import { expect, test } from "vitest";
import type { CityFeatureContext, CityFeatureFrame } from "@/renderer/rooms/city/city-feature";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { fogBanks } from "./fog-banks";

function rollIn({ reducedMotion = false } = {}) {
  const scene = new Scene();
  const context = { scene, plan: { heightAt: () => 0 }, light: createCityLight(), reducedMotion };
  const fog = fogBanks.build(context as unknown as CityFeatureContext);
  const { geometry } = scene.children[0] as Mesh<InstancedBufferGeometry>;
  return {
    /** The balls that show, as x, y, z and radius. */
    after(seconds: number, mood: Readonly<{ minutes: number; quiet: number }>): number[][] {
      // Short steps, because `frame` feeds its spring at most 0.1 s at a time; one long step would
      // thicken the fog too little.
      for (let time = 0; time < seconds; time += 0.05) {
        fog?.frame?.({ dt: 0.05, mood } as CityFeatureFrame);
      }
      const numbers = Array.from(geometry.getAttribute("puff").array);
      // Slots past `instanceCount` may still hold balls from an earlier frame.
      return Array.from({ length: geometry.instanceCount }, (_, ball) =>
        numbers.slice(ball * 4, ball * 4 + 4),
      );
    },
  };
}

/** How far east the fog has come through the Golden Gate. */
const reach = (balls: number[][]) => Math.max(...balls.filter(([, , z = 0]) => z < 64).map(([x = 0]) => x));

test("The fog is out at sea in the morning, in the bay at night, and nearer when nobody talks", () => {
  const [morning, night] = [52, 36].map((minutes) => reach(rollIn().after(1, { minutes, quiet: 0 })));
  expect(morning).toBeLessThan(60);
  expect(night).toBeGreaterThan(69);
  const hushed = rollIn();
  // 19 s of silence is just short of the 20 s at which the hush begins, while 80 s is past the 60
  // s that bring all of it.
  expect(reach(hushed.after(60, { minutes: 52, quiet: 19 }))).toBeLessThan((morning ?? 0) + 1.5);
  expect(reach(hushed.after(40, { minutes: 52, quiet: 80 }))).toBeGreaterThan((morning ?? 0) + 3);
});

test("No large ball vanishes all at once", () => {
  const fog = rollIn();
  let before = fog.after(0.05, { minutes: 36, quiet: 80 });
  for (let step = 0; step < 150; step++) {
    const now = fog.after(0.5, { minutes: 36, quiet: 80 });
    // Balls have no fixed slot, since those that show are packed together each frame, so they are
    // matched by nearness.
    const gone = before.filter(
      ([x = 0, , z = 0]) => !now.some(([nowX = 0, , nowZ = 0]) => Math.hypot(nowX - x, nowZ - z) < 0.6),
    );
    for (const [, , , radius] of gone) expect(radius).toBeLessThan(1);
    before = now;
  }
});

test("With less motion the balls stay where they are", () => {
  const still = rollIn({ reducedMotion: true });
  const mood = { minutes: 10, quiet: 0 };
  expect(still.after(30, mood)).toEqual(still.after(0.05, mood));
  const moving = rollIn();
  expect(moving.after(30, mood)).not.toEqual(moving.after(1, mood));
});
